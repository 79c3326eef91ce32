import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { CartesChoixComponent } from '../../shared/forms/carte-choix/cartes-choix.component';
import { Journey } from '../../shared/journey/journey';
import { StepComponent } from '../../shared/journey/step.component';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { openStep } from '../wexil-screen';
import { WEXIL_PROVIDER } from '../wexil.provider';

const correspondanceCodeProjet: Readonly<Record<string, string | undefined>> = {
  ES_RES_PRC: 'house_blue.svg',
  ER_RES_PRC: 'house_blue.svg',
  ES_MAR_PAC: 'wedding_ring_blue.svg',
  ES_RES_ARG: 'piggybank_grey.svg',
  ES_RET: 'rockingchair_grey.svg',
  ER_RET: 'rockingchair_grey.svg',
};

/** What the savings are for. */
@Component({
  selector: 'app-wexil-projet',
  imports: [CartesChoixComponent, LoadedDirective, StepComponent],
  template: `
    <app-step
      question="wexil#projet.question"
      [progress]="wexil.progression()"
      [backTo]="screen.backLink"
      [blocked]="blocked"
      (next)="journey.next()"
    >
      <div *appLoaded="projets; let all; empty: 'wexil#projet.aucun'; height: 112" class="choices">
        @for (projet of all; track projet.nom) {
          <app-carte-choix
            [text]="wexil.projetText(projet.nom)"
            [imageLink]="pictures[projet.nom]"
            [colorThemeClass]="screen.theme"
            [active]="projet.nom === wexil.getProjetChoisi()?.nom"
            (click)="wexil.setProjet(projet)"
          />
        }
      </div>
    </app-step>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WexilProjetComponent {
  protected readonly wexil = inject(WEXIL_PROVIDER);
  protected readonly journey = inject(Journey);
  protected readonly screen = openStep({});

  protected readonly pictures = correspondanceCodeProjet;
  protected readonly projets = rxResource({ stream: () => this.wexil.getProjetWexil() });
  // The next step needs the project's bounds, which come with the list.
  protected readonly blocked = computed(
    () => !this.wexil.getProjetChoisi()?.high && 'wexil#projet.choisissez',
  );
}
