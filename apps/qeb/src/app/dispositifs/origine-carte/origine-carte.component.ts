import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { sumAmounts } from '@zuv/utils';
import { APP_PROVIDER } from '../../core/app/app.provider';
import type { CompartimentOrigine, Versements } from '../../core/dispositifs/origines';
import { origineLabels, paidLines } from '../../shared/dispositifs/plan-pages/origines/origine-labels';
import { PaidLineComponent } from '../../shared/dispositifs/plan-pages/origines/paid-line.component';
import { HelpWidgetComponent } from '../../shared/help/help-widget/help-widget.component';
import { SharedModule } from '../../shared/shared.module';

/** Which page of a compartment to open: the managed one when it has a managed amount. */
export interface DetailLink {
  partPilotee?: number;
  idCompartiment: string;
}

/** What a plan holds from one source. */
@Component({
  selector: 'app-origine-carte',
  imports: [HelpWidgetComponent, NgTemplateOutlet, PaidLineComponent, SharedModule],
  templateUrl: './origine-carte.component.html',
  styleUrl: '../../shared/dispositifs/plan-pages/origines/origine-carte.scss',
  host: { class: 'card' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OrigineCarteComponent {
  private readonly app = inject(APP_PROVIDER);

  readonly mtBrut = input.required<number>();
  readonly mtPmv = input<number>();
  /** Of both kinds of voluntary payments together. */
  readonly versements = input<Versements>();
  readonly naturePoche = input.required<string>();
  readonly isArt83 = input(false);
  readonly flagDeployePacte = input(false);
  readonly compartArt83 = input<readonly CompartimentOrigine[]>([]);
  readonly codeDispositifMetier = input.required<string>();
  readonly codeRegroupement = input('');
  readonly modeGestion = input<string>();
  readonly isDiscretionnaire = input(false);
  readonly college = input<string | null>();
  /** The company lets savers see gains. */
  readonly displayPmv = input(true);

  protected readonly faqType = computed(() =>
    this.flagDeployePacte() ? `K9RW_D_PACTE_${this.codeRegroupement()}` : null,
  );
  protected readonly compartments = computed(() => this.compartArt83().filter(({ montant }) => montant));
  /** Which of its lists the card shows. */
  protected readonly body = computed(() => {
    const nature = this.naturePoche();
    if (this.isArt83()) return this.compartArt83().length > 1 ? 'compartments' : 'compartment';
    const isParted = this.isDiscretionnaire() || (nature === 'CO' && this.college());
    if (isParted && this.compartments().length) return 'managements';
    return nature === 'VVMerged' ? 'merged' : 'amount';
  });
  /** What is in no compartment. */
  protected readonly rest = computed(() =>
    this.body() === 'managements'
      ? sumAmounts([this.mtBrut(), ...this.compartments().map(({ montant }) => -montant)])
      : 0,
  );
  protected readonly lines = computed(() =>
    paidLines(
      this.mtBrut(),
      this.displayPmv() ? this.mtPmv() : undefined,
      this.body() === 'merged' ? this.versements() : undefined,
    ),
  );
  protected readonly labels = origineLabels(this.naturePoche);

  protected goDispositifs({ partPilotee, idCompartiment }: DetailLink): void {
    const plan = ['/dispositif', this.codeDispositifMetier()];
    if (partPilotee) this.app.navigate([...plan, 'pilotee', idCompartiment]);
    else this.app.navigate([...plan, 'nonPilotee'], { type: idCompartiment });
  }
}
