import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { PackPieces } from '@zuv/models';
import { knownText } from '../../shared/glossim/known-text';
import { SharedModule } from '../../shared/shared.module';

/** The proofs of a case, only named. */
@Component({
  selector: 'app-pieces',
  imports: [SharedModule],
  template: `
    <ul class="rows">
      @for (pack of packs(); track pack.id) {
        <li>
          <app-icon name="file-alt" />
          <div>
            @for (piece of pack.listePiecesJointes; track piece.id) {
              @if (!$first) {
                <p class="small quiet"><trad key="shared#ui.shared.proofs.or" /></p>
              }
              <b>{{ piece.code | codeText: 'vuxo-core:base-juridique#piecesJustif.name.' }}</b>
              @if (
                ifKnown('vuxo-core:base-juridique#piecesJustif.description.' + piece.code);
                as description
              ) {
                <p class="small quiet"><trad [key]="description" /></p>
              }
            }
          </div>
        </li>
      }
    </ul>
  `,
  styles: ':host { display: block; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PiecesComponent {
  readonly packs = input.required<readonly PackPieces[]>();

  protected readonly ifKnown = knownText();
}
