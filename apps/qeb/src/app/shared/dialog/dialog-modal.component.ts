import { DIALOG_DATA, DialogRef } from '@angular/cdk/dialog';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { CloneurPermDirective } from '../directives/cloneur-perm.directive';
import { TradComponent } from '../glossim/trad.component';
import { TranslatePipe } from '../glossim/translate.pipe';
import { IconComponent } from '../ui/icon/icon.component';
import { BypassSanitizeHtmlPipe } from '../pipes/html.pipe';
import type { DialogButton, DialogModalConfig } from './dialog-modal.config';

/** The generic dialog, and the frame of feature dialogs: `<zuv-dialog>body</zuv-dialog>` reads their data. */
@Component({
  selector: 'zuv-dialog',
  imports: [BypassSanitizeHtmlPipe, CloneurPermDirective, IconComponent, TradComponent, TranslatePipe],
  templateUrl: './dialog-modal.component.html',
  styleUrl: './dialog-modal.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DialogModalComponent {
  protected readonly config: Partial<DialogModalConfig> = inject(DIALOG_DATA) ?? {};
  protected readonly ref = inject<DialogRef<false>>(DialogRef);

  protected readonly buttons = [
    { look: 'btn-main', record: this.config.primaryBtn },
    { look: '', record: this.config.secondaryBtn },
    { look: 'btn-text', record: this.config.tertiaryBtn },
  ].filter(button => button.record) as { look: string; record: DialogButton }[];

  /** The dialog is named by its title or else by what it says. */
  protected readonly nameId = this.ref.config.ariaLabelledBy;
  protected readonly hasTitle = !!(this.config.htmlTitle || this.config.title);

  protected readonly msg = typeof this.config.msg === 'string' ? { key: this.config.msg } : this.config.msg;

  protected press(button: DialogButton): void {
    button.do?.();
    this.ref.close();
  }
}
