import { Location } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { rxResource, takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { Abonnement, EventSimulation, ServiceRequested } from '@zuv/models';
import { concatMap, filter, map, tap } from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { OPENS_CARD_PAGES } from '../../core/device';
import { SIMULATEUR_PROVIDER } from '../../core/simulateur-retraite/simulateur.provider';
import { FailureNoteComponent } from '../../shared/forms/failure-note.component';
import { submission } from '../../shared/forms/submission';
import { StepComponent } from '../../shared/journey/step.component';
import { cardHandOver } from '../../shared/paiement/card-hand-over';
import { ModesReglementComponent } from '../../shared/paiement/modes-reglement.component';
import { SharedModule } from '../../shared/shared.module';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { ACCUEIL, subscriptionTo, SYNTHESE } from '../niveaux';
import { commande } from './commande';
import { ConditionsComponent } from './conditions.component';

const { NIVEAU_3 } = Abonnement;

/** Level 3 for a saver who pays it himself, by card. The card provider sends him back here with a `status`. */
@Component({
  selector: 'app-optimisation-er',
  imports: [
    ConditionsComponent,
    FailureNoteComponent,
    LoadedDirective,
    ModesReglementComponent,
    SharedModule,
    StepComponent,
  ],
  template: `
    <app-step
      [question]="question()"
      backTo="/simuler-retraite"
      [summary]="isPaid() || isAwaited() ? undefined : order.summary()"
      [label]="label()"
      [blocked]="isPaid() || isAwaited() ? undefined : order.blocked"
      [permissions]="['individuOperation.valider']"
      [pending]="consenting.pending() || card.pending() || opening.pending() || entries.isLoading()"
      (next)="isPaid() ? openVerification() : isAwaited() ? entries.reload() : next()"
    >
      @if (isPaid()) {
        <p class="card"><trad key="simulateur#abonnement.suite" /></p>
        <app-failure-note [text]="opening.failure() ? 'simulateur#abonnement.echec' : ''" />
      } @else if (isAwaited()) {
        <p class="note">
          <app-icon name="info" />
          <trad key="simulateur#optimisation.attente" />
        </p>
      } @else {
        <ng-container *appLoaded="entries; height: 320">
          <app-failure-note [text]="status() || card.failed() ? 'simulateur#optimisation.erreur' : ''" />
          @if (isPayable) {
            <app-modes-reglement [modes]="['CBQIN']" mode="CBQIN" />
            <p class="note">
              <app-icon name="info" />
              <trad key="simulateur#optimisation.information" />
            </p>
            <app-conditions [order]="order" />
          } @else {
            <p class="note">
              <app-icon name="info" />
              <trad key="simulateur#optimisation.site" />
            </p>
          }
        </ng-container>
      }
    </app-step>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OptimisationErComponent {
  private readonly app = inject(APP_PROVIDER);
  private readonly simulateur = inject(SIMULATEUR_PROVIDER);
  /** Else it is paid on the website. */
  protected readonly isPayable = inject(OPENS_CARD_PAGES);

  /** Anybody can type it: only the subscriptions tell whether it is paid. */
  protected readonly status = signal<string | null>(null);
  protected readonly order = commande(NIVEAU_3, 'simulateur#niveau3.titre');
  /** A refusal is no failed payment, and the store tells of it. */
  protected readonly consenting = submission();
  protected readonly card = cardHandOver();
  protected readonly opening = submission();
  protected readonly entries = rxResource({
    params: this.status,
    stream: () => this.simulateur.load().pipe(tap(() => this.arrive())),
  });

  protected readonly isPaid = computed(
    () => this.entries.hasValue() && this.simulateur.isAuthorised(NIVEAU_3),
  );
  /** The provider says that the card has paid, and the back end hasn't heard of it yet. */
  protected readonly isAwaited = computed(() => this.status() === 'success' && !this.isPaid());
  protected readonly question = computed(() => {
    if (this.isPaid()) return 'simulateur#synthese.enregistre';
    return this.isAwaited() ? 'simulateur#niveau3.titre' : 'simulateur#optimisation.question';
  });
  protected readonly label = computed(() => {
    if (this.isAwaited()) return 'shared#sending.unanswered.check';
    if (this.isPaid()) return this.opening.failure() ? 'ui.button.reessayer' : 'simulateur#niveau3.bouton';
    const isReady = this.isPayable && this.entries.hasValue() && this.order.price();
    return isReady ? 'simulateur#optimisation.bouton' : null;
  });

  constructor() {
    const address = inject(Location);
    inject(ActivatedRoute)
      .queryParamMap.pipe(
        map(query => query.get('status')),
        filter(Boolean),
        takeUntilDestroyed(),
      )
      .subscribe(status => {
        this.status.set(status);
        // Else a reload, or the way back, would bring the error again. A navigation would cut this page's requests.
        if (status !== 'success') address.replaceState(`${ACCUEIL}/optimisation-er`, '', address.getState());
      });
  }

  protected next(): void {
    const { simulateur } = this;
    const pay = () =>
      simulateur.updateAbonnement(subscriptionTo(NIVEAU_3)).pipe(
        concatMap(() => simulateur.postFacturationAbonnement(NIVEAU_3, 'CB')),
        concatMap(() =>
          simulateur.callPrestaCBSapiendo({
            ...simulateur.commission,
            montant: this.order.price(),
            langue: 'FRA',
            email: simulateur.individu?.individuProfilDto?.email,
          }),
        ),
      );
    this.consenting.send(this.order.recordConsent, () => this.card.redirect(pay));
  }

  protected openVerification(): void {
    this.opening.send(
      () =>
        this.simulateur
          .reloadEntries()
          .pipe(
            concatMap(() =>
              this.simulateur.redirectToSapiendo(EventSimulation.CONSENT_NIVEAU_2, ServiceRequested.NIVEAU_3),
            ),
          ),
      () => this.app.navigate([SYNTHESE], null, { replaceUrl: true }),
    );
  }

  private arrive(): void {
    const { abonnementAnalyse, individu } = this.simulateur;
    if (!abonnementAnalyse || individu?.priseEnChargeNiv3 !== 'SALARIE' || !this.order.price()) {
      const message = 'simulateur#ui.page.simulateur_retraite.error.abonnement_error';
      this.app.showSnackBar({ message, opts: { duration: 3000 } });
      this.app.navigate([ACCUEIL], null, { replaceUrl: true });
    } else if (this.status() === 'success' && this.simulateur.isAuthorised(NIVEAU_3)) {
      this.openVerification();
    }
  }
}
