import { DIALOG_DATA, DialogRef } from '@angular/cdk/dialog';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Router, RouterLink } from '@angular/router';
import { DialogModalComponent } from '../dialog/dialog-modal.component';
import { DialogModalConfig } from '../dialog/dialog-modal.config';
import { hasRoute } from '../frame/navbar/routes';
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
    <zuv-dialog>
      <app-questions-frequentes [type]="topic" />
      @if (hasHelp) {
        <a class="go" routerLink="/help" (click)="ref.close()">
          <trad key="ui.component.faq.voir_plus" />
          <app-icon class="i-s" name="arrow_long_next" />
        </a>
      }
    </zuv-dialog>
  `,
  styles: `
    .go {
      margin-top: 16px;
    }
  `,
  viewProviders: [{ provide: DIALOG_DATA, useFactory: frame }],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FaqDialogComponent {
  protected readonly topic = inject<FaqDialogData>(DIALOG_DATA, { skipSelf: true }).topicActu;
  protected readonly ref = inject(DialogRef);
  protected readonly hasHelp = hasRoute(inject(Router).config, '/help');
}

function frame(): DialogModalConfig {
  const { redirection } = inject<FaqDialogData>(DIALOG_DATA, { skipSelf: true });
  return new DialogModalConfig({
    title: redirection ? 'ui.component.faq.redirect-warning' : 'ui.component.faq.help',
  });
}
