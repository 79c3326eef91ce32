import { ChangeDetectionStrategy, Component, computed, inject, signal, viewChild } from '@angular/core';
import { rxResource, toSignal } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { Categorie, type Dette } from '@zuv/models';
import { type ChoixRachat, TypeParcoursRachat } from '../../core/rachat/rachat.model';
import { AlertesSliderComponent } from '../../shared/alertes/alertes-slider/alertes-slider.component';
import { TraficInfoComponent } from '../../shared/alertes/trafic-info/trafic-info.component';
import { dialogOpener } from '../../shared/dialog/dialog-opener';
import { AmountTextPipe } from '../../shared/forms/amount/amount-text.pipe';
import { FailureNoteComponent } from '../../shared/forms/failure-note.component';
import { submission } from '../../shared/forms/submission';
import { HelpTabsComponent } from '../../shared/help/help-tabs/help-tabs.component';
import { Journey } from '../../shared/journey/journey';
import { journeyPopin } from '../../shared/journey/journey-popin';
import { RetourSyntheseComponent } from '../../shared/journey/retour-synthese.component';
import { StepComponent } from '../../shared/journey/step.component';
import { SharedModule } from '../../shared/shared.module';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { MissingPartComponent } from '../../shared/ui/nothing/missing-part.component';
import { NothingComponent } from '../../shared/ui/nothing/nothing.component';
import { RACHAT_PROVIDER } from '../rachat.provider';
import { ChoixRachatComponent } from './choix-rachat.component';
import { ResumeEpargneComponent } from './resume-epargne.component';

/** Where every withdrawal begins: what the saver holds, and the two ways to take it out. */
@Component({
  selector: 'app-rachat-accueil',
  imports: [
    AlertesSliderComponent,
    AmountTextPipe,
    ChoixRachatComponent,
    FailureNoteComponent,
    HelpTabsComponent,
    LoadedDirective,
    MissingPartComponent,
    NothingComponent,
    ResumeEpargneComponent,
    RetourSyntheseComponent,
    RouterLink,
    SharedModule,
    StepComponent,
    TraficInfoComponent,
  ],
  templateUrl: './rachat-accueil.component.html',
  styles: `
    .cols {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      align-items: start;
      gap: var(--qeb-5) var(--qeb-gutter);
    }
    aside {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--qeb-3);
    }
    .cols > .wait {
      height: 280px;
    }
    .ask {
      margin-top: var(--qeb-4);
      font: var(--mat-sys-headline-small);
      outline: 0;
    }
    @media (min-width: 960px) {
      .ask + .cols {
        grid-template-columns: minmax(0, 1fr) 352px;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RachatAccueilComponent {
  protected readonly rachat = inject(RACHAT_PROVIDER);
  private readonly journey = inject(Journey);
  private readonly dialog = dialogOpener();
  private readonly form = viewChild<{ begin(): void }>('form');

  protected readonly dataReady = rxResource({ stream: () => this.rachat.load() });

  protected readonly situation = computed(() => {
    if (!this.dataReady.hasValue()) return 'unknown';
    if (this.rachat.totalAvoirs() <= 0) return 'empty';
    const individu = this.rachat.individu();
    if (individu?.oppositionIndividu && !individu.oppositionRachatAutorise) return 'opposition';
    return this.rachat.flagRachatAutorisee() ? 'open' : 'offline';
  });

  private readonly whenOpen = () => this.situation() === 'open' || undefined;
  protected readonly epargne = rxResource({
    params: this.whenOpen,
    stream: () => this.rachat.getResumeEpargne(),
  });
  protected readonly dettes = rxResource({
    params: this.whenOpen,
    stream: () => this.rachat.getDettesRachat(),
  });

  protected readonly alertesTop = toSignal(this.rachat.getAlerte(Categorie.RACHAT_ACCUEIL_SLIDER_TOP), {
    initialValue: [],
  });
  protected readonly alertesBottom = toSignal(this.rachat.getAlerte(Categorie.RACHAT_ACCUEIL_SLIDER_BOTTOM), {
    initialValue: [],
  });
  protected readonly alertesTrafic = toSignal(this.rachat.getAlerteTrafic(), { initialValue: [] });

  protected readonly beginRachatIndispo = signal(false);
  protected readonly starting = submission();

  constructor() {
    this.rachat.loadAlertes();
    journeyPopin(Categorie.RACHAT_ACCUEIL_POPIN);
  }

  /** A second press empties the form. */
  protected beginRachatIndisp(): void {
    this.beginRachatIndispo.set(true);
    this.form()?.begin();
  }

  protected startDispo(): void {
    this.starting.send(
      () => this.rachat.getPositionsEligiblesProg(),
      () => this.choixRachatAndNavigate(TypeParcoursRachat.DISPO),
    );
  }

  protected startIndispo(choix: ChoixRachat): void {
    this.choixRachatAndNavigate(TypeParcoursRachat.INDISPO, choix);
  }

  private choixRachatAndNavigate(typeParcours: TypeParcoursRachat, choix?: ChoixRachat): void {
    this.rachat.setParcours(typeParcours, choix);
    this.journey.next();
  }

  protected openDettes(dettes: Dette[]): void {
    this.dialog.open(
      () => import('../blocages/list-dettes.component').then(m => m.ListDettesComponent),
      dettes,
    );
  }
}
