import { computed, inject, signal } from '@angular/core';
import { Abonnement, EventSimulation, ServiceRequested } from '@zuv/models';
import { concatMap, defer, type Observable, of, shareReplay } from 'rxjs';
import { APP_PROVIDER } from '../core/app/app.provider';
import type { ZuvError } from '../core/error-handler/zuv-error';
import { ConsentRefused, SIMULATEUR_PROVIDER } from '../core/simulateur-retraite/simulateur.provider';
import { dialogOpener } from '../shared/dialog/dialog-opener';
import { submission } from '../shared/forms/submission';
import { ACCUEIL, canActivateAbonnement, consentOf, given, subscriptionTo } from './niveaux';

const MODAL = 'simulateur#ui.page.simulateur_retraite.main_page.abonnement_modal_';

/** An adviser may lack the right to go on in the saver's place. */
export const failureText = (failure: Pick<ZuvError, 'status' | 'error'> | undefined): string => {
  if (!failure || failure.error instanceof ConsentRefused) return '';
  return failure.status === 403 ? 'shared#journey.not_allowed' : 'simulateur#echec';
};

/**
 * Where a level of the assessment leads: to its consent, to a subscription, or to the partner. Call it in a field.
 *
 * @param isConsenting the saver gives the level's consent on this page: each way records it, and the partner's ends home
 */
export function parcours({ isConsenting = false } = {}) {
  const simulateur = inject(SIMULATEUR_PROVIDER);
  const app = inject(APP_PROVIDER);
  const dialog = dialogOpener();
  const sending = submission();
  const pressed = signal(0);

  const consent = (): Observable<unknown> =>
    isConsenting ? simulateur.putIndividuConsentementSimu(given(consentOf(simulateur.niveau))) : of(null);

  const redirectToSapiendo = (event: EventSimulation, service: ServiceRequested) =>
    defer(consent).pipe(concatMap(() => simulateur.redirectToSapiendo(event, service)));

  const send = (request: () => Observable<unknown>, { outlivesPage = isConsenting } = {}) =>
    sending.send(
      () => (outlivesPage ? request().pipe(shareReplay(1)) : request()),
      () => isConsenting && app.navigate([ACCUEIL]),
    );

  function goToSapiendoHistorique(): void {
    send(() => redirectToSapiendo(EventSimulation.SIMULATIONS, ServiceRequested.SIMULATIONS));
  }

  function seReabonner(): void {
    const payer = simulateur.individu?.priseEnChargeNiv2;
    if (payer === 'SALARIE') sending.send(consent, () => app.navigate([ACCUEIL, 'abonnement-er']));
    if (payer !== 'ENTREPRISE') return;
    send(
      () =>
        simulateur
          .updateAbonnement(subscriptionTo(Abonnement.NIVEAU_2))
          .pipe(
            concatMap(() => redirectToSapiendo(EventSimulation.CONSENT_NIVEAU_2, ServiceRequested.NIVEAU_2)),
          ),
      { outlivesPage: true },
    );
  }

  /**
   * Nobody subscribes while it isn't known who pays. The page of the subscription would send back a saver who pays
   * himself, while his last one runs.
   */
  function maySubscribe(): boolean {
    const payer = simulateur.individu?.priseEnChargeNiv2;
    return (
      payer === 'ENTREPRISE' ||
      (payer === 'SALARIE' && canActivateAbonnement(simulateur.abonnementAnalyse, payer))
    );
  }

  function openModalChoixAbonnement(): void {
    const icon = 'arrow_simple_next.svg';
    const renew = { label: `${MODAL}choix1`, icon, do: seReabonner };
    const history = { label: `${MODAL}choix2`, icon, do: goToSapiendoHistorique };
    dialog.modal({
      title: `${MODAL}header`,
      ...(maySubscribe()
        ? { msg: `${MODAL}text`, primaryBtn: renew, secondaryBtn: history }
        : { msg: 'simulateur#abonnement.plus_tard', primaryBtn: history }),
    });
  }

  /** Level 3 is for who has it already; the partner takes it as level 2 with another service. */
  function simulerNext(niveau: number): void {
    if (sending.pending()) return;
    pressed.set(niveau);
    sending.clear();
    simulateur.disptachUpdateSimulationLevel(Math.min(niveau, 2));
    if (!isConsenting && !simulateur.hasConsent(consentOf(niveau))) {
      app.navigate([ACCUEIL, 'consentements']);
    } else if (niveau === 1) {
      send(() => redirectToSapiendo(EventSimulation.CONSENT_NIVEAU_1, ServiceRequested.NIVEAU_1));
    } else if (niveau === 3 || simulateur.isAuthorised(Abonnement.NIVEAU_2)) {
      const service = niveau === 3 ? ServiceRequested.NIVEAU_3 : ServiceRequested.NIVEAU_2;
      send(() => redirectToSapiendo(EventSimulation.CONSENT_NIVEAU_2, service));
    } else if (simulateur.abonnementAnalyse) {
      openModalChoixAbonnement();
    } else {
      seReabonner();
    }
  }

  return {
    simulerNext,
    maySubscribe,
    /** The level whose way is under way. */
    pending: computed(() => (sending.pending() ? pressed() : undefined)),
    /** The level whose way has failed; its button tries again. */
    failed: computed(() => (sending.failure() ? pressed() : undefined)),
    failure: computed(() => failureText(sending.failure())),
  };
}
