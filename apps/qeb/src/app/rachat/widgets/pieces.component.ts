import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { PackPieces } from '@zuv/models';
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
              <b><trad [key]="'vuxo-core:base-juridique#piecesJustif.name.' + piece.code" /></b>
              <p class="small quiet">
                <trad [key]="'vuxo-core:base-juridique#piecesJustif.description.' + piece.code" />
              </p>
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
}
