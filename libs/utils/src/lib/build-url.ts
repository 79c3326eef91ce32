import { pathValue } from './api-path';

type UrlValue = string | number | boolean | null | undefined;

/** What an address is made of. */
export interface UrlParts {
  /** Normally the back end's. */
  baseUrl: string;
  /** May hold places to fill: "/api/individu/push/{uuid}". */
  path: string;
  pathParams?: Record<string, UrlValue>;
  /** Only what is set is sent: neither "", 0 nor false. */
  query?: Record<string, UrlValue>;
  /** When given, no other name of `query` is sent. */
  allowedQueryParams?: string[];
  /** Sent when `query` didn't give them; here 0 and false count. */
  defaultQueryParams?: Record<string, UrlValue>;
  paramConverters?: ParamConverter[];
  /** Names whose values are not cleaned. */
  skipSanitize?: string[];
}

export interface ParamConverter {
  getParamName(): string;
  convert(value: UrlValue): UrlValue;
}

/** Sends a switch as the back end writes it: "true" becomes "Y", anything else "N"; a missing value stays away. */
export class BooleanToYesNoConverter implements ParamConverter {
  constructor(private readonly name: string) {}

  getParamName(): string {
    return this.name;
  }

  convert(value: UrlValue): 'Y' | 'N' | undefined {
    if (value === null || value === undefined) return undefined;
    return value === 'true' ? 'Y' : 'N';
  }
}

/** Builds an address; each value is encoded once, and none can leave its place. */
export function buildUrl(parts: UrlParts): string {
  return assembleUrl(parts, value => value);
}

/** `clean` prepares a value before it is encoded. */
export function assembleUrl(
  parts: UrlParts,
  clean: (value: UrlValue, name: string, place: 'path' | 'query') => UrlValue,
): string {
  const { pathParams, allowedQueryParams } = parts;
  const path = pathParams
    ? parts.path.replace(/\{(\w+)\}/g, (_place, name: string) =>
        pathValue(clean(pathParams[name], name, 'path')?.toString()),
      )
    : parts.path;

  const sent = new Map<string, string | undefined>();
  for (const [name, value] of Object.entries(parts.query ?? {})) {
    const allowed = allowedQueryParams?.includes(name) ?? true;
    if (value && allowed) sent.set(name, clean(value, name, 'query')?.toString());
  }
  for (const [name, value] of Object.entries(parts.defaultQueryParams ?? {})) {
    if (!sent.has(name)) sent.set(name, value?.toString());
  }
  for (const converter of parts.paramConverters ?? []) {
    const name = converter.getParamName();
    if (sent.has(name)) sent.set(name, converter.convert(sent.get(name))?.toString());
  }
  return withQuery(parts.baseUrl.concat(path), sent);
}

/** A parameter that the address already has is replaced; an empty value is left out. */
function withQuery(address: string, parameters: Map<string, string | undefined>): string {
  const [, path = '', query = '', hash = ''] = /^([^?#]*)\??([^#]*)(.*)$/s.exec(address) ?? [];
  const kept = query.split('&').filter(item => item && !parameters.has(item.replace(/=.*/s, '')));
  const added = [...parameters].flatMap(([name, value]) =>
    value ? [`${encodeURIComponent(name)}=${encodeURIComponent(value)}`] : [],
  );
  const items = [...kept, ...added];
  return path + (items.length ? `?${items.join('&')}` : '') + hash;
}
