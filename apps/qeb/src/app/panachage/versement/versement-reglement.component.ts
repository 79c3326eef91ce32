/*
 * Lets the saver choose how to pay, or tells why the contract can't take the payment. The offer
 * resource loads the contract and the payment data together and turns them into a refusal or a
 * list of modes, which the template shows one in place of the other. The chosen mode and debit day
 * live in local signals and reach the shared payment in next(). A change of mandate reloads the
 * offer, while the two signals keep what was chosen.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { forkJoin, map } from 'rxjs';
import { knownText } from '../../shared/glossim/known-text';
import type { MandatChange } from '../../shared/individu/iban-change/bank-details';
import { Journey } from '../../shared/journey/journey';
import { StepComponent } from '../../shared/journey/step.component';
import { CardOutcomeComponent } from '../../shared/paiement/card-outcome.component';
import { modesOfferts, ModesReglementComponent } from '../../shared/paiement/modes-reglement.component';
import { PrelevementContratComponent } from '../../shared/paiement/prelevement-contrat.component';
import { SharedModule } from '../../shared/shared.module';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { routedNames } from '../compartiment/routed-compartiment';
import { AMOUNT_STEP, VersementCompartiment } from './versement-compartiment';

/**
 * Start of the keys for refusal texts. A rejection code is appended to it, so a code 12 asks for
 * the key ending in "libelleMotifRejet_12", and "AUTRE" is the ending used when there is no better
 * text.
 */
const REFUSAL = 'versement#ui.page.versement-jyx.libelleMotifRejet_';

/** Direct debit under the contract's mandate, cheque or card. A card payment that was not made comes back here. */
@Component({
  selector: 'app-versement-reglement',
  imports: [
    CardOutcomeComponent,
    LoadedDirective,
    ModesReglementComponent,
    PrelevementContratComponent,
    SharedModule,
    StepComponent,
  ],
  template: `
    <app-step
      question="versement#ui.page.versement.mode_reglement.title"
      [label]="offer.hasValue() && !offer.value().refusal ? 'ui.button.continuer' : null"
      [summary]="summary"
      [blocked]="reason"
      [pending]="offer.isLoading()"
      (next)="next()"
    >
      @if (status(); as status) {
        <app-card-outcome [status]="status" />
      }
      <ng-container *appLoaded="offer; let terms">
        @if (!terms.refusal) {
          <app-modes-reglement [modes]="terms.modes" [(mode)]="mode" />
          @if (mode() === 'PRELEV') {
            <app-prelevement-contrat
              [mandat]="terms.mandat"
              [saveMandat]="saveMandat"
              [listJoursPrelev]="terms.listJoursPrelev"
              [(jourPrelev)]="jourPrelev"
              (changed)="offer.reload()"
            />
          } @else if (mode()) {
            <p class="note">
              <app-icon name="info" />
              <trad [key]="mode() === 'CHQIN' ? 'versement#reglement.cheque' : 'versement#reglement.carte'" />
            </p>
          }
        } @else {
          <p class="note note-warning">
            <app-icon name="danger" />
            <trad [key]="terms.refusal" />
          </p>
          <p>
            <button type="button" class="btn" (click)="journey.go(amountStep)">
              <trad key="panachage#versement.autre_plan" />
            </button>
          </p>
        }
      </ng-container>
    </app-step>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VersementReglementComponent {
  private readonly payment = inject(VersementCompartiment);
  private readonly versement = this.payment.versement;
  protected readonly journey = inject(Journey);
  private readonly modesOf = modesOfferts();
  private readonly ifKnown = knownText();
  /**
   * The first routed name is the contract number. The second, the compartment code, has no part in
   * the choice of a mode.
   */
  private readonly numContrat = routedNames()[0];
  /**
   * Undefined unless the offer is shown and the mode is 'PRELEV', since the template renders the
   * debit form only then.
   */
  private readonly debit = viewChild(PrelevementContratComponent);

  /** From the address: how a card payment has ended. */
  readonly status = input<string>();

  protected readonly amountStep = AMOUNT_STEP;
  protected readonly summary = this.payment.summary('versement#resume.total');
  /**
   * forkJoin emits once both sources have completed, and an error in either puts the whole
   * resource in error. The map takes only the affiliation. Frequency, type code and company are
   * read from versement at that moment, so they are looked at after load() is through.
   */
  protected readonly offer = rxResource({
    stream: () =>
      forkJoin([this.payment.panachage.getAffiliation(this.numContrat), this.versement.load()]).pipe(
        map(([affiliation]) => {
          // A missing affiliation or missing options fall back to an empty object. The
          // authorisation is then undefined, which is not 'O', and the page shows the general
          // refusal.
          const {
            autorisationTypeVersement,
            mandat,
            jourPrelevements = [],
          } = affiliation?.optionsVersement ?? {};
          const isUnique = this.versement.frequenceVersement === 'unique';
          // The contract's own authorisation comes first, and only with 'O' is the rhythm looked
          // at. An undefined refusal means the payment may go on: the template then offers the
          // modes and the step gets its button. A single payment has no debit days to choose from,
          // so its list is empty.
          return {
            refusal: autorisationTypeVersement === 'O' ? this.refusalOfRhythm() : `${REFUSAL}AUTRE`,
            mandat,
            modes: this.modesOf(
              this.versement.getEntrepriseById(this.versement.idEntrepriseChoisie),
              isUnique,
              true,
            ),
            listJoursPrelev: isUnique ? [] : jourPrelevements,
          };
        }),
      ),
  });
  /**
   * Starts from the mode stored earlier, so a saver who comes back finds the choice again. Nothing
   * is written to versement until next().
   */
  protected readonly mode = signal(this.versement.modeReglementVersement);
  protected readonly jourPrelev = signal(this.versement.jourPrelev);
  /**
   * An arrow function, because the debit form receives it as an input and calls it on its own: a
   * plain method would lose its "this".
   */
  protected readonly saveMandat = (change: MandatChange) =>
    this.payment.panachage.addMandat(this.numContrat, change);
  /**
   * Without a mode the step asks for one. With 'PRELEV' the debit form says what is still lacking.
   * With a cheque or a card that form doesn't exist, so the reason is undefined and nothing
   * blocks.
   */
  protected readonly reason = computed(() =>
    this.mode() ? this.debit()?.reason() : 'versement#reglement.choisissez',
  );

  protected next(): void {
    // Stored before the journey moves on, since the route counts this step as done only once
    // versement has a mode. The assertion on the mode relies on reason() blocking the step while
    // none is chosen.
    this.versement.addModeReglement(this.mode()!, this.jourPrelev());
    this.journey.next();
  }

  /** A contract may take one payment, and no schedule. Where the insurer doesn't say, the saver goes on. */
  private refusalOfRhythm(): string | undefined {
    // An entry refuses only if it has the payment's own type code and the value 'N'. Any other
    // value, a missing entry or a missing list finds nothing, and the saver goes on.
    const refused = this.payment.plan.typeVersements?.find(
      ({ codeTypeVersement, autorisationTypeVersement }) =>
        codeTypeVersement === this.versement.codeTypeVersement && autorisationTypeVersement === 'N',
    );
    // A code whose text isn't known falls back to the "AUTRE" key, so a refusal is never lost for
    // want of a text.
    return refused && (this.ifKnown(`${REFUSAL}${refused.codeMotifRejet}`) ?? `${REFUSAL}AUTRE`);
  }
}
