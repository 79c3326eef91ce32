import { Content } from '../../http/routes';

/** A plain page in place of another firm's site. Both texts are HTML: nothing of a request belongs in them unchecked. */
export function standInPage(title: string, body: string): Content {
  return new Content(
    'text/html; charset=utf-8',
    `<!doctype html>
<html lang="fr">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${title}</title>
<link rel="icon" href="data:,">
<style>body { max-width: 32rem; margin: 3rem auto; padding: 0 1.25rem; font: 1rem/1.5 system-ui, sans-serif; }</style>
<main><h1>${title}</h1>${body}</main>
</html>`,
  );
}
