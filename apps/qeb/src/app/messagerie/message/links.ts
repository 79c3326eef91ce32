import type { Environment } from '../../../environments/environment.model';

type Patterns = Environment['outsideLinks'];

/**
 * Prepares the links of a message: those to other sites open apart, and those to a document of the back office
 * carry its name in their identifier, for `appNewsDocument`. The result is not cleaned.
 */
export function rewriteLinks(html: string, messageId: string, patterns: Patterns): string {
  const { body } = new DOMParser().parseFromString(html, 'text/html');
  for (const link of body.querySelectorAll('a[href]')) {
    const address = link.getAttribute('href') ?? '';
    if (isOutside(address, patterns)) {
      set(link, { class: 'externalLink', target: '_blank', rel: 'noreferrer' });
    } else if (address.startsWith('FS_SEIBEL:')) {
      link.removeAttribute('href');
      set(link, {
        id: `message-content-${messageId}${address}`,
        style: `cursor: pointer; ${link.getAttribute('style') ?? ''}`.trim(),
        // Without an address it is no link to a keyboard or a screen reader.
        role: 'link',
        tabindex: '0',
      });
    }
  }
  return body.innerHTML;
}

/** An empty pattern would match every address. */
function isOutside(address: string, { beginWith, contain }: Patterns): boolean {
  return (
    ['https://www.', ...beginWith].some(start => start && address.startsWith(start)) ||
    contain.some(part => part && address.includes(part))
  );
}

function set(link: Element, attributes: Record<string, string>): void {
  for (const [name, value] of Object.entries(attributes)) link.setAttribute(name, value);
}
