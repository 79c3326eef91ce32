import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { rxResource, toSignal } from '@angular/core/rxjs-interop';
import { type Periodicite, PERIODICITES } from '@zuv/models';
import { removeDuplicates } from '@zuv/utils';
import { catchError, of } from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import type { FrequenceVersement } from '../../core/versement-rachat/versement.model';
import { VERSEMENT_PROVIDER } from '../../core/versement-rachat/versement.provider';
import { dialogOpener } from '../../shared/dialog/dialog-opener';
import { CartesChoixComponent } from '../../shared/forms/carte-choix/cartes-choix.component';
import { Journey } from '../../shared/journey/journey';
import { StepComponent } from '../../shared/journey/step.component';
import { SharedModule } from '../../shared/shared.module';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { companyObstacles } from '../obstacles';
import { ObstaclesComponent } from '../obstacles.component';

const CARDS = [
  { frequence: 'unique', flag: 'flagVVEInternet', image: 'right_once_grey.svg' },
  { frequence: 'programme', flag: 'flagVVPInternet', image: 'right_hourglass_grey.svg' },
] as const;

/** Once or on a schedule, and into the plans of which employer. */
@Component({
  selector: 'app-frequence-versement',
  imports: [CartesChoixComponent, LoadedDirective, ObstaclesComponent, SharedModule, StepComponent],
  templateUrl: './frequence-versement.component.html',
  styles: '.field { max-width: 22rem; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FrequenceVersementComponent {
  private readonly app = inject(APP_PROVIDER);
  private readonly versement = inject(VERSEMENT_PROVIDER);
  private readonly journey = inject(Journey);
  private readonly dialog = dialogOpener();
  private readonly obstaclesOf = companyObstacles();
  protected readonly isMono83 = toSignal(this.app.isMono83());
  private readonly goal = this.versement.choixOperation!;

  /** His schedules; null when they can't be read. */
  protected readonly vvp = rxResource({
    stream: () => this.versement.loadVersementsVolontairesProgrammes().pipe(catchError(() => of(null))),
  });
  protected readonly periodicites = PERIODICITES;

  protected readonly listEnt = computed(() =>
    removeDuplicates(this.versement.getDispositifs(this.goal), 'idEntreprise'),
  );
  /** What is stored counts until he has chosen here: it follows him only when he goes on. */
  protected readonly idEntreprise = linkedSignal<string[], string>({
    source: () => this.listEnt().map(({ idEntreprise }) => idEntreprise),
    computation: (ids, chosen) =>
      [chosen?.value, this.versement.idEntrepriseChoisie].find(id => id && ids.includes(id)) ??
      ids[0] ??
      this.versement.idEntreprise,
  });
  protected readonly obstacles = computed(() => this.obstaclesOf(this.idEntreprise(), this.plansFor()));
  protected readonly cards = computed(() => {
    const company = this.versement.getEntrepriseById(this.idEntreprise());
    return this.obstacles().length
      ? []
      : CARDS.filter(({ frequence, flag }) => company?.[flag] && this.plansFor(frequence).length);
  });

  protected readonly frequenceChoix = signal(this.versement.frequenceVersement);
  protected readonly periodicite = signal<Periodicite>(this.versement.periodicite ?? 'Mensuelle');
  protected readonly reason = computed(() => !this.frequenceChoix() && 'versement#frequence.choisissez');

  protected changeEnt(idEntreprise: string): void {
    this.idEntreprise.set(idEntreprise);
    this.frequenceChoix.set(undefined);
  }

  protected choixFrequence(frequence: FrequenceVersement): void {
    const choose = () => {
      // Also the same rhythm chosen again: the plans and their amounts are asked for anew.
      this.versement.addDisposChoice([]);
      this.frequenceChoix.set(frequence);
    };
    if (frequence === 'unique' || !this.vvp.value()?.length || this.isMono83()) return choose();
    const text = (name: string) => `versement#ui.page.versement.type_versment_programme.confirmation.${name}`;
    const seeSchedules = () => this.app.navigate(['/profil/operations'], { type: 'versement' });
    this.dialog.modal({
      title: text('titre'),
      msg: text('msg'),
      primaryBtn: { label: text('creer_nouveau'), do: choose },
      secondaryBtn: { label: text('consulter_programme'), do: seeSchedules },
    });
  }

  protected nextStep(): void {
    const frequence = this.frequenceChoix()!;
    this.versement.addFrequence(
      this.idEntreprise(),
      frequence,
      frequence === 'programme' ? this.periodicite() : undefined,
    );
    this.journey.next();
  }

  private plansFor(frequence?: FrequenceVersement) {
    return this.versement
      .getDispositifs(this.goal, frequence)
      .filter(plan => plan.idEntreprise === this.idEntreprise());
  }
}
