import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  type ElementRef,
  inject,
  input,
  signal,
  viewChild,
  ViewEncapsulation,
} from '@angular/core';
import type { AlerteRendue } from '../../../core/alerte/alerte.model';
import type { TagClick } from '../../../core/atinternet/tag.model';
import { TagDirective } from '../../directives/tag.directive';
import { BypassSanitizeHtmlPipe } from '../../pipes/html.pipe';

export interface CarouselOptions {
  /** "auto": each slide keeps its own width. */
  slidesPerView?: 'auto' | number;
  /** Pixels. */
  spaceBetween?: number;
  centeredSlides?: boolean;
}

/**
 * Alerts as cards: on a phone they are swiped through, from 960 px they stand side by side.
 *
 *     <app-alertes-slider [alertes]="alertes" [options]="{ slidesPerView: 'auto', spaceBetween: 20 }" />
 */
@Component({
  selector: 'app-alertes-slider',
  imports: [BypassSanitizeHtmlPipe, TagDirective],
  template: `
    <ul
      #slides
      [class.is-centered]="options().centeredSlides"
      [style.--space.px]="options().spaceBetween"
      [style.--per-view]="options().slidesPerView === 'auto' ? null : options().slidesPerView"
      [attr.tabindex]="isScrolling() ? 0 : null"
    >
      @for (alerte of alertes(); track alerte) {
        <li
          [class]="cardClassNames()"
          [class.is-illustrated]="alerte.body.includes('Communication_Image')"
          (focusin)="reveal($event)"
        >
          <h2 [innerHTML]="alerte.title | sanitizeHtml"></h2>
          <div appAtTag [clickData]="clickOf(alerte)" [innerHTML]="alerte.body | sanitizeHtml"></div>
        </li>
      }
    </ul>
  `,
  styleUrl: './alertes-slider.component.scss',
  // The bodies come from outside and carry no scope of ours.
  encapsulation: ViewEncapsulation.None,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AlertesSliderComponent {
  readonly alertes = input.required<readonly AlerteRendue[]>();
  readonly options = input<CarouselOptions>({});
  readonly cardClassNames = input('card');

  private readonly slides = viewChild.required<ElementRef<HTMLElement>>('slides');
  /** Whether the list overflows: only then does it take the keyboard focus. */
  protected readonly isScrolling = signal(false);

  constructor() {
    const destroyed = inject(DestroyRef);
    afterNextRender(() => {
      const list = this.slides().nativeElement;
      const watch = new ResizeObserver(() => this.isScrolling.set(list.scrollWidth > list.clientWidth));
      watch.observe(list);
      destroyed.onDestroy(() => watch.disconnect());
    });
  }

  /** The browser brings the link alone into view, and the list snaps back to the card before. */
  protected reveal({ target, currentTarget }: FocusEvent): void {
    if (!(target as Element).matches(':focus-visible')) return;
    (currentTarget as Element).scrollIntoView({ block: 'nearest', inline: 'center' });
  }

  protected clickOf({ codeMaquette, title }: AlerteRendue): Omit<TagClick, 'elem'> {
    return { chapter1: codeMaquette.toLowerCase(), name: title.toLowerCase(), level2: '1', type: 'action' };
  }
}
