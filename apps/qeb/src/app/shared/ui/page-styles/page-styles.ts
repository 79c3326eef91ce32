import {
  ApplicationRef,
  ChangeDetectionStrategy,
  Component,
  createComponent,
  DestroyRef,
  inject,
  Injectable,
  type Type,
  ViewEncapsulation,
} from '@angular/core';

/** Draws nothing: Angular keeps a component's sheet in the document for as long as the component lives. */
@Component({
  selector: 'app-page-styles',
  template: '',
  styleUrl: './pages.css',
  encapsulation: ViewEncapsulation.None,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PageStylesComponent {}

@Injectable({ providedIn: 'root' })
class Sheets {
  private readonly environmentInjector = inject(ApplicationRef).injector;
  private readonly destroyed = inject(DestroyRef);
  private readonly added = new Set<Type<unknown>>();

  add(carrier: Type<unknown>): void {
    if (this.added.has(carrier)) return;
    this.added.add(carrier);
    const sheet = createComponent(carrier, { environmentInjector: this.environmentInjector });
    this.destroyed.onDestroy(() => sheet.destroy());
  }
}

/** Adds the sheet of a component like `PageStylesComponent` to the document, once. */
export function useSheet(carrier: Type<unknown>): void {
  inject(Sheets).add(carrier);
}

/**
 * Adds `pages.css` to the document, once. The route of an area does it. The first pages do without that sheet, so a
 * widget that they show and that uses its classes calls this too.
 */
export function usePageStyles(): void {
  useSheet(PageStylesComponent);
}
