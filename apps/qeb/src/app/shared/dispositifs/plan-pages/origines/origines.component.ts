/*
 * Lays out a plan's origins as a carousel of cards and lists the funds of the active one below.
 * The host supplies the slides and a template for their cards, and this component renders that
 * template for each slide. The active index, shared with the carousel, picks the slide whose funds
 * are listed. Whether gains are shown is worked out here for both the list and the cards.
 */
import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  contentChild,
  inject,
  input,
  signal,
  TemplateRef,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { PositionFonds } from '@zuv/models';
import { APP_PROVIDER } from '../../../../core/app/app.provider';
import type { CarteDispositif } from '../../../../core/dispositifs/cartes';
import { DISPOSITIFS_PROVIDER } from '../../../../core/dispositifs/dispositifs.provider';
import { planTheme } from '../../../../core/utils/plan-theme';
import { SupportListComponent } from '../../../fonds/support-list/support-list.component';
import { SharedModule } from '../../../shared.module';
import { CarouselComponent } from '../../../ui/carousel/carousel.component';
import { NothingComponent } from '../../../ui/nothing/nothing.component';
import { PlanPageHeadComponent } from '../plan-page-head.component';
import { PLAN_PAGES } from '../plan-pages';

/**
 * The page of a plan's origins or compartments: a card for each, and below them the funds of the one in view.
 *
 *     <app-origines [carte]="carte" [slides]="origines()"><ng-template let-origine>its card</ng-template></app-origines>
 */
@Component({
  selector: 'app-origines',
  imports: [
    CarouselComponent,
    NgTemplateOutlet,
    NothingComponent,
    PlanPageHeadComponent,
    SharedModule,
    SupportListComponent,
  ],
  template: `
    @let code = carte().codeDispositifMetier;
    <app-plan-head [title]="carte().libelleCarte" [backLink]="pages.root + '/' + code" />
    <div class="page detail">
      @if (slides().length) {
        <app-carousel selectable [slides]="slides()" [(activeIndex)]="activeIndex">
          <ng-template let-slide>
            <ng-container *ngTemplateOutlet="card(); context: { $implicit: slide }" />
          </ng-template>
        </app-carousel>
      } @else {
        <app-nothing class="card" kind="empty" />
      }

      @if (slides()[activeIndex()]; as slide) {
        <section class="card">
          <h2>
            <trad [key]="'ui.page.component.' + (carte().flagDeployePacte ? 'origine' : 'compartiment')" />
          </h2>
          <app-support-list
            [supportList]="slide.positionsSalarieFondsDto"
            [displayPmv]="displayPmv()"
            [showDetailParCompart]="false"
            [codeDispositifMetier]="code"
            [theme]="theme()"
          />
        </section>
      }
    </div>
  `,
  styleUrl: './origines.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OriginesComponent {
  protected readonly pages = inject(PLAN_PAGES);
  /**
   * The host's template, given the whole slide as its implicit value. It is required: reading it
   * throws if the host has put no template inside the element.
   */
  protected readonly card = contentChild.required(TemplateRef);

  readonly carte = input.required<CarteDispositif>();
  /**
   * The funds are all that this component needs from a slide. Anything else in it is between the
   * host and its template. An empty list shows the notice that there is nothing, and no section of
   * funds.
   */
  readonly slides = input.required<readonly { positionsSalarieFondsDto: PositionFonds[] }[]>();

  /**
   * Bound both ways: the carousel writes it as the cards move, and the funds below follow. If it
   * points past the last slide, there is no slide to read and the section of funds is left out.
   */
  protected readonly activeIndex = signal(0);
  /**
   * Undefined if there is no theme for the plan's family.
   */
  protected readonly theme = computed(() => planTheme(this.carte().codeRegroupement)?.theme);
  /**
   * Undefined until the answer arrives, so gains are hidden at first and appear later, rather than
   * being shown and then taken away.
   */
  private readonly displayPMV = toSignal(inject(DISPOSITIFS_PROVIDER).getPMV());
  /** The cards follow it too. */
  readonly displayPmv = computed(
    () => !!this.displayPMV() && !this.carte().listeDispositifsDto.some(part => this.pages.hidesGains(part)),
  );

  constructor() {
    // Set as the component is built, so it happens once a visit and doesn't follow the cards; the
    // values are the same for each plan.
    inject(APP_PROVIDER).setTc_vars({ name: 'consultation_compartiment', chapter1: '', level2: 1 });
  }
}
