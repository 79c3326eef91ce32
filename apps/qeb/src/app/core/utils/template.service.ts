import { Injectable } from '@angular/core';
import { fillHtmlTemplate } from '@zuv/utils';

/** Fills the HTML templates of alerts and managed contents. */
@Injectable({ providedIn: 'root' })
export class TemplateService {
  compileHtml(template: string, values?: Readonly<Record<string, unknown>> | null): string {
    return fillHtmlTemplate(template, values ?? {});
  }
}
