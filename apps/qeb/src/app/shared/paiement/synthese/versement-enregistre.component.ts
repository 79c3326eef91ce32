import { ChangeDetectionStrategy, Component, computed, inject, input, type OnInit } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Categorie } from '@zuv/models';
import { VERSEMENT_PROVIDER } from '../../../core/versement-rachat/versement.provider';
import { AlertesSliderComponent } from '../../alertes/alertes-slider/alertes-slider.component';
import { submission } from '../../forms/submission';
import { CodeTextPipe } from '../../glossim/code-text.pipe';
import type { Message } from '../../glossim/message';
import { JourneyConfirmationComponent } from '../../journey/journey-confirmation.component';
import { matchReduction } from '../../journey/match-reduction';
import { BordereauChequeComponent } from '../bordereau-cheque.component';
import { MODES } from '../modes-reglement.component';
import { FormatPipe } from '../../pipes/format.pipe';
import { SharedModule } from '../../shared.module';
import { dateComptaEstimee, referenceOf, type Synthese } from './synthese';

/** A payment that is recorded, and what is still to do for it. */
@Component({
  selector: 'app-versement-enregistre',
  imports: [AlertesSliderComponent, BordereauChequeComponent, JourneyConfirmationComponent, SharedModule],
  template: `
    <app-confirmation
      [heading]="synthese().periodicite ? 'versement#synthese.programme' : 'versement#synthese.unique'"
      [text]="when()"
      [outcome]="reduction() ? 'reduced' : 'recorded'"
      [reduction]="reduction()"
      [reference]="reference()"
      [lines]="lines()"
      [total]="{ label: 'versement#resume.total', amount: synthese().montant }"
    >
      @if (synthese().mode === 'CHQIN') {
        <app-bordereau-cheque [operation]="synthese().operation" />
      }
      @if (synthese().isLCBFT) {
        <p class="note">
          <app-icon name="info" />
          <trad key="versement#synthese.lcbft" />
        </p>
      }
      @if (uploadingRib.pending()) {
        <p class="note">
          <app-icon name="info" />
          <trad key="versement#synthese.rib_envoi" />
        </p>
      } @else if (uploadingRib.failure()) {
        <p class="note note-danger" role="alert">
          <app-icon name="alert" />
          <trad key="versement#synthese.rib_echec" />
        </p>
        <button type="button" class="btn" (click)="uploadRib()">
          <trad key="versement#synthese.rib_renvoyer" />
        </button>
      }
      @if (email) {
        <p class="small quiet mail">
          <trad key="versement#synthese.accuse" />
          <b>&nbsp;{{ email }}</b>
        </p>
      }
      @if (alerteVVBottom().length) {
        <app-alertes-slider after [alertes]="alerteVVBottom()" />
      }
    </app-confirmation>
  `,
  styles: '.mail { overflow-wrap: anywhere; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VersementEnregistreComponent implements OnInit {
  private readonly versement = inject(VERSEMENT_PROVIDER);
  private readonly format = inject(FormatPipe);
  private readonly matching = matchReduction();
  private readonly codeText = inject(CodeTextPipe);

  readonly synthese = input.required<Synthese>();

  protected readonly email = this.versement.getEmailIndividu();
  protected readonly alerteVVBottom = toSignal(
    this.versement.getAlertesRendues(Categorie.VV_SYNTHESE_SLIDER_BOTTOM),
    { initialValue: [] },
  );
  protected readonly uploadingRib = submission();
  protected readonly reference = computed(() => referenceOf(this.synthese().operation));

  protected readonly when = computed((): Message => {
    const { operation, mode } = this.synthese();
    const on = (key: string, day: string) => ({
      key,
      interpolation: { date: this.format.transform(day, 'date') },
    });
    if (operation.dateProchainInvestissement)
      return on('versement#synthese.prochain', operation.dateProchainInvestissement);
    if (mode === 'CHQIN') return 'versement#synthese.apres_cheque';
    const day = operation.metier !== 'ASSU' && dateComptaEstimee(operation);
    return day ? on('versement#synthese.vers_le', day) : 'ui.component.operation_ok.text';
  });

  protected readonly reduction = computed(() => {
    const { operation, abondement = 0 } = this.synthese();
    return this.matching(abondement, operation.montantBrutAbondement);
  });

  protected readonly lines = computed(() => {
    const { operation, mode, periodicite } = this.synthese();
    const statut = operation.codeStatutCommunication ?? operation.codeStatut ?? operation.statut;
    return [
      {
        label: 'versement#synthese.statut',
        value: this.codeText.transform(statut, 'vuxo-core:operations#operation.statut.'),
      },
      {
        label: 'versement#synthese.entreprise',
        value: this.versement.getEntrepriseById(operation.idEnt ?? '')?.nomEntreprise,
      },
      {
        label: 'versement#synthese.type',
        value: `versement#ui.page.versement.synthese.confirm.frequence_${periodicite ? 'programme' : 'unique'}`,
      },
      {
        label: 'ui.label.periodicite',
        value: periodicite && `ui.label.frequence.${periodicite.toLowerCase()}`,
      },
      { label: 'versement#recap.mode', value: MODES[mode].text },
    ].filter(({ value }) => value);
  });

  ngOnInit(): void {
    this.versement.loadAlertes([Categorie.VV_SYNTHESE_SLIDER_BOTTOM]);
    if (this.synthese().piecesRib?.length) this.uploadRib();
  }

  protected uploadRib(): void {
    const { operation, piecesRib: piecesJointes = [] } = this.synthese();
    const contrat = { idContrat: operation.idContrat ?? '', numAffilie: operation.numAffilie ?? '' };
    this.uploadingRib.send(() =>
      this.versement.postUploadRib({ ...contrat, piecesJointes, referenceOperation: this.reference() }),
    );
  }
}
