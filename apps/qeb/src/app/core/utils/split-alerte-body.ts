import type { Alerte } from '@zuv/models';
import { currentBaseUrl } from '../app/base-url';

/**
 * Splits the HTML of an alert into its title and its `div` blocks; a block inside another one comes twice.
 * Documents and images of the back end get the address and the account keeper that they need.
 */
export function splitAlerteBody(
  html: string,
  alerte: Pick<Alerte, 'title'>,
  { idTc }: { idTc: string | undefined },
): { title: string; body: string } {
  const page = new DOMParser().parseFromString(html, 'text/html');
  const heading = page.querySelector('.c-card--title');
  heading?.remove();

  const resource = (path: string | null) =>
    `${withoutCredentials(currentBaseUrl())}${path ?? ''}?idTc=${idTc ?? ''}&categorie=ALERTES`;
  for (const link of page.querySelectorAll('.pdf')) {
    link.setAttribute('href', resource(link.getAttribute('href')));
  }
  for (const image of page.querySelectorAll('img[src*="public/resource"]:not([src*="idTc"])')) {
    image.setAttribute('src', resource(image.getAttribute('src')));
  }

  const blocks = Array.from(page.querySelectorAll('div'), block => block.outerHTML);
  return { title: heading ? (heading.textContent ?? '') : alerte.title, body: blocks.join('') };
}

/** The address of a test site may hold a name and a password, which no link may show. */
function withoutCredentials(address: string): string {
  if (!/^https?:/.test(address)) return address;
  const { origin, pathname } = new URL(address);
  return origin + pathname.replace(/\/$/, '');
}
