import { NgTemplateOutlet } from '@angular/common';
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  contentChild,
  type ElementRef,
  input,
  model,
  signal,
  TemplateRef,
  viewChild,
  viewChildren,
} from '@angular/core';
import { SharedModule } from '../../shared.module';

/**
 * Cards that are swiped through, one in the middle at a time. On a wide screen they stand side by side.
 *
 *     <app-carousel selectable [slides]="origines()" [(activeIndex)]="index">
 *       <ng-template let-slide> … </ng-template>
 *     </app-carousel>
 */
@Component({
  selector: 'app-carousel',
  imports: [NgTemplateOutlet, SharedModule],
  template: `
    <ul #list tabindex="0" (scroll)="follow()">
      @for (slide of slides(); track $index) {
        <li #item [class.is-active]="$index === activeIndex()" (focusin)="reveal($index, $event)">
          <ng-container [ngTemplateOutlet]="template()" [ngTemplateOutletContext]="{ $implicit: slide }" />
        </li>
      }
    </ul>
    @if (slides().length > 1) {
      <div class="controls">
        <button
          type="button"
          class="btn btn-icon"
          [hidden]="!hasArrows()"
          [disabled]="activeIndex() === 0"
          [attr.aria-label]="'ui.button.precedent' | translate"
          (click)="show(activeIndex() - 1)"
        >
          <app-icon name="arrow_long_prev" />
        </button>
        <div class="bullets">
          @for (slide of slides(); track $index) {
            <button
              type="button"
              class="bullet"
              [attr.aria-current]="$index === activeIndex()"
              [attr.aria-label]="
                'ui.component.carousel.slide' | translate: { numero: $index + 1, total: slides().length }
              "
              (click)="show($index)"
            ></button>
          }
        </div>
        <button
          type="button"
          class="btn btn-icon"
          [hidden]="!hasArrows()"
          [disabled]="activeIndex() === slides().length - 1"
          [attr.aria-label]="'ui.button.suivant' | translate"
          (click)="show(activeIndex() + 1)"
        >
          <app-icon name="arrow_long_next" />
        </button>
      </div>
    }
  `,
  styleUrl: './carousel.component.scss',
  host: { '[class.selectable]': 'selectable()', '(click)': 'press($event)' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CarouselComponent<Slide> {
  readonly slides = input.required<readonly Slide[]>();
  readonly activeIndex = model(0);
  /** More shows below of the active card: where they stand side by side, one can be chosen. */
  readonly selectable = input(false, { transform: booleanAttribute });

  protected readonly template = contentChild.required<TemplateRef<{ $implicit: Slide }>>(TemplateRef);
  protected readonly hasArrows = signal(true);
  private readonly list = viewChild.required<ElementRef<HTMLElement>>('list');
  private readonly items = viewChildren<ElementRef<HTMLElement>>('item');

  protected show(index: number): void {
    if (this.isSideBySide()) this.activeIndex.set(index);
    else this.items()[index]?.nativeElement.scrollIntoView({ block: 'nearest', inline: 'center' });
  }

  /**
   * The browser alone would leave what gets the focus outside: the list snaps back to the slide in the middle.
   * Under a pointer nothing may move, or the click would miss.
   */
  protected reveal(index: number, { target }: FocusEvent): void {
    if (!this.isSideBySide() && (target as Element).matches(':focus-visible')) this.show(index);
  }

  /** The slide in the middle is the one in view. */
  protected follow(): void {
    if (this.isSideBySide()) return;
    const middle = (element: HTMLElement) => {
      const { left, width } = element.getBoundingClientRect();
      return left + width / 2;
    };
    const center = middle(this.list().nativeElement);
    const distances = this.items().map(({ nativeElement }) => Math.abs(middle(nativeElement) - center));
    this.activeIndex.set(distances.indexOf(Math.min(...distances)));
  }

  /** A press chooses a card that stands beside others, and else hides the arrows. A link in it has its own effect. */
  protected press({ target }: Event): void {
    if ((target as Element).closest('a, button')) return;
    const pressed = this.items().findIndex(({ nativeElement }) => nativeElement.contains(target as Node));
    if (!this.isSideBySide()) this.hasArrows.update(shown => !shown);
    else if (this.selectable() && pressed >= 0) this.show(pressed);
  }

  private isSideBySide(): boolean {
    return getComputedStyle(this.list().nativeElement).display === 'grid';
  }
}
