import { inject, Pipe, type PipeTransform } from '@angular/core';
import type { PositionDispositif } from '@zuv/models';
import { CodeTextPipe } from '../../shared/glossim/code-text.pipe';

/** A plan's name; with its pocket and its college where the plan keeps its pockets apart. */
@Pipe({ name: 'libellePlan' })
export class LibellePlanPipe implements PipeTransform {
  private readonly codeText = inject(CodeTextPipe);

  transform(plan: PositionDispositif): string {
    const { libelleDispositifMetier, flagDeployePacte, naturePoche, libelleNaturePoche, college } = plan;
    if (!flagDeployePacte || !naturePoche) return libelleDispositifMetier;
    const poche = this.codeText.transform(naturePoche, 'ui.label.nature_poche.', libelleNaturePoche);
    const group = this.codeText.transform(college, 'dispositif#ui.page.dispositif.codeLibelleCollege.');
    return `${libelleDispositifMetier} - ${poche} ${group}`.trim();
  }
}
