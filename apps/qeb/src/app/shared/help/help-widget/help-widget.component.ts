import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { Tcc } from '@zuv/models';
import { environment } from '../../../../environments/environment';
import { APP_PROVIDER } from '../../../core/app/app.provider';
import { CONFIG_PROVIDER } from '../../../core/config/config.provider';
import { dialogOpener } from '../../dialog/dialog-opener';
import type { FaqDialogData } from '../../faq-dialog/faq-dialog.component';
import { SharedModule } from '../../shared.module';

/** The help beside a plan or a fund: `<app-help-widget faqType="K9RW_VV" colorHelp="c-per" />`. */
@Component({
  selector: 'app-help-widget',
  imports: [SharedModule],
  template: `
    <button
      type="button"
      [class]="'btn btn-icon ' + classHelp() + ' ' + colorHelp()"
      [attr.aria-label]="'ui.component.faq.help' | translate"
      (click)="help()"
    >
      <app-icon name="help_large" />
    </button>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HelpWidgetComponent {
  private readonly app = inject(APP_PROVIDER);
  private readonly config = inject(CONFIG_PROVIDER);
  private readonly dialog = dialogOpener();

  readonly faqType = input.required<string>();
  readonly classHelp = input('');
  readonly colorHelp = input('');

  private readonly ownFaq = this.config.configTCC === Tcc.WUZ && environment.wuzFaq;

  protected help(): void {
    if (this.ownFaq) this.app.navigateExternal(this.ownFaq);
    else this.openFaq(this.faqType());
  }

  private openFaq(topicActu: string): void {
    const data: FaqDialogData = { topicActu, redirection: false };
    this.dialog.open(
      () => import('../../faq-dialog/faq-dialog.component').then(m => m.FaqDialogComponent),
      data,
    );
  }
}
