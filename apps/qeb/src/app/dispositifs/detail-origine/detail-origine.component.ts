import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { APP_PROVIDER } from '../../core/app/app.provider';
import {
  calculMtPmvAllOrigine,
  calculPourcentageSupportFinal,
  extractCompartiment,
  extractOrigineFromDispositif,
  filtreOriginesVide,
  mergeVVFandVVNDF,
} from '../../core/dispositifs/origines';
import { DISPOSITIFS_PROVIDER } from '../../core/dispositifs/dispositifs.provider';
import { planTheme } from '../../core/utils/plan-theme';
import { CarouselComponent } from '../../shared/ui/carousel/carousel.component';
import { NothingComponent } from '../../shared/ui/nothing/nothing.component';
import { SharedModule } from '../../shared/shared.module';
import { SupportListComponent } from '../../shared/fonds/support-list/support-list.component';
import { CompartimentCarteComponent } from '../compartiment-carte/compartiment-carte.component';
import { OrigineCarteComponent } from '../origine-carte/origine-carte.component';
import { PlanHeadComponent } from '../plan-head/plan-head.component';

/** Where the money of a plan comes from, or what its compartments hold; below it the funds of the card in view. */
@Component({
  selector: 'app-detail-origine',
  imports: [
    CarouselComponent,
    CompartimentCarteComponent,
    NothingComponent,
    OrigineCarteComponent,
    PlanHeadComponent,
    SharedModule,
    SupportListComponent,
  ],
  templateUrl: './detail-origine.component.html',
  styleUrl: './detail-origine.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DetailOrigineComponent {
  private readonly dispositifs = inject(DISPOSITIFS_PROVIDER);

  protected readonly codeDispositifMetier = inject(ActivatedRoute).parent?.snapshot.params['id'] as string;
  protected readonly carte = toSignal(this.dispositifs.getCarteDispositif(this.codeDispositifMetier));

  protected readonly theme = computed(() => planTheme(this.carte()?.codeRegroupement)?.theme);

  private readonly isPer = computed(() =>
    this.carte()?.listeDispositifsDto.some(({ dispositifArt83 }) => dispositifArt83),
  );
  private readonly displayPMV = toSignal(this.dispositifs.getPMV());
  protected readonly displayPmv = computed(() => !!this.displayPMV() && !this.isPer());

  /** The cards of a plan whose money is told apart by origin … */
  protected readonly origines = computed(() => {
    const carte = this.carte();
    if (!carte?.flagDeployePacte) return [];
    const origines = extractOrigineFromDispositif(carte.listeDispositifsDto, !!this.isPer());
    return filtreOriginesVide(
      calculPourcentageSupportFinal(mergeVVFandVVNDF(calculMtPmvAllOrigine(origines))),
    );
  });
  /** … and of any other. */
  protected readonly compartiments = computed(() => {
    const carte = this.carte();
    if (!carte || carte.flagDeployePacte) return [];
    return filtreOriginesVide(calculPourcentageSupportFinal(extractCompartiment(carte.listeDispositifsDto)));
  });

  protected readonly activeIndex = signal(0);
  protected readonly fonds = computed(
    () =>
      (this.origines()[this.activeIndex()] ?? this.compartiments()[this.activeIndex()])
        ?.positionsSalarieFondsDto,
  );

  constructor() {
    inject(APP_PROVIDER).setTc_vars({ name: 'consultation_compartiment', chapter1: '', level2: 1 });
  }
}
