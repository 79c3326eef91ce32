import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import type { ContratPer } from '@zuv/models';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { PROFIL_PROVIDER } from '../../core/individu/profil/profil.provider';
import { FailureNoteComponent } from '../../shared/forms/failure-note.component';
import { submission } from '../../shared/forms/submission';
import { DocumentButtonComponent } from '../../shared/operation-detail/document-button.component';
import { SharedModule } from '../../shared/shared.module';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { DEMANDERENTE_PROVIDER } from '../demande-rente.provider';

/** How the request goes, with the contract's guide and the company's simulator. */
@Component({
  selector: 'app-demande-rente-intro',
  imports: [DocumentButtonComponent, FailureNoteComponent, LoadedDirective, SharedModule],
  template: `
    <p><trad key="demande-rente#demande_rente.main_page.intro.demarche" /></p>
    <ng-container *appLoaded="guide; let guide; height: 56">
      @if (guide) {
        <app-document-button
          intro="demande-rente#demande_rente.main_page.intro.transmet_details"
          label="demande-rente#demande_rente.ui.button_upload_guide"
          (press)="downloadDoc(guide.idDocument, guide.nomFichier)"
        />
        <app-failure-note [text]="download.failure() ? 'ui.page.error.generic_error' : ''" />
      }
    </ng-container>
    @if (urlSimulateurRente(); as url) {
      <div class="simulator">
        <p class="small quiet"><trad key="demande-rente#demande_rente.main_page.intro.simulateur_label" /></p>
        <button type="button" class="file" (click)="app.navigateExternal(url)">
          <app-icon name="action_plus_minus_multiply_equal" />
          <span><trad key="demande-rente#demande_rente.ui.button_access_simulator" /></span>
          <app-icon class="i-s" name="arrow_outgoing_circle" />
        </button>
      </div>
    }
    <p><trad key="demande-rente#demande_rente.main_page.intro.upload_notice" /></p>
    @if (isAlreadyDone()) {
      <p class="note note-warning" role="status">
        <app-icon name="danger" />
        <trad key="demande-rente#demande_rente.main_page.intro.demande_already_done" />
      </p>
    }
  `,
  styles: '.simulator { display: grid; gap: var(--qeb-2); }',
  host: { class: 'card spaced' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IntroAccueilComponent {
  private readonly rente = inject(DEMANDERENTE_PROVIDER);
  private readonly profil = inject(PROFIL_PROVIDER);
  protected readonly app = inject(APP_PROVIDER);

  readonly contrat = input.required<ContratPer>();
  readonly urlSimulateurRente = input<string | null>();
  readonly isAlreadyDone = input(false);

  protected readonly download = submission();
  protected readonly guide = rxResource({
    params: this.contrat,
    stream: ({ params }) => this.rente.getDocumentFutureRetraite(params),
  });

  protected downloadDoc(idDocument: string, fileName: string): void {
    this.download.send(() => this.profil.getDocumentAttache(idDocument, fileName));
  }
}
