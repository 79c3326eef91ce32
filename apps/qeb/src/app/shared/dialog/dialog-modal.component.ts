import { DIALOG_DATA, DialogRef } from '@angular/cdk/dialog';
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { CloneurPermDirective } from '../directives/cloneur-perm.directive';
import { TradComponent } from '../glossim/trad.component';
import { TranslatePipe } from '../glossim/translate.pipe';
import { IconComponent } from '../ui/icon/icon.component';
import { BypassSanitizeHtmlPipe } from '../pipes/html.pipe';
import { type DialogButton, DialogModalConfig } from './dialog-modal.config';

/**
 * The generic dialog, and the frame of feature dialogs:
 *
 *     <zuv-dialog [config]="{ title: 'profil#…' }">body</zuv-dialog>
 */
@Component({
  selector: 'zuv-dialog',
  imports: [BypassSanitizeHtmlPipe, CloneurPermDirective, IconComponent, TradComponent, TranslatePipe],
  templateUrl: './dialog-modal.component.html',
  styleUrl: './dialog-modal.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DialogModalComponent {
  private readonly data: Partial<DialogModalConfig> = inject(DIALOG_DATA) ?? {};
  protected readonly ref = inject<DialogRef<false>>(DialogRef);

  /** Title, cross and buttons. Without it, the data that the dialog was opened with says them. */
  readonly config = input<Partial<DialogModalConfig>>();

  protected readonly shown = computed(() =>
    this.config() ? new DialogModalConfig(this.config()) : this.data,
  );
  protected readonly buttons = computed(() => {
    const { primaryBtn, secondaryBtn, tertiaryBtn } = this.shown();
    return [
      { look: 'btn-main', record: primaryBtn },
      { look: '', record: secondaryBtn },
      { look: 'btn-text', record: tertiaryBtn },
    ].filter(button => button.record) as { look: string; record: DialogButton }[];
  });
  protected readonly msg = computed(() => {
    const { msg } = this.shown();
    return typeof msg === 'string' ? { key: msg } : msg;
  });

  /** The dialog is named by its title or else by what it says. */
  protected readonly nameId = this.ref.config.ariaLabelledBy;

  protected press(button: DialogButton): void {
    button.do?.();
    this.ref.close();
  }
}
