import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ARTICLE83_PROVIDER } from '../../core/documents/article83/article83.provider';
import { ExternalContentDirective } from '../../shared/directives/external-content.directive';
import { Journey } from '../../shared/journey/journey';
import { StepComponent } from '../../shared/journey/step.component';
import { SharedModule } from '../../shared/shared.module';
import { CasComponent } from '../widgets/cas.component';
import { PiecesComponent } from '../widgets/pieces.component';

/** What a withdrawal from a retirement contract takes, before the saver looks for his files. */
@Component({
  selector: 'app-documents-requis',
  imports: [CasComponent, ExternalContentDirective, PiecesComponent, SharedModule, StepComponent],
  template: `
    <app-step question="rachat#contrat.question" (next)="journey.next()">
      <section class="card block">
        <header>
          <div>
            <h3><trad key="rachat#contrat.a_preparer" /></h3>
            <app-cas />
          </div>
        </header>
        <app-pieces [packs]="packs" />
        <a class="go" appExternalContent href="modalites-deblocage-jyx" target="_blank" rel="noopener">
          <trad key="rachat#contrat.modalites" />
          <app-icon class="i-s" name="arrow_outgoing_circle" />
        </a>
      </section>
      <p class="note">
        <app-icon name="info" />
        <trad key="rachat#contrat.etude" />
      </p>
    </app-step>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DocumentsRequisComponent {
  protected readonly journey = inject(Journey);
  protected readonly packs = inject(ARTICLE83_PROVIDER).getPiecesJustificatives()?.listePacks ?? [];
}
