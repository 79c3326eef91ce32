import { DIALOG_DATA, DialogRef } from '@angular/cdk/dialog';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { RouterLink } from '@angular/router';
import { DialogModalComponent } from '../dialog/dialog-modal.component';
import { QuestionsFrequentesComponent } from '../questions-frequentes/questions-frequentes.component';
import { SharedModule } from '../shared.module';

export interface FaqDialogData {
  topicActu: string;
  /** The saver is about to leave the page. */
  redirection: boolean;
}

/** Frequent questions over a page. */
@Component({
  selector: 'app-faq-dialog',
  imports: [DialogModalComponent, QuestionsFrequentesComponent, RouterLink, SharedModule],
  template: `
    <zuv-dialog
      [config]="{ title: data.redirection ? 'ui.component.faq.redirect-warning' : 'ui.component.faq.help' }"
    >
      <app-questions-frequentes [type]="data.topicActu" />
      <a class="go" routerLink="/help" (click)="ref.close()">
        <trad key="ui.component.faq.voir_plus" />
        <app-icon class="i-s" name="arrow_long_next" />
      </a>
    </zuv-dialog>
  `,
  styles: `
    .go {
      margin-top: 16px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FaqDialogComponent {
  protected readonly data = inject<FaqDialogData>(DIALOG_DATA);
  protected readonly ref = inject(DialogRef);
}
