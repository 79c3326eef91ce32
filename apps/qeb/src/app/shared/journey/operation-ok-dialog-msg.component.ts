import { DIALOG_DATA } from '@angular/cdk/dialog';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import type { ExtendedDialogModalConfig } from '../dialog/dialog-modal.config';
import { DialogModalComponent } from '../dialog/dialog-modal.component';
import { TradComponent } from '../glossim/trad.component';
import { RingsComponent } from '../ui/rings/rings.component';

/** The operation is recorded. The opener gives the buttons, and a title or message where it has one of its own. */
@Component({
  selector: 'app-operation-ok-dialog-msg',
  imports: [DialogModalComponent, RingsComponent, TradComponent],
  template: `
    <zuv-dialog [config]="config">
      <div class="state">
        <app-rings [count]="6" [grown]="true" />
        @if (!config.title) {
          <h1><trad key="ui.component.operation_ok.title" /></h1>
        }
        @if (!config.msg) {
          <p><trad key="ui.component.operation_ok.text" /></p>
        }
      </div>
    </zuv-dialog>
  `,
  styles: `
    .state {
      padding: 8px 0 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OperationOkDialogMsgComponent {
  protected readonly config = withMainButton(inject<ExtendedDialogModalConfig>(DIALOG_DATA));
}

/** A button that is alone is the main one, whatever its rank. */
function withMainButton(config: ExtendedDialogModalConfig): ExtendedDialogModalConfig {
  const { primaryBtn, secondaryBtn, tertiaryBtn, ...rest } = config;
  const [first, ...others] = [primaryBtn, secondaryBtn, tertiaryBtn].filter(button => !!button);
  return first && !others.length ? { ...rest, primaryBtn: { class: 'btn-wide', ...first } } : config;
}
