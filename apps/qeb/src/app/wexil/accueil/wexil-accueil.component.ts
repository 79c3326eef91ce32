import { ChangeDetectionStrategy, Component, computed, ElementRef, inject, input } from '@angular/core';
import { rxResource, toObservable, toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { Categorie } from '@zuv/models';
import { switchMap, tap } from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { PROFIL_RISQUE_PROVIDER } from '../../core/survey/profil-risque.provider';
import { isEpargneRetraite } from '../../core/utils/plan-family';
import type { CarteWexil } from '../../core/wexil/wexil-journey.model';
import { codeDispositifOf, isPartlyOutside } from '../../core/wexil/wexil-rules';
import { AlertesSliderComponent } from '../../shared/alertes/alertes-slider/alertes-slider.component';
import { TraficInfoComponent } from '../../shared/alertes/trafic-info/trafic-info.component';
import { dialogOpener } from '../../shared/dialog/dialog-opener';
import { ExternalContentDirective } from '../../shared/directives/external-content.directive';
import { planLook } from '../../shared/dispositifs/plan-look';
import { Journey } from '../../shared/journey/journey';
import { journeyPopin } from '../../shared/journey/journey-popin';
import { RetourSyntheseComponent } from '../../shared/journey/retour-synthese.component';
import { StepComponent } from '../../shared/journey/step.component';
import { BypassSanitizeHtmlPipe } from '../../shared/pipes/html.pipe';
import { SharedModule } from '../../shared/shared.module';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { WEXIL_PROVIDER } from '../wexil.provider';

/** The plans that the service is offered for: the saver starts it for one, or opens what he has subscribed. */
@Component({
  selector: 'app-wexil-accueil',
  imports: [
    AlertesSliderComponent,
    BypassSanitizeHtmlPipe,
    ExternalContentDirective,
    LoadedDirective,
    RetourSyntheseComponent,
    SharedModule,
    StepComponent,
    TraficInfoComponent,
  ],
  templateUrl: './wexil-accueil.component.html',
  styles: `
    video {
      width: 100%;
      border-radius: var(--qeb-radius-l);
    }
    b {
      font: var(--mat-sys-title-small);
    }
    .badge {
      justify-self: start;
      margin-top: var(--qeb-1);
    }
    app-alertes-slider {
      margin-top: var(--qeb-4);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WexilAccueilComponent {
  protected readonly wexil = inject(WEXIL_PROVIDER);
  private readonly app = inject(APP_PROVIDER);
  private readonly journey = inject(Journey);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef);
  private readonly dialog = dialogOpener();
  private readonly isBack = isBackFromLaterPage();

  /** From the address: the plan whose page leads here. */
  readonly code = input<string>();

  protected readonly planLook = planLook;
  protected readonly isPartlyOutside = isPartlyOutside;
  protected readonly video = this.wexil.video;
  protected readonly carouselOptions = {
    slidesPerView: 'auto',
    spaceBetween: 40,
    centeredSlides: true,
  } as const;

  protected readonly cartes = rxResource({
    stream: () => this.wexil.loadRequiredServices().pipe(tap(cartes => this.preselect(cartes))),
  });
  /** The plans are loaded, there is one, and the saver may have the service. */
  private readonly isOffered = computed(
    () => this.cartes.hasValue() && this.cartes.value().length > 0 && !this.wexil.isUsPerson(),
  );
  protected readonly tarifs = rxResource({
    params: () => this.isOffered() || undefined,
    stream: () => this.wexil.getTarifsWexil(),
  });
  protected readonly carteChoisi = computed(() =>
    this.isOffered() ? this.wexil.getCarteChoisi() : undefined,
  );

  protected readonly sliderTopAlertes = toSignal(
    this.wexil.getCommunications(Categorie.ROBOT_ACCUEIL_SLIDER_TOP),
    { initialValue: [] },
  );
  protected readonly alertes = toSignal(this.wexil.getWexilAlertes(Categorie.ROBOT_ACCUEIL_ALERTE), {
    initialValue: [],
  });
  /** Those that name the chosen plan, or none. */
  protected readonly messages = toSignal(
    toObservable(this.carteChoisi).pipe(
      switchMap(carte =>
        this.wexil.getCommunications(Categorie.WEXIL_CENTRE, alerte => {
          const about = codeDispositifOf(alerte);
          return (
            !about || !!carte?.listeDispositifsDto.some(({ codeDispositif }) => codeDispositif === about)
          );
        }),
      ),
    ),
  );

  protected readonly question = computed(() => {
    const carte = this.carteChoisi();
    if (this.cartes.hasValue() && this.wexil.isUsPerson()) return 'wexil#accueil.us_titre';
    return carte?.alerteDerive || carte?.alerteDeriveProfil
      ? 'wexil#accueil.derive'
      : 'wexil#accueil.question';
  });
  protected readonly label = computed(() => {
    if (!this.isOffered()) return null;
    return this.carteChoisi()?.statutProjet ? 'wexil#accueil.consulter' : 'wexil#accueil.commencer';
  });
  /** What keeps the saver from starting. */
  protected readonly notices = computed(() => {
    const blocage = this.wexil.getBlocageIndividu();
    return [
      this.carteChoisi()?.blocagesWexil && 'wexil#accueil.blocage_plan',
      blocage && `wexil#ui.page.wexil.accueil.blocage_${blocage}`,
      !this.wexil.flagInternetWexil() && 'wexil#accueil.hors_ligne',
    ].filter(notice => typeof notice === 'string');
  });
  protected readonly blocked = computed(() => {
    const carte = this.carteChoisi();
    if (carte?.statutProjet) return null;
    if (this.notices().length) return 'wexil#accueil.bloque';
    return carte ? null : 'wexil#accueil.choisissez';
  });

  constructor() {
    // A questionnaire answered before, elsewhere, is no part of this journey.
    inject(PROFIL_RISQUE_PROVIDER).setProgression(0);
    journeyPopin(Categorie.ROBOT_ACCUEIL_POPIN, {
      alertes$: this.wexil.getWexilAlertes(Categorie.ROBOT_ACCUEIL_POPIN),
    });
  }

  protected confirm(): void {
    const { statutProjet, codeDispositifMetier: code } = this.carteChoisi()!;
    if (statutProjet) return this.journey.go('consultation', { code });
    this.wexil.setFormsData({ context: undefined, urlRetourInfo: undefined });
    this.journey.next();
  }

  protected help({ typeDispositif }: CarteWexil): void {
    const data = isEpargneRetraite(typeDispositif) ? 'er' : 'es';
    this.dialog.open(
      () => import('./wexil-aide-dialog.component').then(m => m.WexilAideDialogComponent),
      data,
    );
  }

  protected tagVideo(): void {
    const elem = this.host.nativeElement;
    this.app.tag.click({
      elem,
      name: 'lancement_video',
      chapter1: 'robo-advisor',
      level2: '2',
      type: 'action',
    });
  }

  private preselect(cartes: readonly CarteWexil[]): void {
    const carte =
      cartes.length === 1 ? cartes[0] : cartes.find(one => one.codeDispositifMetier === this.code());
    if (carte && !(this.isBack && this.wexil.getCarteChoisi())) {
      this.wexil.setCarte(carte.codeDispositifMetier);
    }
  }
}

/**
 * The browser's back has led here from a later page of the service, with the address that the saver once came by. A
 * link in an alert is a "popstate" too.
 */
function isBackFromLaterPage(): boolean {
  const { trigger, previousNavigation } = inject(Router).currentNavigation() ?? {};
  return trigger === 'popstate' && String(previousNavigation?.finalUrl).startsWith('/wexil');
}
