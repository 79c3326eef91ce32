/*
 * Runs the account and mandate handlers through a real store against a local back end, and checks
 * the store's contents, the actions done and the requests sent. Most steps go the same way:
 * dispatch, wait for the end, then read the state afresh or look up the latest action of a class.
 * Each test gets its own store, but the steps inside a test build on each other, as a refused
 * attempt comes before the one that succeeds.
 */
import { ConfirmOperationEnum, PATHS } from '@zuv/models';
import { localBackEnd } from '../../../../testing/local-back-end';
import { type SaverStore, saverStore } from '../../../../testing/saver-store';
import { DemandesRequest } from '../../demandes-service/demandes-service.action';
import {
  CreateMandatRequest,
  CreateMandatSuccess,
  DeleteMandatRequest,
  IbanVerificationRequest,
  IbanVerificationSuccess,
  IndividuIbanRequest,
  IndividuIbanSuccess,
  IndividuLotUploadRequest,
  IndividuLotUploadSuccess,
  IndividuTelechargementRequest,
  IndividuTelechargementSuccess,
  RevoqueMandatRequest,
  RevoqueMandatSuccess,
} from '../iban.action';
import { IndividuConfirmOperation, IndividuConfirmOperationSuccess } from '../individu.action';
import type { ProofUpload, UploadProgress } from '../individu.model';
import { IndividuState } from '../individu.state';
import { IndividuRequest, IndividuSuccess } from '../record.action';

describe('the bank accounts of a saver', () => {
  const backEnd = localBackEnd();
  let saver: SaverStore;
  // A function, not a value: a reload puts a new record in the store, and a list read earlier
  // would still show the old mandates.
  const accounts = () => saver.store.selectSnapshot(IndividuState.individu)!.ibanDto;
  const debited = () => accounts().find(({ flux }) => flux === 'PREL')!;
  // Finds the latest action of the class, so a second attempt reads its own answer and not that of
  // the first. The cast hides that the result is undefined when no such action was done, which
  // some tests check for.
  const answer = <T>(success: new (...args: never[]) => T) =>
    saver.done.findLast(action => action instanceof success) as T;

  beforeEach(async () => (saver = await saverStore(backEnd)));

  it('changes with a proof and a code, and becomes a request that waits', async () => {
    const account = { iban: 'FR7699999000440000001000122', bic: 'XIQBFRPPXXX' };
    // Differs from the good number in its last digit alone, 3 instead of 2, which is enough for a
    // 406.
    await saver.dispatch(new IbanVerificationRequest({ ...account, iban: 'FR7699999000440000001000123' }));
    expect(saver.errorOf('CheckIbanError')).toMatchObject({ status: 406 });
    await saver.dispatch(new IbanVerificationRequest(account));
    expect(saver.done).toContainEqual(new IbanVerificationSuccess());

    await saver.dispatch(new IndividuLotUploadRequest());
    const idLotUpload = answer(IndividuLotUploadSuccess).payload;
    // A set keeps each wording once, however often the same progress is emitted. The selector
    // gives its current value on subscribing, hence the "none" before the upload starts.
    const progress = new Set<string>();
    saver.store.select(IndividuState.uploadProgress).subscribe(at => progress.add(inWords(at)));
    await saver.dispatch(new IndividuTelechargementRequest([proof(idLotUpload, 10), proof(idLotUpload, 30)]));
    expect(answer(IndividuTelechargementSuccess)).toBeDefined();
    // The percentage goes by bytes over the whole batch, not by files: with 10 and 30 bytes, the
    // second file starts at 10 / 40 = 25 %.
    expect([...progress]).toEqual(expect.arrayContaining(['none', '1/2 0 %', '2/2 25 %', '2/2 100 %']));
    expect(saver.store.selectSnapshot(IndividuState.uploadProgress)).toBeUndefined();

    // Asks for a new code at each call, then sends the change with the operation number and event
    // id of that latest answer. The wrong and the right code thus belong to two separate
    // operations.
    const change = async (code: string) => {
      await saver.dispatch(new IndividuConfirmOperation([ConfirmOperationEnum.MAJ_COORD_BANCAIRE]));
      const { numeroOperation, idEvenement } = answer(IndividuConfirmOperationSuccess).payload;
      const secret = { numeroOperation, securityType: 'sms' as const, code, codeVerify: idEvenement };
      await saver.dispatch(new IndividuIbanRequest({ ...account, ...secret, idLotUpload }));
    };
    await change('000000');
    expect(saver.errorOf('MajIbanError')).toMatchObject({ status: 403 });
    // Has to be checked before the second attempt, whose success would otherwise be found here.
    expect(answer(IndividuIbanSuccess)).toBeUndefined();

    await change('111111');
    expect(answer(DemandesRequest)).toBeDefined();
    // The list holds actions in the order they ended, so the success is told while the reload of
    // the record is still under way.
    expect(saver.done.indexOf(answer(IndividuIbanSuccess))).toBeLessThan(
      saver.done.indexOf(answer(IndividuRequest)),
    );
    const requests = (await backEnd.ask('GET', '/api/demande')) as object[];
    expect(requests.at(-1)).toMatchObject({
      flagUpload: true,
      activites: [{ ibanVirement: { iban: account.iban } }],
    });
  });

  it('stops an upload at the first refused file', async () => {
    await saver.dispatch(new IndividuLotUploadRequest());
    const batch = answer(IndividuLotUploadSuccess).payload;
    // Forgets the request that opened the batch, so that the count below covers the uploads alone.
    saver.sent.length = 0;
    await saver.dispatch(
      new IndividuTelechargementRequest([proof(batch, 10, 'not a picture'), proof(batch, 10)]),
    );
    expect(saver.errorOf('TelechargerError')).toMatchObject({ status: 415 });
    // Two files were given and one request went out: the 415 for the first keeps the second from
    // being sent.
    expect(saver.sent).toHaveLength(1);
    expect(saver.store.selectSnapshot(IndividuState.uploadProgress)).toBeUndefined();
  });

  it('signs and ends the mandate of the account that the saver pays from', async () => {
    // Ends the existing mandate first, so that the one found at the end can only come from the
    // creation.
    await saver.dispatch(new DeleteMandatRequest(debited().mandatDto!.id));
    expect(debited().mandatDto).toBeNull();
    // Without a payload, the handler picks the account with the flow PREL itself.
    await saver.dispatch(new CreateMandatRequest());
    expect(debited().mandatDto).toMatchObject({ codeStatutMandat: 'ACT' });
  });

  it('takes a mandate for revoked only when it is', async () => {
    const idPco = `PCO-${debited().mandatDto!.id}`;
    // The 404 makes the handler reload the record. The mandate is still there, so the 404 stands
    // and the dispatch rejects.
    await expect(saver.dispatch(new RevoqueMandatRequest('unknown'))).rejects.toMatchObject({ status: 404 });
    await backEnd.ask('PUT', PATHS.mandatRevocation, { idPco }); // its answer got lost
    // The mandate has already gone at the back end, but the store doesn't know it yet. The
    // reloaded record shows no mandate, which makes this attempt a success.
    await saver.dispatch(new RevoqueMandatRequest(idPco));
    expect(answer(RevoqueMandatSuccess)).toBeDefined();
    expect(debited().mandatDto).toBeNull();
  });

  it('lets a mandate fail where there is no account for it', async () => {
    const individu = saver.store.selectSnapshot(IndividuState.individu)!;
    // Leaves no account with the flow PREL, so the handler finds none to fall back on.
    const ibanDto = accounts().filter(({ flux }) => flux === 'VIR');
    saver.store.dispatch(new IndividuSuccess({ ...individu, ibanDto }));
    await expect(saver.dispatch(new CreateMandatRequest())).rejects.toThrow();
    // The handler gives up before it calls the back end, so nothing was sent.
    expect(saver.sent).toEqual([]);
    expect(answer(CreateMandatSuccess)).toBeUndefined();
  });
});

/**
 * The size is reached by padding with spaces and never by cutting: "%PDF-1.4" has 8 characters and
 * becomes 10, while "not a picture" has 13 and stays at 13 when 10 is asked for.
 */
function proof(lotUpload: string, size: number, content = '%PDF-1.4'): ProofUpload {
  return {
    lotUpload,
    file: new File([content.padEnd(size)], 'rib.pdf'),
    canal: 'WEBSAL',
    sousMotifId: '1',
    sousMotifCode: 'MIV_GED_MAJREF_IBAN',
    packId: '1',
    pieceId: '1',
    pieceCode: 'RIB',
  };
}

function inWords(progress?: UploadProgress): string {
  return progress
    ? `${progress.currentFileIndex}/${progress.filesCount} ${progress.progressPercentage} %`
    : 'none';
}
