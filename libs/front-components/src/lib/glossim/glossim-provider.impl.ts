import { HttpClient, HttpErrorResponse } from '@angular/common/http';
import { DOCUMENT, inject, Injectable, Injector } from '@angular/core';
import { Router, RouteReuseStrategy } from '@angular/router';
import { Store } from '@ngxs/store';
import { START_PATHS } from '@zuv/models';
import { keepOnNavigation } from '@zuv/services';
import { fillHtmlTemplate, fillTemplate, pathValue } from '@zuv/utils';
import { firstValueFrom } from 'rxjs';
import { GlossimSetLanguageAction } from './glossim.action';
import { API_CONFIG, GLOSSIM_STORED_LANGUAGE } from './glossim.config';
import { GLOSSIM_INITIAL_STATE } from './glossim.model';
import type { GlossimKey, GlossimProvider, Interpolation, TextRecord } from './glossim.provider';
import { GlossimState } from './glossim.state';
import { LanguageTexts } from './language-texts';
import { NAMESPACES } from './namespaces';

const DEFAULT_NAMESPACE = 'default';
/** Between two tries for a file that was lost on its way. */
const RETRY_MS = 500;

@Injectable()
export class GlossimProviderImpl implements GlossimProvider {
  private readonly http = inject(HttpClient);
  private readonly config = inject(API_CONFIG);
  private readonly storedLanguage = inject(GLOSSIM_STORED_LANGUAGE);
  private readonly document = inject(DOCUMENT);
  /** The store asks for this provider while it is being made, so the store is asked for later. */
  private readonly injector = inject(Injector);

  private readonly known = new Set(NAMESPACES);
  private readonly overrides = new Map<string, string>();
  private texts = this.textsOf(GLOSSIM_INITIAL_STATE.activeLng);
  private wantedLng = this.texts.lng;

  readonly _i18n = {
    loadNamespaces: async (namespaces: string | readonly string[]) => {
      if (!(await this.load([namespaces].flat()))) throw new Error(`No texts for ${String(namespaces)}`);
    },
  };

  async initiI18NOptions(): Promise<string> {
    const stored = await this.storedLanguage().catch(() => null);
    this.use(this.textsOf(stored && this.isOffered(stored) ? stored : GLOSSIM_INITIAL_STATE.activeLng));
    await this._i18n.loadNamespaces(DEFAULT_NAMESPACE);
    return this.texts.lng;
  }

  translateKey(key: string, interpolation: Interpolation = {}): string {
    return this.translate(key, interpolation, fillTemplate);
  }

  translateHtml(key: string, interpolation: Interpolation = {}): string {
    return this.translate(key, interpolation, fillHtmlTemplate);
  }

  splitKey(fullKey: string): GlossimKey {
    const sign = fullKey.indexOf('#');
    const namespace = fullKey.slice(0, sign);
    // "Retraite # 2" is a finished text, not a key of the namespace "Retraite ".
    return sign > 0 && this.known.has(namespace)
      ? { namespace, key: fullKey.slice(sign + 1) }
      : { namespace: DEFAULT_NAMESPACE, key: fullKey };
  }

  loadKey(namespace: string, key: string): string | undefined {
    return this.texts.get(namespace, key);
  }

  loadNamespaces(namespaces: readonly string[], done: (areThere: boolean) => void): void {
    // Every screen uses "default" without asking: a start that failed is made good here.
    const wanted = [DEFAULT_NAMESPACE, ...namespaces];
    if (wanted.every(namespace => this.texts.isLoaded(namespace))) {
      done(true); // at once: a page would be drawn empty first
    } else {
      void this.load(wanted).then(done);
    }
  }

  getResourceBundle(namespace: string): TextRecord {
    return this.texts.bundle(namespace);
  }

  addResource(namespace: string, key: string, value: string): void {
    this.texts.add(namespace, { [key]: value });
  }

  override(namespace: string, by: string): void {
    this.overrides.set(namespace, by);
    this.texts.add(namespace, this.texts.bundle(by));
  }

  async changeLanguage(lng: string): Promise<void> {
    if (!this.isOffered(lng)) {
      return;
    }
    this.wantedLng = lng;
    const changes = lng !== this.texts.lng;
    if (changes) {
      const texts = this.textsOf(lng);
      let namespaces: string[];
      do {
        namespaces = this.texts.namespaces;
        await Promise.all(namespaces.map(namespace => texts.load(namespace)));
      } while (this.texts.namespaces.length > namespaces.length); // a page asked for more meanwhile
      if (this.wantedLng !== lng) {
        return; // another one was chosen meanwhile
      }
      this.use(texts);
      this.overrides.forEach((by, namespace) => this.override(namespace, by));
    }
    this.tellStore();
    if (changes) {
      await this.reloadRoute();
    }
  }

  async reloadTranslations(): Promise<void> {
    this.overrides.clear();
    this.texts = this.textsOf(this.texts.lng);
    await this.load([DEFAULT_NAMESPACE]);
    this.tellStore();
  }

  private translate(fullKey: string, values: Interpolation, fill: typeof fillTemplate): string {
    const { namespace, key } = this.splitKey(fullKey);
    const text = this.pluralOf(namespace, key, values['count']) ?? this.texts.get(namespace, key);
    return text === undefined ? fill('{{key}}', { key }) : fill(text, values);
  }

  /** With a `count`, "key_one" goes before "key" where the language wants it: 0 and 1 in French, 1 in English. */
  private pluralOf(namespace: string, key: string, count: unknown): string | undefined {
    if (typeof count !== 'number') return undefined;
    return this.texts.get(namespace, `${key}_${new Intl.PluralRules(this.texts.lng).select(count)}`);
  }

  /** Gives whether all of them have texts now. */
  private async load(namespaces: readonly string[]): Promise<boolean> {
    namespaces.forEach(namespace => this.known.add(namespace));
    let texts: LanguageTexts;
    do {
      texts = this.texts;
      await Promise.all(namespaces.map(namespace => texts.load(namespace)));
    } while (texts !== this.texts); // the language changed meanwhile
    return namespaces.every(namespace => texts.has(namespace));
  }

  private textsOf(lng: string): LanguageTexts {
    return new LanguageTexts(lng, (...names) => this.fetch(...names), this.texts);
  }

  /** A file that isn't there has no texts; one that is lost on its way is asked for again. */
  private async fetch(lng: string, namespace: string, tries = 3): Promise<TextRecord> {
    const file = namespace.split(':').map(pathValue).join('/');
    const path = START_PATHS.texts.replace(':lng', pathValue(lng)).replace('*', `${file}.json`);
    const address = this.config.backEndApiURI + path;
    try {
      return await firstValueFrom(this.http.get<TextRecord>(address, { context: keepOnNavigation() }));
    } catch (error) {
      if (error instanceof HttpErrorResponse && error.status === 404) return {};
      if (tries === 1) throw error;
      await new Promise(resolve => setTimeout(resolve, RETRY_MS));
      return this.fetch(lng, namespace, tries - 1);
    }
  }

  private use(texts: LanguageTexts): void {
    this.texts = texts;
    this.document.documentElement.lang = texts.lng;
  }

  private isOffered(lng: string): boolean {
    return this.store.selectSnapshot(GlossimState.available).some(({ id }) => id === lng);
  }

  /** The slice follows the texts; after a reset it may be on the default language while they are not. */
  private tellStore(): void {
    if (this.store.selectSnapshot(GlossimState.activeLng) !== this.texts.lng) {
      this.store.dispatch(new GlossimSetLanguageAction(this.texts.lng));
    }
  }

  /** Texts that pure pipes or facades have already handed out change with a new component only. */
  private async reloadRoute(): Promise<void> {
    const router = this.injector.get(Router);
    const strategy: Partial<RouteReuseStrategy> = this.injector.get(RouteReuseStrategy);
    strategy.shouldReuseRoute = route => route.routeConfig === null;
    try {
      await router.navigateByUrl(router.url, {
        onSameUrlNavigation: 'reload',
        replaceUrl: true,
        state: router.lastSuccessfulNavigation()?.extras.state,
      });
    } finally {
      delete strategy.shouldReuseRoute; // back to the method of its class
    }
  }

  private get store(): Store {
    return this.injector.get(Store);
  }
}
