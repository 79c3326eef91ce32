import { inject, Injectable } from '@angular/core';
import { GLOSSIM_PROVIDER } from '@zuv/comp';
import type { Alerte } from '@zuv/models';
import { CONFIG_PROVIDER } from '../config/config.provider';
import { splitAlerteBody } from '../utils/split-alerte-body';
import { TemplateService } from '../utils/template.service';

interface Template {
  title: string;
  body: string;
}

/**
 * From an alert to its title and its body. The texts of the templates are read at that moment: a screen that shows
 * alerts has "vuxo-core:m_alertes" among its namespaces, or the alert's own body appears.
 */
@Injectable({ providedIn: 'root' })
export class AlerteTemplates {
  private readonly config = inject(CONFIG_PROVIDER);
  private readonly glossim = inject(GLOSSIM_PROVIDER);
  private readonly templates = inject(TemplateService);

  /** Title and body, with their placeholders not yet filled. */
  read(alerte: Pick<Alerte, 'codeMaquetteAlerte' | 'title' | 'body'>): Template {
    const key = `alertes.${alerte.codeMaquetteAlerte}.content`;
    const text = this.glossim.loadKey('vuxo-core:m_alertes', key) || alerte.body || '';
    const { title, body } = splitAlerteBody(text, alerte, { idTc: this.config.idTc });
    return { title: title ?? '', body };
  }

  /** Fills the placeholders; `actionUrl` is offered to the body only. */
  fill({ title, body }: Template, { data, actionUrl }: Pick<Alerte, 'data' | 'actionUrl'>): Template {
    const values = readAlerteData(data);
    return {
      title: this.templates.compileHtml(title, values),
      body: this.templates.compileHtml(body, { ...values, actionUrl }),
    };
  }
}

/** The values of an alert. What is no JSON record counts as an empty one: it must not hold back the others. */
export function readAlerteData(data: string | null | undefined): Record<string, unknown> {
  try {
    const values: unknown = JSON.parse(data || '{}');
    return values && typeof values === 'object' ? { ...values } : {};
  } catch {
    return {};
  }
}
