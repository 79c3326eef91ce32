import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { frenchDay } from '@zuv/utils';
import { Journey } from '../../shared/journey/journey';
import { StepComponent, type StepSummary } from '../../shared/journey/step.component';
import { FormatPipe } from '../../shared/pipes/format.pipe';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { CpteRenduHeaderComponent } from '../cpte-rendu-header.component';
import { getDeltaPlacements } from '../repartition/repartition';
import { WexilAllocationComponent } from '../repartition/wexil-allocation.component';
import { AT_PROPOSITION, getCpteRenduProjet, openStep, tarifOf } from '../wexil-screen';
import { WEXIL_PROVIDER } from '../wexil.provider';

/** The allocation that suits the saver's choices, beside the one that he holds. */
@Component({
  selector: 'app-wexil-proposition',
  imports: [CpteRenduHeaderComponent, LoadedDirective, StepComponent, WexilAllocationComponent],
  template: `
    <app-step
      question="wexil#proposition.question"
      [class]="screen.theme"
      [progress]="progress"
      [summary]="summary"
      [blocked]="blocked"
      (next)="onNavigateNext()"
    >
      <app-wexil-allocation
        *appLoaded="wexilData; let data; height: 480; failed: 'wexil#echec.repartition'"
        [wexilData]="data"
        [carte]="screen.carte"
        [duree]="duree"
      />
      <div side>
        <app-cpte-rendu-header
          [cpteRendu]="cpteRendu"
          [coutService]="(tarif.hasValue() && tarif.value()) || undefined"
        />
        <ng-container *appLoaded="tarif; height: 48; failed: 'wexil#echec.tarif'" />
      </div>
    </app-step>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WexilPropositionComponent {
  private readonly wexil = inject(WEXIL_PROVIDER);
  private readonly journey = inject(Journey);
  protected readonly screen = openStep();

  private readonly souhait = this.wexil.getSouhait()!;
  protected readonly progress = AT_PROPOSITION;
  protected readonly duree = this.wexil.getDureeChoisi()!.duree;
  protected readonly cpteRendu = getCpteRenduProjet();
  protected readonly tarif = tarifOf(this.screen.carte);
  protected readonly wexilData = rxResource({ stream: () => this.wexil.calculRepartition(this.souhait) });

  protected readonly summary: StepSummary = {
    title: 'wexil#ui.page.wexil.repartition.cpte_rendu_titre',
    total: {
      label: {
        key: 'wexil#a_repartir',
        interpolation: { date: inject(FormatPipe).transform(frenchDay(), 'date') },
      },
      amount: this.screen.carte.mtBrutWexil,
    },
  };
  protected readonly blocked = computed(() => {
    if (!this.wexilData.hasValue()) return 'wexil#proposition.attendez';
    return !this.screen.carte.mtBrutWexil && 'wexil#proposition.rien';
  });

  protected onNavigateNext(): void {
    this.wexil.setFormsData({ deltaPlacement: getDeltaPlacements(this.wexilData.value()!.placements) });
    this.journey.next();
  }
}
