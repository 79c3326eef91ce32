/*
 * Checks how consents are loaded, changed and merged, and how the reading of notices is reported,
 * with a real store and a local back end. The consents are loaded before each test, so that
 * request is already among those sent when a test begins. Several tests count from the end of the
 * lists of requests and ended actions, because the order is what they are about: the list is read
 * again before a success is told.
 */
import { TestBed } from '@angular/core/testing';
import { IndividuConsentementEnum } from '@zuv/models';
import { HttpCancelService } from '@zuv/services';
import { localBackEnd } from '../../../../testing/local-back-end';
import { type SaverStore, saverStore } from '../../../../testing/saver-store';
import { AppShowSnackBar } from '../../app/app.action';
import {
  IndividuConsentementsRequest,
  IndividuConsentementsSuccess,
  IndividuGenerationEvenementAcquitementRecyclageRequest,
  IndividuGenerationEvenementAcquitementRecyclageSuccess,
  IndividuUpdateConsentementRequest,
  IndividuUpdateConsentementSuccess,
  IndividuUpdateListeConsentementsRequest,
} from '../consentements.action';
import { IndividuState } from '../individu.state';

describe('what a saver allows', () => {
  const backEnd = localBackEnd();
  let saver: SaverStore;
  // Selects one consent out of the list by its code; undefined as long as the list isn't loaded.
  const wesave = IndividuState.getConsentement(IndividuConsentementEnum.CONSENTEMENT_AGREGATEUR_WESAVE);
  const pending = () => saver.store.selectSnapshot(IndividuState.pending);
  const count = (action: new (...args: never[]) => object) =>
    saver.done.filter(each => each instanceof action).length;

  beforeEach(async () => {
    saver = await saverStore(backEnd);
    await saver.dispatch(new IndividuConsentementsRequest());
  });

  it('asks for all ranges', () => {
    // This is the request sent by the set-up; the test itself dispatches nothing.
    expect(saver.sent).toEqual([
      'GET ./api/individuConsentements?gammes=Individu,INTERET_LEGITIME,CONSENTEMENT,REGLEMENTAIRE',
    ]);
  });

  it('is known again before the success of a change is told', async () => {
    const consent = saver.store.selectSnapshot(wesave)!;
    expect(consent.statut).toBe(false);
    await saver.dispatch(new IndividuUpdateConsentementRequest({ ...consent, statut: true }));
    // Last but one, because the renewed loading of the list comes after the PUT.
    expect(saver.sent.at(-2)).toBe(
      'PUT ./api/individuConsentements/update?gammeProduit=CONSENTEMENT&familleProduit=SERVICES',
    );
    // Actions are listed when they end. The update request ends last, as it waits for the others;
    // before it comes its success, and before that the reload of the list.
    expect(saver.done.at(-2)).toBeInstanceOf(IndividuUpdateConsentementSuccess);
    expect(saver.done.at(-3)).toBeInstanceOf(IndividuConsentementsRequest);
    expect(saver.store.selectSnapshot(wesave)?.statut).toBe(true);
  });

  it('changes several of one family at once', async () => {
    const letters = saver.store
      .selectSnapshot(IndividuState.consentements)!
      .filter(({ gamme }) => gamme === 'INTERET_LEGITIME')
      .map(consent => ({ ...consent, statut: true }));
    await saver.dispatch(new IndividuUpdateListeConsentementsRequest(letters));
    const now = saver.store.selectSnapshot(IndividuState.consentements)!;
    // The lengths agree only if each consent of the range is now granted, since their number
    // doesn't change.
    expect(now.filter(({ gamme, statut }) => gamme === 'INTERET_LEGITIME' && statut)).toHaveLength(
      letters.length,
    );
  });

  it('takes in the consents of one range beside the others', async () => {
    const all = saver.store.selectSnapshot(IndividuState.consentements)!;
    // Keeps the product code of the first consent, so it replaces that one and isn't added as
    // another.
    const later = { ...all[0]!, statut: true };
    await saver.dispatch(new IndividuConsentementsSuccess([later]));
    // The replaced consent leaves its place at the front and the new one goes to the end: from a,
    // b, c and a new a comes b, c, a.
    expect(saver.store.selectSnapshot(IndividuState.consentements)).toEqual([...all.slice(1), later]);
  });

  it('stays as it was when a change fails, and the saver reads why', async () => {
    await backEnd.turn({ failures: [{ path: '/api/individuConsentements/update', status: 500 }] });
    // Resolves in spite of the 500, because the handler turns the failure into a message and an
    // error action.
    await saver.dispatch(
      new IndividuUpdateConsentementRequest({ ...saver.store.selectSnapshot(wesave)!, statut: true }),
    );
    const told = saver.done.find(action => action instanceof AppShowSnackBar);
    expect(told?.payload).toMatchObject({ action: 'OK', opts: { duration: 10_000 } });
    expect(saver.errorOf('ProfilageError')).toMatchObject({ status: 500 });
    expect(count(IndividuUpdateConsentementSuccess)).toBe(0);
    // Still the old value: the slice takes over a consent from the reloaded list, never from the
    // request.
    expect(saver.store.selectSnapshot(wesave)?.statut).toBe(false);
  });

  it('is busy no longer when the saver leaves a slow list, and loads it with the next request', async () => {
    // A minute is far longer than the test should take, so it is the cancelling that ends the
    // request.
    await backEnd.turn({ delays: [{ path: '/api/individuConsentements', ms: 60_000 }] });
    // Not awaited yet, so that the busy state can be seen while the request is open.
    const load = saver.dispatch(new IndividuConsentementsRequest());
    expect(pending()).toBe(true);
    // Ends the open request without an answer. The load then completes with no list, and the slice
    // has to become free all the same.
    TestBed.inject(HttpCancelService).cancelPendingRequests();
    await load;
    expect(pending()).toBe(false);
    await backEnd.turn({ delays: [] });
    await saver.dispatch(new IndividuConsentementsRequest());
    expect(saver.store.selectSnapshot(wesave)).toBeDefined();
  });

  // Zero matters as much as three: with nothing to report no request goes out, yet the success has
  // to come once, or a listener would wait forever.
  it.each([3, 0])('tells once that %i ends of recycling were read', async funds => {
    const event = {
      listeBnEvtDetail: [{ donnee: 'Libellé du fond', valeurAvant: 'Sélune', valeurApres: '' }],
    };
    saver.sent.length = 0;
    await saver.dispatch(
      new IndividuGenerationEvenementAcquitementRecyclageRequest(Array(funds).fill(event)),
    );
    expect(saver.sent).toEqual(Array(funds).fill('POST ./api/individu/evenements/acquittementRecyclage'));
    expect(count(IndividuGenerationEvenementAcquitementRecyclageSuccess)).toBe(1);
  });
});
