import {
  ApplicationRef,
  ChangeDetectionStrategy,
  Component,
  createComponent,
  DestroyRef,
  inject,
  Injectable,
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
class PageStyles {
  constructor() {
    const sheet = createComponent(PageStylesComponent, {
      environmentInjector: inject(ApplicationRef).injector,
    });
    inject(DestroyRef).onDestroy(() => sheet.destroy());
  }
}

/**
 * Adds `pages.css` to the document, once. The first page does without that sheet, so an area that uses its
 * classes calls this in its module's constructor, and so does a dialog that other areas open.
 */
export function usePageStyles(): void {
  inject(PageStyles);
}
