import { DIALOG_DATA } from '@angular/cdk/dialog';
import { ChangeDetectionStrategy, Component, inject, ViewEncapsulation } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { GLOSSIM_PROVIDER } from '@zuv/comp';
import { map } from 'rxjs';
import { environment } from '../../../../environments/environment';
import { APP_PROVIDER } from '../../../core/app/app.provider';
import { TemplateService } from '../../../core/utils/template.service';
import { DialogModalComponent } from '../../dialog/dialog-modal.component';
import { GlossimComponent } from '../../glossim/glossim.component';
import { BypassSanitizeHtmlPipe } from '../../pipes/html.pipe';
import { LoadedDirective } from '../../ui/loaded/loaded.directive';
import { NothingComponent } from '../../ui/nothing/nothing.component';
import { filterCasDeblocage, getClass } from './cas-deblocage';

export interface InfosDeblocage {
  typeDispositif: string;
  libelleDispositifMetier: string;
}

/** When the savings of one plan may be released before their time. */
@Component({
  selector: 'app-modal-infos-deblocage',
  imports: [
    BypassSanitizeHtmlPipe,
    DialogModalComponent,
    GlossimComponent,
    LoadedDirective,
    NothingComponent,
  ],
  template: `
    <zuv-dialog [config]="config">
      <ng-container *appLoaded="tableauDeblocage; let table; height: 320">
        @if (table.isEmpty) {
          <glossim ns="shared" [templateRef]="none" />
          <ng-template #none>
            <app-nothing kind="empty" title="shared#ui.shared.cas_deblocage.none" />
          </ng-template>
        } @else {
          <div class="cas-deblocage small" [innerHTML]="table.html | sanitizeHtml"></div>
        }
      </ng-container>
    </zuv-dialog>
  `,
  styles: `
    .cas-deblocage .all {
      padding-block: var(--qeb-3);
      border-top: 1px solid var(--qeb-line);
      color: var(--qeb-ink-2);
    }
    .cas-deblocage strong {
      color: var(--qeb-ink);
      font: var(--mat-sys-title-small);
    }
  `,
  // The table comes from the back end, without the attributes that scope a style.
  encapsulation: ViewEncapsulation.None,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModalInfosDeblocageComponent {
  private readonly app = inject(APP_PROVIDER);
  private readonly templates = inject(TemplateService);
  private readonly plan = inject<InfosDeblocage>(DIALOG_DATA);
  private readonly planClass = getClass(this.plan.libelleDispositifMetier, this.plan.typeDispositif);
  /** Contracts have a table of their own, shown whole. */
  private readonly isContract = this.planClass === 'article83';

  protected readonly config = {
    htmlTitle: inject(GLOSSIM_PROVIDER).translateHtml('ui.component.cas_deblocage.title_popin_deblocage', {
      typeDispositif: this.plan.libelleDispositifMetier,
    }),
  };

  protected readonly tableauDeblocage = rxResource({
    stream: () =>
      this.app
        .loadExternalContent(this.isContract ? 'tableau-deblocage-mobile-jyx' : 'tableau-deblocage-mobile')
        .pipe(map(content => (content?.trim() ? this.tableOf(content) : undefined))),
  });

  private tableOf(content: string) {
    const html = this.templates.compileHtml(content, {
      pathIcon: environment.path.icon,
      cleanBackEndUrl: this.app.url,
      langue: this.app.activeLng,
    });
    return this.isContract ? { html, isEmpty: false } : filterCasDeblocage(html, this.planClass);
  }
}
