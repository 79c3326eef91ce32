import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { map } from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { TemplateService } from '../../core/utils/template.service';
import { BypassSanitizeHtmlPipe } from '../../shared/pipes/html.pipe';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { NothingComponent } from '../../shared/ui/nothing/nothing.component';

/** A text that the back end keeps, filled in. */
@Component({
  selector: 'app-contenu',
  imports: [BypassSanitizeHtmlPipe, LoadedDirective, NothingComponent],
  template: `
    <ng-container *appLoaded="content; let html; height: 240">
      @if (html) {
        <div class="card" [innerHTML]="html | sanitizeHtml"></div>
      } @else {
        <app-nothing kind="empty" title="profil#contenu_vide" />
      }
    </ng-container>
  `,
  styleUrl: './contenu.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContenuComponent {
  private readonly app = inject(APP_PROVIDER);
  private readonly templates = inject(TemplateService);

  readonly name = input.required<string>();
  /** Values of its placeholders. */
  readonly datas = input<Record<string, unknown>>();

  protected readonly content = rxResource({
    params: this.name,
    stream: ({ params: name }) =>
      this.app
        .loadExternalContent(name)
        .pipe(map(html => (html?.trim() ? this.templates.compileHtml(html, this.datas()) : ''))),
  });
}
