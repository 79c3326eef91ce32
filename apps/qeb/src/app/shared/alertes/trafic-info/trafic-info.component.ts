import { NgComponentOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, Injector, input, signal } from '@angular/core';
import { pendingUntilEvent, toObservable, toSignal } from '@angular/core/rxjs-interop';
import { GLOSSIM_PROVIDER } from '@zuv/comp';
import type { Alerte } from '@zuv/models';
import { groupBy, textOfHtml } from '@zuv/utils';
import { catchError, EMPTY, filter, from, map, switchMap, take } from 'rxjs';
import { AlerteTemplates } from '../../../core/alerte/alerte-templates';
import { APP_PROVIDER } from '../../../core/app/app.provider';
import { log } from '../../../core/utils/log';
import { BypassSanitizeHtmlPipe } from '../../pipes/html.pipe';
import { FunctionPipe } from '../../pipes/values.pipe';
import { SharedModule } from '../../shared.module';
import { type AlerteGroup, containsDangerAlert, filterType } from './alerte-groups';

export interface TraficInfo {
  /** HTML, or keys of texts when `key` is set. */
  title: string;
  body: string;
  key?: boolean;
}

const KINDS: Readonly<Record<string, { icon: string; title: string }>> = {
  info: { icon: 'info', title: 'ui.component.trafic_info.info' },
  warning: { icon: 'danger', title: 'ui.component.trafic_info.warning' },
  danger: { icon: 'alert', title: 'ui.component.trafic_info.danger' },
};

/** The one banner: service information, one alert, or a list of alerts grouped by kind. */
@Component({
  selector: 'app-trafic',
  imports: [BypassSanitizeHtmlPipe, FunctionPipe, NgComponentOutlet, SharedModule],
  templateUrl: './trafic-info.component.html',
  styleUrl: './trafic-info.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TraficInfoComponent {
  private readonly app = inject(APP_PROVIDER);
  private readonly glossim = inject(GLOSSIM_PROVIDER);
  private readonly injector = inject(Injector);
  private readonly templates = inject(AlerteTemplates);

  readonly traficInfo = input<TraficInfo>();
  readonly alerte = input<Alerte | Alerte[]>();
  /** Kinds of the main block; "danger" has a block of its own. */
  readonly alerteTypeFilter = input('info,warning');
  readonly isMulti = input(false);

  protected readonly wasOpened = signal(false);
  protected readonly textOfHtml = textOfHtml;
  protected readonly isPlatformMobile = toSignal(this.app.isPlatformSmartphone());

  // Read by the template alone, which waits for the alert templates.
  protected readonly alerteGroup = computed(() => {
    const alerts = this.alerte();
    return Array.isArray(alerts) ? this.groupsOf(alerts) : undefined;
  });
  /** The main block, and on a computer one for the dangers. */
  protected readonly blocks = computed(() => {
    const groups = this.alerteGroup() ?? [];
    const main = { groups: filterType(groups, this.alerteTypeFilter()), isMulti: this.isMulti() };
    const dangers = { groups: filterType(groups, 'danger'), isMulti: true };
    const hasDangers = containsDangerAlert(groups) && !this.isPlatformMobile();
    return [main, ...(hasDangers ? [dangers] : [])].filter(block => block.groups.length);
  });
  /** Loads with the first list: cleaning outside contents takes more code than the rest of the banner. */
  protected readonly accordion = toSignal(
    toObservable(this.alerte).pipe(
      filter(alerte => Array.isArray(alerte)),
      take(1),
      switchMap(() => from(import('./alerte-accordion.component')).pipe(pendingUntilEvent(this.injector))),
      map(module => module.AlerteAccordionComponent),
      catchError((error: unknown) => {
        log.error('The alerts did not load', error);
        return EMPTY;
      }),
    ),
  );

  protected readonly single = computed(() => {
    const info = this.traficInfo();
    if (info) {
      const text = (html: string) => (info.key ? this.glossim.translateHtml(html) : html);
      return { type: 'info', title: text(info.title), body: text(info.body) };
    }
    const alert = this.alerte();
    if (!alert || Array.isArray(alert)) return undefined;
    const { title, bodyTranslated } = this.translate(alert);
    return { type: kindOf(alert), title, body: bodyTranslated };
  });
  protected readonly infoClass = computed(() => KINDS[this.single()?.type ?? '']?.icon);

  /** Title and body of an alert: its template, or else its own body, filled with its data. */
  translateAlerte(
    code: string,
    fallbackBody: string,
    alerte: Pick<Alerte, 'title'>,
    data: string | null,
    actionUrl: string | null,
  ): { title: string; bodyTranslated: string } {
    const template = this.templates.read({
      codeMaquetteAlerte: code,
      title: alerte.title,
      body: fallbackBody,
    });
    const { title, body } = this.templates.fill(template, { data, actionUrl });
    return { title, bodyTranslated: body };
  }

  private translate(alert: Alerte) {
    return this.translateAlerte(alert.codeMaquetteAlerte, alert.body, alert, alert.data, alert.actionUrl);
  }

  private groupsOf(alerts: readonly Alerte[]): AlerteGroup[] {
    const kinds = groupBy(
      alerts.map(alert => ({ kind: kindOf(alert), ...this.translate(alert) })),
      'kind',
    );
    return Object.entries(kinds).map(([type, members]) => {
      const { icon, title = '' } = KINDS[type] ?? {};
      const alone = members.length === 1;
      return {
        type,
        icon,
        // A single alert speaks for itself; several stand under the name of their kind, each with its title.
        title: alone ? members[0]!.title : this.glossim.translateHtml(title),
        alertsBodies: members.map(({ title, bodyTranslated }) => ({
          content: alone ? bodyTranslated : `<p><b>${title}</b></p>${bodyTranslated}`,
          display: true,
        })),
      };
    });
  }
}

function kindOf({ type }: Alerte): string {
  return type?.toLowerCase() ?? 'info';
}
