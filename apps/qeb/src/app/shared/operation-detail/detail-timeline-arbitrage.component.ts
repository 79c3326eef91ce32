import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { lignesEnVigueur } from '../../core/operation/operation-facts';
import type { OperationAffichee } from '../../core/operation/operation.model';
import type { ArbitrageTimeline } from '../../core/operation/timelines';
import { OperationTimelineModule } from '../operation-timeline/operation-timeline.module';
import { SharedModule } from '../shared.module';

/** How far a switch has come: request, sale, purchase, booking. */
@Component({
  selector: 'qeb-detail-timeline-arbitrage',
  imports: [OperationTimelineModule, SharedModule],
  template: `
    @let statut = statutOperationTimeline();
    <app-operation-timeline-stepper [layout]="layout()">
      <app-operation-timeline-step [active]="true">
        <b><trad key="ui.component.operation_timeline.demande_valide" /></b>
        @if (operation().dateDeLaDemande | format: 'date'; as date) {
          <span>
            <trad key="ui.component.operation_timeline.date" />
            {{ date }}
          </span>
        }
        @if (statut.idOperation) {
          <span>
            <trad key="ui.label.reference" />
            - {{ statut.idOperation }}
          </span>
        }
      </app-operation-timeline-step>

      @if (sources().length) {
        @let montant = statut.valeurPartRachat | format: 'amount';
        @let date = statut.dateRachatPart ?? statut.dateRachatPartEstimee | format: 'date';
        <app-operation-timeline-step
          [active]="statut.isRachatPartOk"
          [indicateSeuil]="statut.isSeuil"
          [isSeuilValidated]="statut.isSeuilValidated"
        >
          <b>
            <trad [key]="'ui.component.operation_timeline.' + vente()" [interpolation]="{ date, montant }" />
          </b>
        </app-operation-timeline-step>
      }

      <app-operation-timeline-step [active]="!!statut.dateSouscription">
        @let achete = statut.dateSouscription ?? statut.dateSouscriptionEstimee | format: 'date';
        <b>
          <trad [key]="'ui.component.operation_timeline.' + achat()" [interpolation]="{ date: achete }" />
        </b>
      </app-operation-timeline-step>

      <app-operation-timeline-step [last]="true" [active]="!!statut.dateCompta">
        <b><trad key="ui.component.operation_timeline.comptabilisation" /></b>
        @if (statut.dateCompta | format: 'date'; as date) {
          <span>
            <trad key="ui.component.operation_timeline.date" />
            {{ date }}
          </span>
        }
        @if (statut.montantFinal | format: 'amount'; as montant) {
          <span>
            <trad key="ui.component.operation_timeline.mtbruteffectif_arb" />
            {{ montant }}&nbsp;€
          </span>
        }
      </app-operation-timeline-step>
    </app-operation-timeline-stepper>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DetailTimelineArbitrageComponent {
  readonly operation = input.required<OperationAffichee>();
  readonly statutOperationTimeline = input.required<ArbitrageTimeline>();
  readonly layout = input('layout-column');

  protected readonly sources = computed(() =>
    lignesEnVigueur(this.operation()).filter(({ indicateurArbitrage }) => indicateurArbitrage === 'Source'),
  );

  /** An insurer's euro fund has no units to sell. */
  private readonly fondSourceEuro = computed(
    () =>
      this.operation().metier === 'ASSU' && this.sources().some(({ natureFonds }) => natureFonds === 'EURO'),
  );

  protected readonly vente = computed(() => {
    const {
      isRachatPartOk,
      valeurPartRachat,
      isOneSource,
      isSeuil,
      isSeuilValidated,
      dateRachatPartEstimee,
    } = this.statutOperationTimeline();
    if (isRachatPartOk) {
      const isTold = valeurPartRachat !== undefined;
      if (isTold && this.fondSourceEuro()) return 'rachat_fond_euro_ok_multi_source';
      return `rachat_part_ok_${isTold && isOneSource ? 'mono' : 'multi'}_source`;
    }
    if (isSeuil && !isSeuilValidated) return 'rachat_part';
    if (!dateRachatPartEstimee) return 'rachat_a_venir';
    return this.fondSourceEuro() ? 'rachat_fonds_euro_estimee' : 'rachat_part_estimee';
  });

  protected readonly achat = computed(() => {
    const { dateSouscription, dateSouscriptionEstimee, isRachatPartOk } = this.statutOperationTimeline();
    if (dateSouscription) return 'souscription_cible_ok';
    return isRachatPartOk && dateSouscriptionEstimee ? 'souscription_cible_estimee' : 'souscription_cible';
  });
}
