import { DIALOG_DATA, DialogRef } from '@angular/cdk/dialog';
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import type { Alerte } from '@zuv/models';
import { FondPopinProvider } from '../../../core/alerte/fond-popin.provider';
import { DialogModalComponent } from '../../dialog/dialog-modal.component';
import { FailureNoteComponent } from '../../forms/failure-note.component';
import { submission } from '../../forms/submission';
import { BypassSanitizeHtmlPipe } from '../../pipes/html.pipe';
import { SharedModule } from '../../shared.module';

export interface FondPopinData {
  alerte: Alerte;
  /** The fund's name. */
  libelle: string;
  /** It closes with true also when the reading could not be recorded. */
  evenUnrecorded?: boolean;
}

/** A fund's own alert. It closes with true once the back end has recorded that the saver has read it. */
@Component({
  selector: 'app-fond-popin',
  imports: [BypassSanitizeHtmlPipe, DialogModalComponent, FailureNoteComponent, SharedModule],
  template: `
    <glossim ns="shared,vuxo-core:m_alertes" [templateRef]="content" />
    <ng-template #content>
      <zuv-dialog [config]="{ htmlTitle: shown().title, title: data.libelle }">
        @if (shown().title && data.libelle) {
          <p>
            <b>{{ data.libelle }}</b>
          </p>
        }
        <div class="body" [innerHTML]="shown().body | sanitizeHtml"></div>
        <app-failure-note [text]="sending.failure() ? 'shared#fond_popin.echec' : ''" />
        <footer footer>
          <button type="button" class="btn btn-main" [attr.aria-busy]="sending.pending()" (click)="accept()">
            <trad key="shared#fond_popin.accepter" />
            @if (sending.pending()) {
              <i class="spin"></i>
            }
          </button>
          <button type="button" class="btn" (click)="ref.close(false)">
            <trad key="shared#fond_popin.refuser" />
          </button>
        </footer>
      </zuv-dialog>
    </ng-template>
  `,
  styles: '.body { display: grid; gap: 12px; margin-bottom: 12px; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FondPopinComponent {
  private readonly provider = inject(FondPopinProvider);
  protected readonly data = inject<FondPopinData>(DIALOG_DATA);
  protected readonly ref = inject<DialogRef<boolean>>(DialogRef);

  protected readonly sending = submission();
  /** First read inside `content`, when the templates are loaded. */
  protected readonly shown = computed(() => this.provider.transformAlerte(this.data.alerte));

  protected accept(): void {
    this.sending.send(
      () => this.provider.generateEvtAcquitementFonds(this.data.libelle, this.data.alerte),
      () => this.ref.close(true),
      () => this.data.evenUnrecorded && this.ref.close(true),
    );
  }
}
