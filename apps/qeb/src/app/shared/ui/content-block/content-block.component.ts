import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { catchError, map, of, throwError } from 'rxjs';
import { environment } from '../../../../environments/environment';
import { APP_PROVIDER } from '../../../core/app/app.provider';
import { TemplateService } from '../../../core/utils/template.service';
import { GlossimComponent } from '../../glossim/glossim.component';
import { BypassSanitizeHtmlPipe } from '../../pipes/html.pipe';
import { LoadedDirective } from '../loaded/loaded.directive';
import { NothingComponent } from '../nothing/nothing.component';
import { usePageStyles } from '../page-styles/page-styles';

/** A text that the back end keeps, in the saver's language: `<app-content-block name="securite" />`. */
@Component({
  selector: 'app-content-block',
  imports: [BypassSanitizeHtmlPipe, GlossimComponent, LoadedDirective, NothingComponent],
  template: `
    <ng-container *appLoaded="content; let html">
      @if (html) {
        <div class="prose" [innerHTML]="rewrite()(html) | sanitizeHtml"></div>
      } @else {
        <glossim ns="help" [templateRef]="unknown" />
        <ng-template #unknown>
          <app-nothing kind="unmatched" title="help#infos.unknown.title" text="help#infos.unknown.text" />
        </ng-template>
      }
    </ng-container>
  `,
  styles: ':host { display: block; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContentBlockComponent {
  private readonly app = inject(APP_PROVIDER);
  private readonly templates = inject(TemplateService);

  /** Null shows as a page that doesn't exist. */
  readonly name = input.required<string | null>();
  /** For its placeholders, besides `pathIcon`, `cleanBackEndUrl` and `langue`. Read when the text comes. */
  readonly values = input<Readonly<Record<string, unknown>>>({});
  /** Changes the filled text before it is cleaned and shown. */
  readonly rewrite = input((html: string) => html);

  /** Empty for what is empty or unknown: asking again would not help. */
  protected readonly content = rxResource({
    params: this.name,
    stream: ({ params: name }) =>
      (name ? this.app.loadExternalContent(name) : of('')).pipe(
        map(template => this.fill(template ?? '').trim()),
        catchError((failure: { status?: number }) =>
          failure.status === 404 ? of('') : throwError(() => failure),
        ),
      ),
  });

  constructor() {
    usePageStyles();
  }

  private fill(template: string): string {
    const common = {
      pathIcon: environment.path.icon,
      cleanBackEndUrl: this.app.url,
      langue: this.app.activeLng,
    };
    return this.templates.compileHtml(template, { ...common, ...this.values() });
  }
}
