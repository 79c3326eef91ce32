import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { DemandeTransfertEntrantSteps } from '../core/demande-transfert-entrant/demande-transfert-entrant.model';
import { AbandonComponent } from '../shared/journey/abandon.component';
import { StepsBarComponent } from '../shared/journey/steps-bar.component';
import { SharedModule } from '../shared/shared.module';
import { SubnavComponent } from '../shared/subnav/subnav.component';
import { LoadedDirective } from '../shared/ui/loaded/loaded.directive';
import { AccueilComponent } from './accueil/accueil.component';
import { DEMANDETRANSFERTENTRANT_PROVIDER } from './demande-transfert-entrant.provider';
import { SyntheseComponent } from './synthese/synthese.component';
import { UploadFilesComponent } from './upload-files/upload-files.component';

/** Shows the step that the slice names. All steps have one address, and each visit starts at the first. */
@Component({
  selector: 'app-demande-transfert-entrant',
  imports: [
    AbandonComponent,
    AccueilComponent,
    LoadedDirective,
    SharedModule,
    StepsBarComponent,
    SubnavComponent,
    SyntheseComponent,
    UploadFilesComponent,
  ],
  template: `
    <glossim ns="demande-transfert-entrant,shared,vuxo-core:requests" [templateRef]="page" />
    <ng-template #page>
      @let step = transfert.formStep();
      @if (step === steps.DTE_SYNTHESE) {
        <app-demande-transfert-synthese />
      } @else {
        <main class="page column view stack journey">
          <app-subnav
            [navInfo]="{ text: { key: 'ui.page.pagetitle.demandetransfertrent' }, backLink: '/dashboard' }"
            [hasOwnSteps]="step !== steps.DTE_ACCUEIL"
            (stepBack)="transfert.reset()"
          >
            <app-abandon label="ui.component.abandon.leave" />
          </app-subnav>
          <app-steps-bar
            [names]="[nameOf(steps.DTE_ACCUEIL), nameOf(steps.DTE_UPLOAD_FICHIERS)]"
            [current]="nameOf(step)"
          />
          <ng-container *appLoaded="load; let offre; height: 420">
            @if (step === steps.DTE_ACCUEIL) {
              <app-demande-transfert-accueil [offre]="offre" (retry)="load.reload()" />
            } @else {
              <app-demande-transfert-upload-files />
            }
          </ng-container>
        </main>
      }
    </ng-template>
  `,
  styles: `
    :host {
      display: block;
      padding-top: var(--qeb-4);
    }
    app-abandon {
      margin-inline: auto calc(-1 * var(--qeb-3));
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DemandeTransfertEntrantComponent {
  protected readonly transfert = inject(DEMANDETRANSFERTENTRANT_PROVIDER);

  protected readonly steps = DemandeTransfertEntrantSteps;
  protected readonly load = rxResource({ stream: () => this.transfert.getOffre() });

  constructor() {
    this.transfert.reset();
  }

  protected nameOf(step: DemandeTransfertEntrantSteps): string {
    return `demande-transfert-entrant#etapes.${step}`;
  }
}
