import type { FastifyRequest } from 'fastify';

/** To a cookie, every port of this machine is the same site: only `Origin` tells whose page asks. */
export function isForeign({ headers, host }: FastifyRequest, listed: readonly string[]): boolean {
  const { origin } = headers;
  if (!origin || listed.includes(origin)) return false;
  return !URL.canParse(origin) || new URL(origin).host !== host;
}
