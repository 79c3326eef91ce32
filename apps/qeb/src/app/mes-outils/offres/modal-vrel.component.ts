import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { DialogModalComponent } from '../../shared/dialog/dialog-modal.component';
import { DialogModalConfig } from '../../shared/dialog/dialog-modal.config';
import { SharedModule } from '../../shared/shared.module';

/** Says whose offer it is and what a loan commits to, before its page opens. */
@Component({
  selector: 'app-modal-vrel',
  imports: [DialogModalComponent, SharedModule],
  template: `
    <zuv-dialog [config]="config">
      <div class="stack">
        <p><trad key="mes-outils#vrel.partenaire" /></p>
        <p class="note note-warning">
          <app-icon name="danger" />
          <trad key="mes-outils#vrel.avertissement" />
        </p>
      </div>
    </zuv-dialog>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModalVrelComponent {
  private readonly app = inject(APP_PROVIDER);

  protected readonly config = new DialogModalConfig({
    title: 'mes-outils#vrel.titre',
    primaryBtn: { label: 'mes-outils#vrel.voir', do: () => this.app.navigate(['/mes-outils/offre-vrel']) },
    secondaryBtn: { label: 'ui.button.cancel' },
  });
}
