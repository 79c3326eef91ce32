import { ChangeDetectionStrategy, Component, input, signal } from '@angular/core';
import { RouterLink } from '@angular/router';
import { QuestionsFrequentesComponent } from '../../questions-frequentes/questions-frequentes.component';
import { SharedModule } from '../../shared.module';

/** Frequent questions that the page's back bar opens: `action: '#help-modal'`. They load when they are first shown. */
@Component({
  selector: 'app-faq',
  imports: [QuestionsFrequentesComponent, RouterLink, SharedModule],
  template: `
    <div
      #panel
      id="help-modal"
      role="dialog"
      aria-labelledby="help-modal-title"
      popover
      tabindex="-1"
      (toggle)="wasShown.set(true); panel.focus()"
    >
      <header>
        <h2 id="help-modal-title"><trad key="ui.component.faq.help" /></h2>
        <button
          type="button"
          class="btn btn-icon"
          popovertarget="help-modal"
          popovertargetaction="hide"
          [attr.aria-label]="'ui.button.close' | translate"
        >
          <app-icon name="close" />
        </button>
      </header>
      @if (wasShown()) {
        <app-questions-frequentes [type]="type()" />
      }
      <footer>
        <a class="go" routerLink="/help" (click)="panel.hidePopover()">
          <trad key="ui.component.faq.voir_plus" />
          <app-icon class="i-s" name="arrow_long_next" />
        </a>
      </footer>
    </div>
  `,
  styleUrl: './faq.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FaqComponent {
  readonly type = input.required<string>();
  protected readonly wasShown = signal(false);
}
