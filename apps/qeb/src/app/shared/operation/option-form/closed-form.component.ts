import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import type { ClosedForm } from '../../../core/operation/option-forms/form-state';
import { TradComponent } from '../../glossim/trad.component';
import { NothingComponent } from '../../ui/nothing/nothing.component';

/** Stands in place of a form that can't be answered, and leads home or to the history. */
@Component({
  selector: 'app-closed-form',
  imports: [NothingComponent, RouterLink, TradComponent],
  template: `
    <app-nothing
      kind="empty"
      [title]="'shared#option_form.' + why() + '.title'"
      [text]="'shared#option_form.' + why() + '.text'"
    >
      @if (why() === 'unknown') {
        <a class="btn" routerLink="/dashboard"><trad key="ui.button.back_dashboard" /></a>
      } @else {
        <a class="btn" routerLink="/journal"><trad key="shared#option_form.history" /></a>
      }
    </app-nothing>
  `,
  styles: ':host { display: block; }',
  host: { class: 'card' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ClosedFormComponent {
  readonly why = input.required<ClosedForm>();
}
