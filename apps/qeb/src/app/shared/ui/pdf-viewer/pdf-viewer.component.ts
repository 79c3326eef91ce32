import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  input,
  resource,
  signal,
} from '@angular/core';
import { LateFiles } from '../../../core/app/late-files';
import { LoadedDirective } from '../loaded/loaded.directive';
import { PdfPageComponent } from './pdf-page.component';

/** All pages of a PDF, one under another and as wide as their place. */
@Component({
  selector: 'app-pdf-viewer',
  imports: [LoadedDirective, PdfPageComponent],
  template: `
    <ng-container *appLoaded="pages; let all; height: 420">
      @for (page of all; track page) {
        <app-pdf-page [page]="page" [width]="width()" />
      }
    </ng-container>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 12px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PdfViewerComponent {
  private readonly lateFiles = inject(LateFiles);

  readonly src = input.required<Uint8Array>();

  protected readonly width = signal(0);
  private opened?: { destroy(): Promise<void> };

  protected readonly pages = resource({
    params: this.src,
    loader: async ({ params, abortSignal }) => {
      const { openPdf } = await import('./pdf-library').catch((error: unknown) => {
        void this.lateFiles.tellMissing(error);
        throw error;
      });
      abortSignal.throwIfAborted();
      this.close();
      const document = await (this.opened = openPdf(params)).promise;
      return Promise.all(
        Array.from({ length: document.numPages }, (_, index) => document.getPage(index + 1)),
      );
    },
  });

  constructor() {
    const resized = new ResizeObserver(([place]) =>
      this.width.set(Math.floor(place?.contentRect.width ?? 0)),
    );
    resized.observe(inject<ElementRef<HTMLElement>>(ElementRef).nativeElement);
    inject(DestroyRef).onDestroy(() => {
      resized.disconnect();
      this.close();
    });
  }

  /** Each document has a worker of its own. */
  private close(): void {
    void this.opened?.destroy();
  }
}
