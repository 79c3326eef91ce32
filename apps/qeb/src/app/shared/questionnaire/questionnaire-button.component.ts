import { ChangeDetectionStrategy, Component, DestroyRef, inject, input, output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { of, switchMap } from 'rxjs';
import { PROFIL_RISQUE_PROVIDER } from '../../core/survey/profil-risque.provider';
import { dialogOpener } from '../dialog/dialog-opener';
import { FailureNoteComponent } from '../forms/failure-note.component';
import { submission } from '../forms/submission';
import { SharedModule } from '../shared.module';

/** Asks for the saver's consent, records his answer, and loads a blank questionnaire. The host then opens it. */
@Component({
  selector: 'app-questionnaire-button',
  imports: [FailureNoteComponent, SharedModule],
  template: `
    @if (isAllowed()) {
      <div class="acts">
        <button
          #perm="cloneurPerm"
          type="button"
          class="btn"
          [class.btn-main]="main()"
          [appCloneurPerm]="['individuProfilRisque.valider']"
          [disabled]="perm.unAuthorized()"
          [attr.aria-busy]="starting.pending()"
          (click)="beginQuest()"
        >
          <trad [key]="isFirst() ? 'profil-epargnant#commencer' : 'profil-epargnant#refaire'" />
          @if (starting.pending()) {
            <i class="spin"></i>
          } @else {
            <app-icon name="arrow_simple_next" class="i-s" />
          }
        </button>
      </div>
    } @else {
      <p class="note">
        <app-icon name="info" />
        <trad key="profil-epargnant#limite_atteinte" />
      </p>
    }
    <app-failure-note [text]="starting.failure() ? 'profil-epargnant#echec_debut' : ''" />
  `,
  styles: ':host { display: grid; gap: var(--qeb-3); }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuestionnaireButtonComponent {
  private readonly survey = inject(PROFIL_RISQUE_PROVIDER);
  private readonly dialog = dialogOpener();
  private readonly destroyed = inject(DestroyRef);

  /** False once the saver has answered as often as he may today. */
  readonly isAllowed = input.required<boolean>();
  /** He has no profile yet. */
  readonly isFirst = input.required<boolean>();
  /** It is the page's main button. */
  readonly main = input(true);
  /** Of the plan that the profile is asked for. */
  readonly typeDispositif = input<string>();
  readonly started = output();

  protected readonly starting = submission();

  protected beginQuest(): void {
    if (this.starting.pending()) return;
    const typeDispositif = this.typeDispositif();
    this.dialog
      .open<{ consent: boolean } | false>(
        () => import('./profil-risque-dialog.component').then(m => m.ProfilRisqueDialogComponent),
        typeDispositif ? { typeDispositif } : null,
      )
      .closed.pipe(takeUntilDestroyed(this.destroyed))
      .subscribe(answer => answer && this.record(answer.consent));
  }

  private record(consent: boolean): void {
    this.starting.send(
      () =>
        this.survey
          .setIndividuconsentement(consent)
          .pipe(switchMap(() => (consent ? this.survey.initSurvey() : of(null)))),
      () => consent && this.started.emit(),
    );
  }
}
