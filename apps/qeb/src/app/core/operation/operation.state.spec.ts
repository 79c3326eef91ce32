/*
 * Runs the operation state against a local back end and reads the outcome in three places: the
 * store's selectors, the actions in `saver.done` and the requests in `saver.sent`. The hook builds
 * a new `saver` before each test, and the tests dispatch through it. They cover the flags for what
 * is under way, a wrong and a right code, lists that are kept, unknown references and a load that
 * is cancelled.
 */
import { TestBed } from '@angular/core/testing';
import { ConfirmOperationEnum } from '@zuv/models';
import { HttpCancelService } from '@zuv/services';
import { localBackEnd } from '../../../testing/local-back-end';
import { type SaverStore, saverStore } from '../../../testing/saver-store';
import { IndividuConfirmOperation, IndividuConfirmOperationSuccess } from '../individu/individu.action';
import {
  HasOperationEnCoursRequest,
  OperationByIdError,
  OperationByIdRequest,
  OperationByYearRequest,
  OperationEnCoursByIdDSRequest,
  OperationRequest,
  OperationVVDFRequest,
  PostBulletinsOptions,
  PostBulletinsOptionsSuccess,
} from './operation.action';
import { OperationState } from './operation.state';

describe('the operations of a saver', () => {
  const backEnd = localBackEnd();
  let saver: SaverStore;

  beforeEach(async () => (saver = await saverStore(backEnd)));

  it('tell what is under way, each kind that was asked for', async () => {
    await saver.dispatch(
      new HasOperationEnCoursRequest([
        { typeOI: 'RACH_AE,RACH_HE', statut: 'FIN_SAISIE,VALIDE,CPTA', limit: 100, offset: 0 },
        { typeOI: 'SOUS', statut: 'FIN_SAISIE', limit: 100, offset: 0 },
      ]),
    );
    // No query names ARB, so `hasArbEnCours` has to be absent: `toEqual` would fail on `false`
    // just as on `true`.
    expect(saver.store.selectSnapshot(OperationState.hasOperationEnCours)).toEqual({
      hasRachEnCours: true,
      hasPrimeEnCours: false,
    });
  });

  it('take an answer to a form with the right code only', async () => {
    const answer = async (code: string) => {
      await saver.dispatch(new IndividuConfirmOperation([ConfirmOperationEnum.BO_PERCEPTION]));
      // `done` still holds the confirmation of the first attempt when the second one runs, so the
      // newest has to be taken.
      const { payload } = saver.done.findLast(
        action => action instanceof IndividuConfirmOperationSuccess,
      ) as IndividuConfirmOperationSuccess;
      const secret = { code, codeVerify: payload.idEvenement, numeroOperation: payload.numeroOperation };
      const instructions = [{ idDispositif: 'S101', idFonds: 'F01', valeur: 1573.57 }];
      await saver.dispatch(
        new PostBulletinsOptions({ idBo: 'OI-5001', instructions, ...secret, securityType: 'sms' }),
      );
    };
    await answer('000000');
    // A refused code doesn't reject the dispatch: the handler turns the failure into an error
    // action, which is looked up here.
    expect(saver.errorOf('CheckPasswordError')).toMatchObject({ status: 403, type: 'Fonctionnelle' });
    expect(saver.done.some(action => action instanceof PostBulletinsOptionsSuccess)).toBe(false);

    await answer('111111');
    expect(saver.done).toContainEqual(new PostBulletinsOptionsSuccess({ referenceOp: 'OI-5001' }));
    // The success action doesn't change the list in this slice, so the forms are loaded again to
    // see that OI-5001 is gone.
    await saver.dispatch(new OperationRequest());
    expect(saver.store.selectSnapshot(OperationState.bulletinsOptions)).toMatchObject([
      { idOpeInd: 'OI-5002' },
    ]);
  });

  it('are kept by year and by service request, and asked for once', async () => {
    const year = new Date().getFullYear();
    const last = { dtDebut: `01/01/${year - 1}`, dtFin: `31/12/${year - 1}`, typeOI: 'SOUS', limit: 1000 };
    await saver.dispatch(new OperationByYearRequest(last));
    const kept = saver.store.selectSnapshot(OperationState.operationsByYear(year - 1));
    // Checked first because `every` is also true for an empty list.
    expect(kept?.length).toBeGreaterThan(0);
    expect(kept?.every(({ dateOperation }) => dateOperation?.startsWith(`${year - 1}`))).toBe(true);

    // Emptied so that the request for last year isn't counted below.
    saver.sent.length = 0;
    for (let time = 0; time < 2; time++) {
      await saver.dispatch(new OperationVVDFRequest({ typeOI: 'SOUS' }));
      await saver.dispatch(new OperationEnCoursByIdDSRequest({ idDS: 'DS-1001', typeOI: 'RACH_AE' }));
    }
    // Four dispatches but two requests: the second pass finds both the year and DS-1001 in the
    // state.
    expect(saver.sent).toHaveLength(2);
    expect(saver.store.selectSnapshot(OperationState.operationByIdDS)?.idDS).toBe('DS-1001');
  });

  it('that are unknown fail, or are an answer too', async () => {
    // With `failSafe` set the dispatch resolves and the failure shows up as an action; without it,
    // below, the 404 reaches the caller.
    await saver.dispatch(new OperationByIdRequest('OI-9999', true));
    expect(saver.done).toContainEqual(new OperationByIdError());
    await expect(saver.dispatch(new OperationByIdRequest('OI-9999'))).rejects.toMatchObject({ status: 404 });
  });

  it('load with the next request when the saver has left the page meanwhile', async () => {
    // Holds the answer back long enough for the load to be cancelled while it is still pending.
    await backEnd.turn({ delays: [{ path: '/api/individu/bulletinOptions', ms: 300 }] });
    // Not awaited, so that the state can be read in the middle of the load.
    const ended = saver.dispatch(new OperationRequest());
    expect(saver.store.selectSnapshot(OperationState.pending)).toBe(true);
    TestBed.inject(HttpCancelService).cancelPendingRequests();
    await ended;
    expect(saver.store.selectSnapshot(OperationState.pending)).toBe(false);
    // Nothing was stored, so absent still means "not loaded", unlike an empty list.
    expect(saver.store.selectSnapshot(OperationState.bulletinsOptions)).toBeUndefined();

    await saver.dispatch(new OperationRequest());
    expect(saver.store.selectSnapshot(OperationState.bulletinsOptions)).toHaveLength(2);
  });
});
