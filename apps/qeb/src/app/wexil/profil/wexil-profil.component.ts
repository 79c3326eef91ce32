import { ChangeDetectionStrategy, Component, computed, ElementRef, inject } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { QUESTIONNAIRES_A_DAY } from '@zuv/models';
import { tap } from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { PROFIL_RISQUE_PROVIDER } from '../../core/survey/profil-risque.provider';
import { correspondanceProfil, FINISHED, profilText } from '../../core/survey/survey.model';
import type { ProfilWexil } from '../../core/wexil/wexil-journey.model';
import { dialogOpener } from '../../shared/dialog/dialog-opener';
import { CartesChoixComponent } from '../../shared/forms/carte-choix/cartes-choix.component';
import { Journey } from '../../shared/journey/journey';
import { StepComponent } from '../../shared/journey/step.component';
import { QuestionnaireButtonComponent } from '../../shared/questionnaire/questionnaire-button.component';
import { SharedModule } from '../../shared/shared.module';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { openStep } from '../wexil-screen';
import { WEXIL_PROVIDER } from '../wexil.provider';

/** The risk to take: the saver's own profile or a safer one. Without a valid one he answers the questionnaire first. */
@Component({
  selector: 'app-wexil-profil',
  imports: [CartesChoixComponent, LoadedDirective, QuestionnaireButtonComponent, SharedModule, StepComponent],
  templateUrl: './wexil-profil.component.html',
  styles: '.choices { grid-template-columns: repeat(auto-fill, minmax(min(14rem, 100%), 1fr)); }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WexilProfilComponent {
  protected readonly wexil = inject(WEXIL_PROVIDER);
  private readonly journey = inject(Journey);
  private readonly app = inject(APP_PROVIDER);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef);
  private readonly dialog = dialogOpener();

  private readonly hasJustAnswered = inject(PROFIL_RISQUE_PROVIDER).state().progression === FINISHED;
  protected readonly screen = openStep({
    projet: 1,
    echeance: 1,
    profil: this.hasJustAnswered ? 1 : 0,
  });

  protected readonly profilText = profilText;
  protected readonly pictures = correspondanceProfil;
  protected readonly load = rxResource({
    stream: () => this.wexil.loadProfil().pipe(tap(() => this.forgetUnfounded())),
  });

  protected readonly questionnaire = computed(() => this.wexil.individu()?.individuProfilDto);
  /** His own profile, while its questionnaire is valid. */
  protected readonly own = computed(() => {
    const isValid = this.wexil.individu()?.statutPcoMif === 'INTEG' && !this.wexil.isProfilEditable();
    return isValid
      ? this.wexil.getProfilWexil().find(({ nom }) => nom === this.questionnaire()?.codeQuestionnaire)
      : undefined;
  });
  /** Until she goes on, only a profile that she has pressed is her choice: a new questionnaire may give another one. */
  protected readonly chosen = computed(
    () => this.wexil.getProfilChoisi() ?? this.subscribed() ?? this.own()?.nom,
  );
  protected readonly isSafest = ({ nom }: ProfilWexil) => nom === this.wexil.getProfilWexil()[0]?.nom;
  protected readonly mayAnswer = computed(
    () => (this.wexil.individu()?.nbPcoMifDateDuJour ?? 0) < QUESTIONNAIRES_A_DAY,
  );

  constructor() {
    // The bar no longer counts a questionnaire that was given up.
    this.wexil.setFormsData({ wexilModifyProfil: false });
  }

  protected choose({ nom, selectionDisabled }: ProfilWexil): void {
    if (!selectionDisabled) return this.wexil.setProfil(nom);
    const msg = this.mayAnswer() ? 'wexil#profil.ferme_texte' : 'wexil#profil.ferme_demain';
    this.dialog.modal({ title: 'wexil#profil.ferme_titre', msg });
  }

  protected confirm(): void {
    this.wexil.setProfil(this.chosen()!);
    this.journey.next();
  }

  protected openQuestionnaire(): void {
    const elem = this.host.nativeElement;
    this.app.tag.click({
      elem,
      name: 'remplir_le_questionnaire',
      chapter1: 'robo-advisor',
      level2: '2',
      type: 'action',
    });
    this.wexil.setFormsData({
      wexilModifyProfil: !!this.own(),
      progressionWexil: { profil: 1, projet: 1, echeance: 1 },
    });
    this.journey.go('profil/risque/date-naissance');
  }

  /** Without a valid questionnaire no profile stays chosen, so that no later step opens. */
  private forgetUnfounded(): void {
    if (!this.own()) this.wexil.setFormsData({ choixWexilProfilForm: undefined });
  }

  /** Who changes her project keeps the profile that the plan has, also a safer one than her own. */
  private subscribed(): string | undefined {
    if (this.hasJustAnswered) return undefined;
    const { profilProjet } = this.screen.carte;
    return this.wexil
      .getProfilWexil()
      .find(({ nom, selectionDisabled }) => nom === profilProjet && !selectionDisabled)?.nom;
  }
}
