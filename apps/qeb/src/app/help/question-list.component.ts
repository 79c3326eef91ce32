import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import type { ArticleReference } from '@zuv/models';
import { IconComponent } from '../shared/ui/icon/icon.component';

/** Questions, one a row. */
@Component({
  selector: 'app-question-list',
  imports: [IconComponent],
  template: `
    @for (question of questions(); track question.id) {
      <button type="button" (click)="choose.emit(question)">
        <span>{{ question.name }}</span>
        <app-icon class="i-s" name="chevron_next" />
      </button>
    }
  `,
  styles: ':host { display: block; } button { min-height: 56px; }',
  host: { class: 'rows' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuestionListComponent {
  readonly questions = input.required<readonly ArticleReference[]>();
  readonly choose = output<ArticleReference>();
}
