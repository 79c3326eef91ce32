import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  input,
  type OnInit,
  signal,
  viewChild,
} from '@angular/core';
import type { PDFPageProxy } from 'pdfjs-dist';
import { log } from '../../../core/utils/log';

/** One page: its picture, and over it the invisible text that is selected and read aloud, and the links. */
@Component({
  selector: 'app-pdf-page',
  template: `
    <canvas #picture aria-hidden="true"></canvas>
    <div #text class="text"></div>
    @for (link of links(); track $index) {
      <a target="_blank" rel="noreferrer" [href]="link.url" [style.inset]="link.inset">
        <span class="sr">{{ link.url }}</span>
      </a>
    }
  `,
  styleUrl: './pdf-page.component.scss',
  host: {
    '[style.aspect-ratio]': 'size().width / size().height',
    '[style.--total-scale-factor]': 'width() / size().width',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PdfPageComponent implements OnInit {
  private readonly picture = viewChild.required<ElementRef<HTMLCanvasElement>>('picture');
  private readonly text = viewChild.required<ElementRef<HTMLElement>>('text');

  readonly page = input.required<PDFPageProxy>();
  /** In pixels; 0 until it is known. */
  readonly width = input.required<number>();

  protected readonly size = computed(() => this.page().getViewport({ scale: 1 }));
  protected readonly links = signal<{ url: string; inset: string }[]>([]);
  /** A picture takes megabytes: it is drawn when its page comes near the screen. */
  private readonly isNear = signal(false);

  constructor() {
    const nearness = new IntersectionObserver(
      changes => changes.some(({ isIntersecting }) => isIntersecting) && this.isNear.set(true),
      { rootMargin: '100%' },
    );
    nearness.observe(inject<ElementRef<HTMLElement>>(ElementRef).nativeElement);
    inject(DestroyRef).onDestroy(() => nearness.disconnect());

    effect(onCleanup => {
      if (!this.isNear() || !this.width()) return;
      const scale = (this.width() * Math.min(devicePixelRatio, 3)) / this.size().width;
      const viewport = this.page().getViewport({ scale });
      const canvas = Object.assign(this.picture().nativeElement, {
        width: viewport.width,
        height: viewport.height,
      });
      const drawing = this.page().render({ canvas, viewport });
      drawing.promise.catch(noteFailure);
      onCleanup(() => drawing.cancel());
    });
  }

  ngOnInit(): void {
    Promise.all([this.layText(), this.layLinks()]).catch(noteFailure);
  }

  private async layText(): Promise<void> {
    const { TextLayer } = await import('./pdf-library');
    await new TextLayer({
      // Not `getTextContent`, which walks the same stream in a way that Safari doesn't know.
      textContentSource: this.page().streamTextContent(),
      container: this.text().nativeElement,
      viewport: this.size(),
    }).render();
  }

  private async layLinks(): Promise<void> {
    const annotations = (await this.page().getAnnotations()) as { url?: string; rect: number[] }[];
    const size = this.size();
    this.links.set(
      annotations.flatMap(({ url, rect }) => {
        if (!url) return [];
        const [x1 = 0, y1 = 0, x2 = 0, y2 = 0] = size.convertToViewportRectangle(rect) as number[];
        const margins = [
          Math.min(y1, y2) / size.height,
          1 - Math.max(x1, x2) / size.width,
          1 - Math.max(y1, y2) / size.height,
          Math.min(x1, x2) / size.width,
        ];
        return { url, inset: margins.map(share => `${100 * share}%`).join(' ') };
      }),
    );
  }
}

/** Work on a page also ends this way when its width changes or its document is closed. */
function noteFailure(reason: unknown): void {
  log.info(`A page of a PDF was not finished: ${String(reason)}`);
}
