import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import type { PieceDemande } from '@zuv/models';
import { DemandesStatutEnum } from '../../core/demandes-service/demandes-service.model';
import { filtrePieceRejete } from '../../core/juridique/juridique.utils';
import { SharedModule } from '../../shared/shared.module';

/** The documents that the back office has refused, and why. */
@Component({
  selector: 'app-upload-error-comments',
  imports: [SharedModule],
  template: `
    @for (piece of refused(); track piece.pieceId) {
      <div class="note note-warning">
        <app-icon name="alert" />
        <div>
          <p>
            <trad key="upload#ui.page.upload.document" />
            &ngsp;
            <b>{{ piece.code | codeText: 'vuxo-core:base-juridique#piecesJustif.name.' }}</b>
          </p>
          @if (piece.motifRejet) {
            <p>
              <trad key="upload#ui.page.upload.motif_rejet_label" />
              &ngsp;{{ piece.motifRejet }}
            </p>
          }
          @if (piece.commentaireRejet) {
            <p>
              <trad key="upload#ui.page.upload.commentaire_rejet" />
              &ngsp;{{ piece.commentaireRejet }}
            </p>
          }
        </div>
      </div>
    }
  `,
  styles: ':host { display: contents; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UploadErrorCommentsComponent {
  readonly pieces = input.required<readonly PieceDemande[]>();
  readonly statut = input.required<string>();
  /** Documents that needn't come online count too. */
  readonly isRachatCourrier = input(false);

  private readonly isInError = computed(() => this.statut() === DemandesStatutEnum.ATT_PJ);
  /** One that never came is wanted, but was not refused. */
  protected readonly refused = computed(() =>
    this.pieces().filter(
      piece =>
        this.isInError() && piece.statut !== 'Attendu' && filtrePieceRejete(piece, this.isRachatCourrier()),
    ),
  );
}
