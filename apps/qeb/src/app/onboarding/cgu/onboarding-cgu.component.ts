/*
 * Loads the text of the terms and shows it above a form with a consent box. Submitting hands the
 * consent component to `saveCgu`, which goes no further until it validates, then saves through
 * `sending`. That object also feeds the button's pending state and the failure note. Once the save
 * has succeeded, the password step opens with the context that fits the saver's password.
 */
import { ChangeDetectionStrategy, Component, type ElementRef, inject, viewChild } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { ContexteMotDePasse } from '@zuv/models';
import { defaultIfEmpty, map } from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { FailureNoteComponent } from '../../shared/forms/failure-note.component';
import { submission } from '../../shared/forms/submission';
import { SubmitButtonComponent } from '../../shared/forms/submit-button.component';
import { TradComponent } from '../../shared/glossim/trad.component';
import { ConsentComponent } from '../../shared/journey/consent.component';
import { BypassSanitizeHtmlPipe } from '../../shared/pipes/html.pipe';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { QuestionComponent } from '../frame/question.component';
import { OnboardingRoutes } from '../onboarding-routes';
import { ONBOARDING_PROVIDER } from '../onboarding.provider';

/** The terms of use. Nobody accepts them without their text. */
@Component({
  selector: 'app-onboarding-cgu',
  imports: [
    BypassSanitizeHtmlPipe,
    ConsentComponent,
    FailureNoteComponent,
    LoadedDirective,
    QuestionComponent,
    SubmitButtonComponent,
    TradComponent,
  ],
  template: `
    <app-onboarding-question icon="file-alt" question="onboarding#cgu.question" lead="onboarding#cgu.lead">
      <ng-container *appLoaded="generatedContent; let terms; height: 480">
        <div class="terms" [innerHTML]="terms | sanitizeHtml"></div>
        <form #form novalidate (submit)="$event.preventDefault(); saveCgu(acceptCgu)">
          <app-consent #acceptCgu><trad key="onboarding#cgu.accept" /></app-consent>
          <app-failure-note [text]="sending.failure() ? 'onboarding#cgu.failed' : ''" />
          <app-submit-button [pending]="sending.pending()" />
        </form>
      </ng-container>
    </app-onboarding-question>
  `,
  styleUrl: './onboarding-cgu.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OnboardingCguComponent {
  private readonly app = inject(APP_PROVIDER);
  private readonly onboarding = inject(ONBOARDING_PROVIDER);
  /**
   * Undefined until the form is rendered, which happens inside the `appLoaded` block, hence the
   * optional call on it.
   */
  private readonly form = viewChild<ElementRef<HTMLFormElement>>('form');

  /** An empty text counts as one that could not be loaded. */
  protected readonly generatedContent = rxResource({
    // Two cases end as undefined: a source that completes without emitting, which `defaultIfEmpty`
    // turns into an empty string, and a text of blanks, which `trim` empties.
    stream: () =>
      this.app.loadExternalContent('cgu').pipe(
        defaultIfEmpty(''),
        map(terms => terms?.trim() || undefined),
      ),
  });
  protected readonly sending = submission();

  protected saveCgu(acceptCgu: ConsentComponent): void {
    // Without consent nothing is sent, and the focus goes to the first input of the form so that
    // the saver lands where he has to act.
    if (!acceptCgu.validate()) {
      this.form()?.nativeElement.querySelector('input')?.focus();
      return;
    }
    this.sending.send(
      () => this.onboarding.saveCgu(),
      () => {
        const { A_SECURISER, PROVISOIRE } = ContexteMotDePasse;
        // Chosen only after the save has succeeded: a password not yet secured gives
        // `A_SECURISER`, the other case `PROVISOIRE`.
        const contexte = this.onboarding.hasNotSecuredPassword() ? A_SECURISER : PROVISOIRE;
        this.onboarding.open(OnboardingRoutes.PASSWORD, { contexte });
      },
    );
  }
}
