import { inject, Injectable } from '@angular/core';
import type { Alerte } from '@zuv/models';
import { ResourceService } from '@zuv/services';
import { fillHtmlTemplate, textOfHtml } from '@zuv/utils';
import {
  catchError,
  concatMap,
  defer,
  forkJoin,
  from,
  last,
  map,
  type Observable,
  of,
  type OperatorFunction,
  pipe,
  switchMap,
  tap,
} from 'rxjs';
import { holdsSignOnAddress } from '../utils/sign-on-address';
import type { AlerteAcquittable, AlerteRendue } from './alerte.model';
import { AlerteTemplates } from './alerte-templates';

/** Turns the alerts of a stream into what screens show. */
@Injectable({ providedIn: 'root' })
export class AlerteUtilService {
  private readonly resources = inject(ResourceService);
  private readonly templates = inject(AlerteTemplates);

  /** At once; the browser fetches the images. Titles are fit for a place that shows text. */
  transformAlertes(): OperatorFunction<readonly Alerte[], AlerteRendue[]> {
    return map(alertes =>
      alertes.map(alerte => {
        const { title, body } = this.templates.fill(this.templates.read(alerte), alerte);
        return {
          title: title.replace(/&#x27;/gi, "'"),
          body,
          codeMaquette: alerte.codeMaquetteAlerte,
        };
      }),
    );
  }

  /** Once the images are there. Only the newest list counts, and an empty one gives nothing. */
  transformAlerte(): OperatorFunction<readonly Alerte[], AlerteRendue[]> {
    return this.renderAll(alerte =>
      this.render(alerte, image => image.getAttribute('data-src') ?? image.src),
    );
  }

  /** The same for alerts to acknowledge, which lead nowhere but to documents. */
  transformAlerteAcquittables(): OperatorFunction<readonly Alerte[], AlerteAcquittable[]> {
    return this.renderAll(alerte =>
      defer(() => this.render(alerte, image => image.src)).pipe(
        map(rendered => ({ ...rendered, body: this.simplifyAlerteAcquittableBody(rendered.body) })),
        catchError(() => of(asPlainText(alerte))),
        map(rendered => ({ ...rendered, code: alerte.code, id: alerte.id, contexte: alerte.contexte })),
      ),
    );
  }

  /** A single alert, or none. */
  transformScreenAlerte(): OperatorFunction<Alerte | null | undefined, AlerteRendue | undefined> {
    return pipe(
      map(alerte => (alerte ? [alerte] : [])),
      this.transformAlertes(),
      map(([rendered]) => rendered),
    );
  }

  simplifyAlerteAcquittableBody(body: string): string {
    const page = parse(body);
    for (const button of page.querySelectorAll('.c-card--button')) button.remove();
    for (const link of page.querySelectorAll('a')) {
      if (!link.getAttribute('href')?.includes('public/resource/pdf')) link.remove();
    }
    return page.body.innerHTML;
  }

  private renderAll<T>(render: (alerte: Alerte) => Observable<T>): OperatorFunction<readonly Alerte[], T[]> {
    return switchMap(alertes => forkJoin(alertes.map(render)));
  }

  /** Images are embedded before placeholders are filled, so their addresses can't hold placeholders. */
  private render(alerte: Alerte, addressOf: (image: HTMLImageElement) => string): Observable<AlerteRendue> {
    const template = this.templates.read(alerte);
    const page = parse(template.body);
    return from(page.querySelectorAll('img')).pipe(
      concatMap(image => this.embed(image, addressOf(image))),
      last(null, undefined),
      map(() => ({
        ...this.templates.fill({ ...template, body: page.body.innerHTML }, alerte),
        codeMaquette: alerte.codeMaquetteAlerte,
      })),
    );
  }

  /** An image that can't be fetched stays as it is: the alert is shown all the same. */
  private embed(image: HTMLImageElement, address: string): Observable<unknown> {
    if (!address || holdsSignOnAddress(address)) return of(null);
    return this.resources.getBlobResource(address).pipe(
      last(null, undefined),
      tap(content => content?.startsWith('data:') && image.setAttribute('src', content)),
      catchError(() => of(null)),
    );
  }
}

/** A notice that can't be drawn is still due: the saver reads its bare words. */
function asPlainText({ title, body, codeMaquetteAlerte }: Alerte): AlerteRendue {
  const escaped = (html: string) => fillHtmlTemplate('{{text}}', { text: textOfHtml(html) });
  return { title: escaped(title), body: escaped(body), codeMaquette: codeMaquetteAlerte };
}

function parse(html: string): Document {
  return new DOMParser().parseFromString(html, 'text/html');
}
