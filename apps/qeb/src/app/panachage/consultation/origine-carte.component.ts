import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { faqType } from '../../core/dispositifs/consultation';
import type { CompartimentOrigine, Origine } from '../../core/dispositifs/origines';
import { origineLabels, paidLines } from '../../shared/dispositifs/plan-pages/origines/origine-labels';
import { PaidLineComponent } from '../../shared/dispositifs/plan-pages/origines/paid-line.component';
import { HelpWidgetComponent } from '../../shared/help/help-widget/help-widget.component';
import { SharedModule } from '../../shared/shared.module';

/** What a contract holds from one source, with the way to each of its compartments. */
@Component({
  selector: 'qeb-origine-carte',
  imports: [HelpWidgetComponent, PaidLineComponent, RouterLink, SharedModule],
  templateUrl: './origine-carte.component.html',
  styleUrl: '../../shared/dispositifs/plan-pages/origines/origine-carte.scss',
  host: { class: 'card' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OrigineCarteComponent {
  readonly origine = input.required<Origine>();
  readonly codeDispositifMetier = input.required<string>();
  readonly displayPmv = input(true);

  protected readonly labels = origineLabels(() => this.origine().naturePoche);
  protected readonly faqType = computed(() => this.origine().flagDeployePacte && faqType(this.origine()));
  protected readonly compartments = computed(() =>
    (this.origine().compartimentArt83 ?? []).filter(({ montant }) => montant),
  );
  /** Which of its lists the card shows. */
  protected readonly body = computed(() => {
    const { naturePoche, flagDeployePacte } = this.origine();
    const { length } = this.compartments();
    if (flagDeployePacte && naturePoche === 'CO') return 'contributions';
    if ((flagDeployePacte && naturePoche === 'ES') || (naturePoche === 'VVMerged' && !length))
      return 'payments';
    return length > 1 ? 'compartments' : 'compartment';
  });
  protected readonly paid = computed(() => {
    const { mtBrut, mtPMV, versement } = this.origine();
    if (this.body() !== 'payments') return [];
    return paidLines(mtBrut, this.displayPmv() ? mtPMV : undefined, versement);
  });

  protected linkTo({ idCompartiment, partPilote }: CompartimentOrigine): string[] {
    return [
      '/panachage',
      this.codeDispositifMetier(),
      'origine',
      idCompartiment,
      partPilote ? 'pilote' : 'libre',
    ];
  }
}
