/*
 * Drives the journal's slice through a saver's store and a local back end. The checks read three
 * things: `sent` for the requests that went out, `done` for the actions that followed, and the
 * selectors for what the slice keeps.
 */
import { TestBed } from '@angular/core/testing';
import { localBackEnd } from '../../../../testing/local-back-end';
import { type SaverStore, saverStore } from '../../../../testing/saver-store';
import { AppShowSnackBar } from '../../app/app.action';
import { FILES } from '../../device';
import { DocumentAttacheSuccess } from '../../documents/documents.action';
import { IndividuSuccess } from '../../individu/record.action';
import {
  BORequest,
  CancelOperationRequest,
  CancelOperationSuccess,
  DocExportIdRURequest,
  DocJetonRequest,
  DocJetonSuccess,
  GetIdRUSuccess,
  JournalOpMigreRequest,
  JournalOpPERRequest,
  JournalOpZUVRequest,
  JournalTypeOpPERRequest,
  JournalTypeOpZUVRequest,
  TelechargerChequeRequest,
  TelechargerChequeSuccess,
} from './journal.action';
import { JournalState } from './journal.state';

describe('the journal of a saver', () => {
  const backEnd = localBackEnd();
  let saver: SaverStore;
  // Finds the latest action of a class, so an earlier one of the same class doesn't count; gives
  // undefined when there was none.
  const answer = <T>(success: new (...args: never[]) => T) =>
    saver.done.findLast(action => action instanceof success) as T;

  beforeEach(async () => (saver = await saverStore(backEnd)));

  const seen = 'flagFiltrageWebSalarie=true&flagInfoOC=Y&filtreStatutModeExclusion=false&flagRu=true';
  // One filter code may stand for several types: 'RACH' goes out as RACH_AE,RACH_HE for the
  // savings plans, yet unchanged, and as `typeOpe`, for migrated contracts.
  it.each([
    [new JournalOpZUVRequest(0), `operations?metier=ZUV&${seen}&offset=0`],
    [new JournalOpZUVRequest(1, 'RACH'), `operations?metier=ZUV&${seen}&offset=1&typeOI=RACH_AE,RACH_HE`],
    [new JournalOpPERRequest(0, 'ARB'), `operations?metier=ASSU&offset=0&${seen}&typeOI=ARB`],
    [new JournalOpMigreRequest(0, 'RACH'), `per/operations?offset=0&${seen}&typeOpe=RACH`],
  ])('asks for pages: %j', async (request, address) => {
    await saver.dispatch(request);
    expect(saver.sent).toEqual([`GET ./api/individu/${address}`]);
  });

  it('knows the types that it filters by, and how many forms wait', async () => {
    await saver.dispatch(new JournalTypeOpZUVRequest());
    await saver.dispatch(new JournalTypeOpPERRequest());
    await saver.dispatch(new BORequest());
    expect(saver.store.selectSnapshot(JournalState.listeTypeOpZUV)).toContainEqual(
      expect.objectContaining({ nom: 'ECHLEG', high: 'ZUV' }),
    );
    expect(saver.store.selectSnapshot(JournalState.listeTypeOpPER)).toContainEqual(
      expect.objectContaining({ nom: 'VERSEMENT', low: 'SOUS', high: 'ASSU' }),
    );
    expect(saver.store.selectSnapshot(JournalState.bo)?.nbOperationsIndividuelles).toBe(2);

    // An answer that succeeds but carries no list must empty the one loaded above, not leave it in
    // place.
    await backEnd.turn({ failures: [{ path: '/api/parametre/*', status: 200, body: {} }] });
    await saver.dispatch(new JournalTypeOpPERRequest());
    expect(saver.store.selectSnapshot(JournalState.listeTypeOpPER)).toEqual([]);
  });

  it('cancels an operation: the record is loaded before anybody hears of it', async () => {
    await saver.dispatch(new CancelOperationRequest('OI-4100'));
    // Turns each class into the position of its latest action in `done`.
    const order = [IndividuSuccess, CancelOperationSuccess, AppShowSnackBar].map(type =>
      saver.done.indexOf(answer(type as never)),
    );
    // Compares the positions with a sorted copy, which leaves `order` itself untouched. The
    // comparator is needed because a plain sort compares numbers as text and would put 10 before
    // 9.
    expect(order).toEqual([...order].sort((one, other) => one - other));
    expect(answer(AppShowSnackBar).payload).toMatchObject({ opts: { duration: 5000 } });

    // This operation can't be cancelled, and the 409 has to reach the caller instead of passing
    // for a cancellation that was already made.
    await backEnd.ask('POST', '/local/operations/OI-4096');
    await expect(saver.dispatch(new CancelOperationRequest('OI-4096'))).rejects.toMatchObject({
      status: 409,
    });
  });

  it('exports operations: an empty list without any, a message when it fails', async () => {
    const order = (from: string, to: string) => new DocExportIdRURequest('I-0001', from, to, 'PDF');
    // A period without operations is a success with an empty list, not a failure.
    await saver.dispatch(order('01/01/1990', '31/12/1990'));
    expect(answer(GetIdRUSuccess).payload).toEqual([]);

    await backEnd.turn({ failures: [{ path: '/api/documents/exportOperations', status: 500 }] });
    // Forgets the success of the first export, which `answer` would otherwise still find below.
    saver.done.length = 0;
    // The dispatch resolves although the back end answers 500, since the handler turns the failure
    // into a message.
    await saver.dispatch(order('01/01/2020', '31/12/2029'));
    expect(answer(GetIdRUSuccess)).toBeUndefined();
    expect(answer(AppShowSnackBar).payload).toMatchObject({ opts: { duration: 10_000 } });
  });

  it('hands over a document under its name, and tells both who may wait', async () => {
    // Stands in for the real saving, and resolves because the handler waits for it before it
    // dispatches its successes.
    const save = vi.spyOn(TestBed.inject(FILES), 'appSaveAs').mockResolvedValue();
    const contract = { idContrat: 'C-3001', numAffilie: 'A-3001' };
    await saver.dispatch(
      new TelechargerChequeRequest({
        ...contract,
        referenceOperation: 'M-2102',
        typeReferenceOperation: 'VRS',
      }),
    );
    // The first answer holds only an identifier, which the second request exchanges for the file.
    await saver.dispatch(new DocJetonRequest(answer(TelechargerChequeSuccess).payload, 'Bordereau'));
    expect(save).toHaveBeenCalledWith('Bordereau', expect.objectContaining({ type: 'application/pdf' }));
    // `&&` yields the second action only if the first exists, so this one check needs both.
    expect(answer(DocJetonSuccess) && answer(DocumentAttacheSuccess)).toBeDefined();
  });
});
