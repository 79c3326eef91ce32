import { inject, Pipe, type PipeTransform } from '@angular/core';
import type { PositionDispositif } from '@zuv/models';
import { TranslatePipe } from '../../shared/glossim/translate.pipe';

/** A plan's name; with its pocket and its college where the plan keeps its pockets apart. */
@Pipe({ name: 'libellePlan' })
export class LibellePlanPipe implements PipeTransform {
  private readonly texts = inject(TranslatePipe);

  transform({ libelleDispositifMetier, flagDeployePacte, naturePoche, college }: PositionDispositif): string {
    if (!flagDeployePacte || !naturePoche) return libelleDispositifMetier;
    const poche = this.texts.transform(`ui.label.nature_poche.${naturePoche}`);
    const group = college
      ? ` ${this.texts.transform(`dispositif#ui.page.dispositif.codeLibelleCollege.${college}`)}`
      : '';
    return `${libelleDispositifMetier} - ${poche}${group}`;
  }
}
