/*
 * Answers what the application needs before sign-in: configuration, theme, texts, pages, countries
 * and the legal ceiling, plus a pair of routes that sign and read tokens. Texts and pages come
 * from two folders through fileOf, which checks the name before it touches the disk.
 */
import { readFile } from 'node:fs/promises';
import { PATHS } from '@zuv/models';
import { configuration } from '../run/configuration';
import { COUNTRIES } from '../records/countries';
import { isAttestationModel } from '../records/legal-bases';
import { attestationModel } from '../files/attestation';
import type { Edition } from '../run/editions';
import { Refusal } from '../http/refusal';
import { Content, type Routes } from '../http/routes';
import { rememberDevice } from '../access/sign-in';
import { Signer } from '../access/signer';

/**
 * The closing slash matters: without it, resolving a name would replace the last folder instead of
 * going below it.
 */
const TEXTS = new URL('../../../qeb/texts/', import.meta.url);
const CONTENTS = new URL('../../contents/', import.meta.url);

/** What the application asks for before anybody signs in. */
export function startUp(routes: Routes): void {
  routes.get(PATHS.config, call => {
    const uuid = call.query.optional('uuid');
    // The platform is noted now because the sign-in needs it later, when it chooses the attributes
    // of the session cookie.
    if (uuid) rememberDevice(call, uuid, call.query.optional('platform') ?? 'web');
    return configuration(call.run);
  });

  routes.get(PATHS.theme, ({ run }) => new Content('text/css; charset=utf-8', theme(run.world.edition)));

  // The ending is taken off and put back, so a name works with or without .json.
  routes.get(PATHS.texts, ({ params }) =>
    fileOf('application/json', TEXTS, `${params.lng}/${params['*'].replace(/\.json$/, '')}`, '.json'),
  );

  // A page that exists in French alone is better than none.
  routes.get(PATHS.externalContent, async ({ params, query }) => {
    if (isAttestationModel(params.name)) return attestationModel();
    const locale = query.optional('locale') ?? 'fr-FR';
    // Any refusal of the first file leads to the French one, a malformed locale included; if that
    // fails too, its 404 stands.
    return fileOf('text/html', CONTENTS, `${locale}/${params.name}`, '.html').catch(() =>
      fileOf('text/html', CONTENTS, `fr-FR/${params.name}`, '.html'),
    );
  });

  routes.get(PATHS.pays, () => COUNTRIES);

  routes.get(PATHS.parametreLegal, ({ today, query }) => {
    // The first four digits in a row count as the year: 2024-05-01 gives 46368. A year outside the
    // table, or a date without one, takes LATEST_CEILING.
    const year = (query.optional('date') ?? today).match(/\d{4}/)?.[0] ?? '';
    return query
      .list('code')
      .filter(code => code === 'PLF_AN_SS')
      .map(code => ({ code, valeur: SOCIAL_SECURITY_CEILINGS[year] ?? LATEST_CEILING }));
  });

  // Shared by both routes, so that the second can read what the first has signed.
  const signer = new Signer<Record<string, unknown>>();
  routes.post(
    PATHS.jwtGenerate,
    ({ body }) => new Content('text/plain; charset=utf-8', signer.sign(body.record('payload').all)),
  );
  routes.post(PATHS.jwtDecrypt, ({ body }) => {
    const claims = signer.read(body.text('token'));
    if (!claims) throw new Refusal(400);
    return claims;
  });
}

/** Yearly ceiling of the social security, in euros. */
const SOCIAL_SECURITY_CEILINGS: Record<string, number> = { 2023: 43992, 2024: 46368, 2025: 47100 };
const LATEST_CEILING = 48060;

/** A file below a folder of ours, by a name that can't lead out of it; 404 when there is none. */
async function fileOf(type: string, folder: URL, name: string, extension: string): Promise<Content> {
  // Only letters, digits, _ and - between single slashes. No dot gets through, so fr/common passes
  // while ../common and /common give 404.
  if (!/^[\w-]+(\/[\w-]+)*$/.test(name)) throw new Refusal(404);
  try {
    return new Content(`${type}; charset=utf-8`, await readFile(new URL(name + extension, folder)));
  } catch {
    throw new Refusal(404);
  }
}

function theme({ accent }: Edition): string {
  return `:root {
  --qeb-c-background: #ffffff;
  --qeb-c-white: #ffffff;
  --qeb-c-alert: #b3261e;
  --qeb-edition-accent: ${accent};
  --qeb-edition-tint: ${accent};
}
`;
}
