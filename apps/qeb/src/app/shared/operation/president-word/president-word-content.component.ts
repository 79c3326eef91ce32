import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import type { Encart } from '@zuv/models';
import { finalize } from 'rxjs';
import { APP_PROVIDER } from '../../../core/app/app.provider';
import { DocumentsProvider } from '../../../core/documents/documents.provider';
import { BypassSanitizeHtmlPipe } from '../../pipes/html.pipe';
import { OrderByPipe } from '../../pipes/lists.pipe';
import { SharedModule } from '../../shared.module';
import { NothingComponent } from '../../ui/nothing/nothing.component';
import { PdfViewerComponent } from '../../ui/pdf-viewer/pdf-viewer.component';

/** What a company says to its savers about a bonus or a maturity, and the documents that come with it. */
@Component({
  selector: 'app-president-word-content',
  imports: [BypassSanitizeHtmlPipe, NothingComponent, OrderByPipe, PdfViewerComponent, SharedModule],
  templateUrl: './president-word-content.component.html',
  styleUrl: './president-word-content.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PresidentWordContentComponent {
  private readonly app = inject(APP_PROVIDER);
  private readonly documents = inject(DocumentsProvider);

  /** HTML. */
  readonly motEntreprise = input<string | null>();
  readonly encarts = input<readonly Encart[] | null>();

  /** In these, `url` is the name of the file. */
  protected readonly inserts = computed(() =>
    (this.encarts() ?? []).map(encart => {
      const url = `Encart_${encart.url.split('/').at(-1)}`;
      return { ...encart, url, pdf: url.endsWith('pdf') };
    }),
  );
  protected readonly previewed = signal<string | undefined>(undefined);
  protected readonly pdfSrc = rxResource({
    params: this.previewed,
    stream: ({ params: id }) => {
      this.app.setLoading(true);
      return this.documents.getEncartBytes(id).pipe(finalize(() => this.app.setLoading(false)));
    },
  });

  protected preview(id: string): void {
    if (id === this.previewed() && this.pdfSrc.error()) this.pdfSrc.reload();
    this.previewed.set(id);
  }

  protected downloadDoc(id: string, { url }: Encart): void {
    this.documents.getDocumentEncart(id, url);
  }
}
