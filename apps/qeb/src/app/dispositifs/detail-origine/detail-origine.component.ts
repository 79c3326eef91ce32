import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { DISPOSITIFS_PROVIDER } from '../../core/dispositifs/dispositifs.provider';
import {
  calculPourcentageSupportFinal,
  extractCompartiment,
  filtreOriginesVide,
  originesOf,
} from '../../core/dispositifs/origines';
import { OriginesComponent } from '../../shared/dispositifs/plan-pages/origines/origines.component';
import { CompartimentCarteComponent } from '../compartiment-carte/compartiment-carte.component';
import { OrigineCarteComponent } from '../origine-carte/origine-carte.component';

/** Where the money of a plan comes from; for a plan that doesn't tell origins apart, what its sub-plans hold. */
@Component({
  selector: 'app-detail-origine',
  imports: [CompartimentCarteComponent, OrigineCarteComponent, OriginesComponent],
  template: `
    @if (carte(); as carte) {
      <app-origines #page [carte]="carte" [slides]="slides()">
        <ng-template let-slide>
          @if (carte.flagDeployePacte) {
            <app-origine-carte
              [mtBrut]="slide.mtBrut"
              [mtPmv]="slide.mtPMV"
              [versements]="slide.versement"
              [naturePoche]="slide.naturePoche"
              [isArt83]="slide.isArt83"
              [flagDeployePacte]="slide.flagDeployePacte"
              [compartArt83]="slide.compartimentArt83 ?? []"
              [codeDispositifMetier]="codeDispositifMetier"
              [codeRegroupement]="slide.codeRegroupement"
              [modeGestion]="slide.modeGestionDispositif"
              [isDiscretionnaire]="slide.isDescretionnaire"
              [college]="slide.college"
              [displayPmv]="page.displayPmv()"
            />
          } @else {
            <app-compartiment-carte
              [mtBrut]="slide.mtBrut"
              [libelle]="slide.libelleDispositif"
              [modeGestion]="slide.modeGestionDispositif"
              [codeDispositifMetier]="codeDispositifMetier"
              [idCompartiment]="slide.idDispositif"
            />
          }
        </ng-template>
      </app-origines>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DetailOrigineComponent {
  protected readonly codeDispositifMetier = inject(ActivatedRoute).parent?.snapshot.params['id'] as string;
  protected readonly carte = toSignal(
    inject(DISPOSITIFS_PROVIDER).getCarteDispositif(this.codeDispositifMetier),
  );

  protected readonly slides = computed(() => {
    const { flagDeployePacte, listeDispositifsDto: parts } = this.carte()!;
    return flagDeployePacte
      ? originesOf(parts)
      : filtreOriginesVide(calculPourcentageSupportFinal(extractCompartiment(parts)));
  });
}
