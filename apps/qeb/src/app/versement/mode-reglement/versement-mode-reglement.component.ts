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
import { map, type Observable, of, switchMap } from 'rxjs';
import { VERSEMENT_PROVIDER } from '../../core/versement-rachat/versement.provider';
import type { MandatChange } from '../../shared/individu/iban-change/bank-details';
import { CompteBancaireComponent } from '../../shared/individu/iban-change/compte-bancaire.component';
import { Journey } from '../../shared/journey/journey';
import { StepComponent } from '../../shared/journey/step.component';
import { CardOutcomeComponent } from '../../shared/paiement/card-outcome.component';
import { modesOfferts, ModesReglementComponent } from '../../shared/paiement/modes-reglement.component';
import { SharedModule } from '../../shared/shared.module';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { paymentRefusals } from '../obstacles';
import { summaryOf } from '../summary';
import { splitPath } from '../versement-support/split-chain';
import { PrelevementContratComponent } from '../../shared/paiement/prelevement-contrat.component';

/** Direct debit, cheque or card. A card payment that was not made comes back here. */
@Component({
  selector: 'app-versement-mode-reglement',
  imports: [
    CardOutcomeComponent,
    CompteBancaireComponent,
    LoadedDirective,
    PrelevementContratComponent,
    ModesReglementComponent,
    SharedModule,
    StepComponent,
  ],
  template: `
    <app-step
      question="versement#ui.page.versement.mode_reglement.title"
      [label]="offer.hasValue() && !offer.value().refusal ? 'ui.button.continuer' : null"
      [summary]="summary"
      [blocked]="reason"
      [backTo]="backTo"
      (next)="next()"
    >
      @if (status(); as status) {
        <app-card-outcome [status]="status" />
      }
      <ng-container *appLoaded="offer; let offer">
        @if (offer.refusal) {
          <p class="note note-warning">
            <app-icon name="danger" />
            <trad [key]="offer.refusal" />
          </p>
        } @else {
          <app-modes-reglement [modes]="offer.modes" [(mode)]="mode" />
          @switch (mode()) {
            @case ('PRELEV') {
              @if (isReglementJyx) {
                <app-prelevement-contrat
                  [mandat]="initVersement()?.mandat"
                  [flagSignature]="flagSignature()"
                  [saveMandat]="saveMandat"
                  [listJoursPrelev]="listJoursPrelev()"
                  [(jourPrelev)]="jourPrelev"
                />
              } @else {
                <app-compte-bancaire target="PREL" />
              }
            }
            @case ('CHQIN') {
              <p class="note">
                <app-icon name="info" />
                <trad key="versement#reglement.cheque" />
              </p>
            }
            @case ('CBQIN') {
              <p class="note">
                <app-icon name="info" />
                <trad key="versement#reglement.carte" />
              </p>
            }
          }
        }
      </ng-container>
    </app-step>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VersementModeReglementComponent {
  private readonly versement = inject(VERSEMENT_PROVIDER);
  private readonly journey = inject(Journey);
  private readonly modesOf = modesOfferts();
  private readonly refusalOf = paymentRefusals();
  private readonly account = viewChild(CompteBancaireComponent);
  private readonly contract = viewChild(PrelevementContratComponent);

  /** From the address: how a card payment has ended. */
  readonly status = input<string>();

  protected readonly isReglementJyx = this.versement.flagArt83;
  protected readonly summary = summaryOf(this.versement.dispositifsChoisis);
  protected readonly backTo = splitPath(this.versement.dispositifsChoisis.at(-1)!);

  protected readonly initVersement = this.versement.initVersement;
  protected readonly flagSignature = this.versement.flagSignature;
  protected readonly saveMandat = (change: MandatChange) => this.versement.addMandatBdb(change);
  protected readonly jourPrelev = signal(this.versement.jourPrelev);
  protected readonly listJoursPrelev = computed(
    () => (this.versement.periodicite && this.initVersement()?.jourPrelevements?.jourPrelevements) ?? [],
  );

  protected readonly offer = rxResource({
    stream: () =>
      this.versement.load().pipe(
        switchMap(() => this.loadRefusal()),
        map(refusal => {
          const { idEntrepriseChoisie, frequenceVersement } = this.versement;
          return {
            refusal,
            modes: this.modesOf(
              this.versement.getEntrepriseById(idEntrepriseChoisie),
              frequenceVersement === 'unique',
              this.isReglementJyx,
            ),
          };
        }),
      ),
  });
  /** An insurer's terms may have changed meanwhile: there, the saver chooses anew. */
  protected readonly mode = signal(this.isReglementJyx ? undefined : this.versement.modeReglementVersement);
  protected readonly reason = computed(() => {
    if (!this.mode()) return 'versement#reglement.choisissez';
    if (this.mode() !== 'PRELEV') return undefined;
    const contract = this.contract();
    if (contract) return contract.reason();
    const account = this.account();
    if (account?.valid()) return undefined;
    if (!account?.isDebitAwaited()) return 'versement#reglement.compte_requis';
    return this.offer.value()!.modes.length > 1
      ? 'versement#reglement.compte_attendu_autre'
      : 'versement#reglement.compte_attendu';
  });

  protected next(): void {
    this.versement.addModeReglement(this.mode()!, this.contract()?.jourPrelev());
    this.journey.next();
  }

  private loadRefusal(): Observable<string | undefined> {
    if (!this.isReglementJyx) return of(undefined);
    return this.versement
      .getCoordonneBancaireBdb()
      .pipe(
        map(({ listeTypeVersement }) =>
          this.refusalOf(listeTypeVersement?.typeVersements, this.versement.codeTypeVersement),
        ),
      );
  }
}
