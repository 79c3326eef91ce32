import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { PROFIL_RISQUE_PROVIDER } from '../../core/survey/profil-risque.provider';
import { QUESTION_1, QUESTION_2, QUESTION_3, QUESTION_4 } from './questions';
import { QuestionsComponent, type Submit } from './questions.component';

// Asked of savers who have already held funds.

@Component({
  selector: 'app-question1',
  imports: [QuestionsComponent],
  template: `
    <app-questions [page]="page" [submit]="submit" />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Question1Component {
  private readonly survey = inject(PROFIL_RISQUE_PROVIDER);
  protected readonly page = QUESTION_1;
  protected readonly submit: Submit<string> = answers => this.survey.setQuestion1(answers);
}

@Component({
  selector: 'app-question2',
  imports: [QuestionsComponent],
  template: `
    <app-questions [page]="page" [submit]="submit" />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Question2Component {
  private readonly survey = inject(PROFIL_RISQUE_PROVIDER);
  protected readonly page = QUESTION_2;
  protected readonly submit: Submit<string> = answers => this.survey.setQuestion2(answers);
}

@Component({
  selector: 'app-question3',
  imports: [QuestionsComponent],
  template: `
    <app-questions [page]="page" [submit]="submit" />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Question3Component {
  private readonly survey = inject(PROFIL_RISQUE_PROVIDER);
  protected readonly page = QUESTION_3;
  protected readonly submit: Submit<string> = answers => this.survey.setQuestion3(answers);
}

@Component({
  selector: 'app-question4',
  imports: [QuestionsComponent],
  template: `
    <app-questions [page]="page" [submit]="submit" />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Question4Component {
  private readonly survey = inject(PROFIL_RISQUE_PROVIDER);
  protected readonly page = QUESTION_4;
  protected readonly submit: Submit<string> = answers => this.survey.setQuestion4(answers);
}
