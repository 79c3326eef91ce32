import { InjectionToken } from '@angular/core';

/** What fills the `{{name}}` places of a text: finished values, formatted by the caller. */
export type Interpolation = Readonly<Record<string, unknown>>;

/** The texts of one namespace: full dotted key to text. */
export type TextRecord = Readonly<Record<string, string>>;

export interface GlossimKey {
  namespace: string;
  /** The dotted key alone. */
  key: string;
}

/**
 * Every text of the application. A key is "namespace#dotted.key"; without a namespace it belongs to "default".
 * Lookups answer at once from what is loaded: screens load their namespaces with the element `glossim`.
 */
export interface GlossimProvider {
  /** Chooses the start-up language, loads the namespace "default" and gives the language's identifier. */
  initiI18NOptions(): Promise<string>;
  /** The text as plain text. A key without a text comes back without its namespace, a finished text unchanged. */
  translateKey(key: string, interpolation?: Interpolation): string;
  /** The same for a place that shows HTML: values are escaped, and so is a finished text. */
  translateHtml(key: string, interpolation?: Interpolation): string;
  splitKey(key: string): GlossimKey;
  /** The text as it stands, its places not filled; undefined when there is none. */
  loadKey(namespace: string, key: string): string | undefined;
  /** Calls back once the namespaces are there, or couldn't be loaded: their keys would show then. */
  loadNamespaces(namespaces: readonly string[], done: (areThere: boolean) => void): void;
  getResourceBundle(namespace: string): TextRecord;
  addResource(namespace: string, key: string, value: string): void;
  /** Lays the texts of `by` over those of `namespace`, now and after each change of language. */
  override(namespace: string, by: string): void;
  /** Switches everything that is loaded, then draws the current page again. Nothing happens if it is the same. */
  changeLanguage(lng: string): Promise<void>;
  /** At sign-out: forgets overrides, and has every namespace fetched again when it is next asked for. */
  reloadTranslations(): Promise<void>;
  readonly _i18n: {
    /** Resolves once they are there. It rejects when one can't be had: a page in bare keys must not open. */
    loadNamespaces(namespaces: string | readonly string[]): Promise<void>;
  };
}

export const GLOSSIM_PROVIDER = new InjectionToken<GlossimProvider>('GLOSSIM_PROVIDER');
