import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { Abonnement, ConfirmOperationEnum, EventSimulation, IbanFlux, ServiceRequested } from '@zuv/models';
import type { AbonnementParams } from '@zuv/services';
import { concatMap, type Observable, of, tap } from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { ErrorSecurityEnum } from '../../core/error-handler/error-codes';
import { accountOf } from '../../core/individu/iban-change/comptes';
import { SIMULATEUR_PROVIDER } from '../../core/simulateur-retraite/simulateur.provider';
import { FailureNoteComponent } from '../../shared/forms/failure-note.component';
import { submission } from '../../shared/forms/submission';
import { CompteBancaireComponent } from '../../shared/individu/iban-change/compte-bancaire.component';
import { StepComponent } from '../../shared/journey/step.component';
import { ModesReglementComponent } from '../../shared/paiement/modes-reglement.component';
import { reglementLines } from '../../shared/paiement/reglement-lines';
import { securedSubmission } from '../../shared/securisation/secured-submission';
import { SharedModule } from '../../shared/shared.module';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { ACCUEIL, canActivateAbonnement, subscriptionTo, SYNTHESE } from '../niveaux';
import { failureText } from '../parcours';
import { commande } from './commande';
import { ConditionsComponent } from './conditions.component';

/** Level 2 for a saver who pays it himself, by direct debit. One whose company pays it is asked for no account. */
@Component({
  selector: 'app-subscribe-er',
  imports: [
    CompteBancaireComponent,
    ConditionsComponent,
    FailureNoteComponent,
    LoadedDirective,
    ModesReglementComponent,
    SharedModule,
    StepComponent,
  ],
  template: `
    <app-step
      [question]="isSubscribed() ? 'simulateur#synthese.enregistre' : question"
      backTo="/simuler-retraite"
      [summary]="isSubscribed() ? undefined : order.summary()"
      [label]="label()"
      [blocked]="blocked"
      [permissions]="['individuOperation.valider']"
      [pending]="subscribing.pending() || accepting.pending() || opening.pending()"
      (next)="isSubscribed() ? openAnalyse() : subscribe()"
    >
      @if (isSubscribed()) {
        <p class="card"><trad key="simulateur#abonnement.suite" /></p>
        <app-failure-note [text]="failureText(opening.failure()) && 'simulateur#abonnement.echec'" />
      } @else {
        <ng-container *appLoaded="entries; height: 420">
          @if (isOffered) {
            <p class="card"><trad key="simulateur#niveau2.texte" /></p>
            <app-failure-note [text]="accepting.failure() ? 'ui.page.error.generic_error' : ''" />
          } @else {
            <app-modes-reglement [modes]="['PRELEV']" mode="PRELEV" />
            <app-compte-bancaire
              target="PREL"
              title="simulateur#ui.page.simulateur_retraite.main_page.abonnement_modal_header"
              [generalization]="true"
              (validChange)="valid.set($event)"
            />
            <p class="note">
              <app-icon name="info" />
              <trad key="simulateur#abonnement.information" />
            </p>
          }
          <app-conditions [order]="order" />
        </ng-container>
      }
    </app-step>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SubscribeErComponent {
  private readonly app = inject(APP_PROVIDER);
  private readonly simulateur = inject(SIMULATEUR_PROVIDER);
  private isBilled = false;
  protected readonly failureText = failureText;
  /** It may be recorded: the next look at the subscriptions tells. */
  private isUnanswered = false;

  protected readonly isOffered = this.simulateur.individu?.priseEnChargeNiv2 === 'ENTREPRISE';
  protected readonly question = this.isOffered
    ? 'simulateur#abonnement.offert'
    : 'simulateur#abonnement.question';
  protected readonly order = commande(Abonnement.NIVEAU_2, 'simulateur#niveau2.titre', {
    isOffered: this.isOffered,
  });
  protected readonly accepting = submission();
  protected readonly subscribing = securedSubmission(ErrorSecurityEnum.SECURITY_CHECK_PASSWORD);
  protected readonly opening = submission();
  protected readonly entries = rxResource({
    stream: () => this.simulateur.load().pipe(tap(() => this.checkAccess())),
  });

  /** The debit account can be used. */
  protected readonly valid = signal(false);
  /** From here on, the button only takes up what has failed since. */
  protected readonly isSubscribed = signal(false);

  protected readonly label = computed(() => {
    if (this.isSubscribed())
      return this.opening.failure() ? 'ui.button.reessayer' : 'simulateur#niveau2.bouton';
    return this.entries.hasValue() && this.order.price() ? 'simulateur#abonnement.bouton' : null;
  });
  protected readonly blocked = computed(() =>
    this.isOffered || this.valid() ? this.order.blocked() : 'simulateur#abonnement.mandat_manquant',
  );

  protected subscribe(): void {
    const change = subscriptionTo(Abonnement.NIVEAU_2);
    if (this.isOffered) this.accepting.send(() => this.simulateur.updateAbonnement(change), this.goOn);
    else this.openLastSecurisationModal(change);
  }

  private readonly goOn = (): void => {
    this.isSubscribed.set(true);
    this.openAnalyse();
  };

  private openLastSecurisationModal(change: AbonnementParams): void {
    this.subscribing.send({
      kind: ConfirmOperationEnum.MAJ_COORD_BANCAIRE,
      summary: {
        lines: [
          { label: 'simulateur#niveau2.titre', amount: this.order.price() },
          // Its card may not have loaded.
          ...reglementLines('PRELEV', accountOf(this.simulateur.individu, IbanFlux.PREL)?.iban, {}),
        ],
      },
      request: credential => this.simulateur.updateAbonnementSecured(change, credential),
      done: this.goOn,
      showOutcome: () => {
        this.isUnanswered = true;
        this.entries.reload();
      },
    });
  }

  protected openAnalyse(): void {
    this.simulateur.disptachUpdateSimulationLevel(2);
    this.opening.send(
      () =>
        this.bill().pipe(
          concatMap(this.order.recordConsent),
          concatMap(() =>
            this.simulateur.redirectToSapiendo(EventSimulation.CONSENT_NIVEAU_2, ServiceRequested.NIVEAU_2),
          ),
        ),
      () => this.app.navigate([SYNTHESE], null, { replaceUrl: true }),
    );
  }

  private bill(): Observable<unknown> {
    if (this.isBilled || this.isOffered) return of(null);
    return this.simulateur
      .postFacturationAbonnement(Abonnement.NIVEAU_2)
      .pipe(tap(() => (this.isBilled = true)));
  }

  private checkAccess(): void {
    const { abonnementAnalyse, individu } = this.simulateur;
    if (this.isUnanswered && this.simulateur.isAuthorised(Abonnement.NIVEAU_2)) return this.goOn();
    const payer = individu?.flagAccesNiv2 && individu.priseEnChargeNiv2;
    if (!payer || !canActivateAbonnement(abonnementAnalyse, payer)) {
      this.app.navigate([ACCUEIL], null, { replaceUrl: true });
    } else if (!this.order.price()) {
      this.app.showSnackBar({ message: 'ui.page.error.generic_error', opts: { duration: 3000 } });
    }
  }
}
