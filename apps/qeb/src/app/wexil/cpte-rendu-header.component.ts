import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { ModeTarificationWexIl } from '@zuv/models';
import type { TarifWexil } from '../core/wexil/wexil-journey.model';
import { TranslatePipe } from '../shared/glossim/translate.pipe';
import { type RecapLine, RecapLinesComponent } from '../shared/journey/recap-lines.component';
import { FormatPipe } from '../shared/pipes/format.pipe';

/** A project in short. */
export interface CpteRendu {
  plan: string;
  /** Its name, and that of the risk profile or its key. */
  projet: string;
  profil: string;
  /** "yyyy-MM-dd" */
  echeance: string;
}

export function tarifLine({ modeTarification: mode, tarif }: TarifWexil): RecapLine {
  const label = 'wexil#cout_service';
  return mode === ModeTarificationWexIl.PAYANT
    ? { label, amount: tarif }
    : { label, value: `wexil#ui.page.wexil.validation.tarif_${mode}` };
}

/** The project's lines, and its price once that is known. */
@Component({
  selector: 'app-cpte-rendu-header',
  imports: [RecapLinesComponent],
  template: '<app-recap [lines]="lines()" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CpteRenduHeaderComponent {
  private readonly translate = inject(TranslatePipe);
  private readonly format = inject(FormatPipe);

  readonly cpteRendu = input.required<CpteRendu>();
  readonly coutService = input<TarifWexil>();

  protected readonly lines = computed<RecapLine[]>(() => {
    const { plan, projet, echeance, profil: title } = this.cpteRendu();
    const date = this.format.transform(echeance, 'date');
    const profil = title && this.translate.transform(title);
    const tarif = this.coutService();
    return [
      { label: 'wexil#plan', value: plan },
      { label: 'wexil#projet', value: projet },
      {
        label: 'wexil#echeance',
        value: { key: 'wexil#ui.page.wexil.repartition.horizon', interpolation: { date } },
      },
      {
        label: 'wexil#profil',
        value: profil
          ? { key: 'wexil#ui.page.wexil.repartition.profil_de_risque', interpolation: { profil } }
          : null,
      },
      ...(tarif ? [tarifLine(tarif)] : []),
    ];
  });
}
