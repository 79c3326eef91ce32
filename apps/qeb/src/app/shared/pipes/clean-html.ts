import DOMPurify from 'dompurify';
import { isOwnAddress } from '../../core/app/own-address';
import { holdsSignOnAddress, signsInHere } from '../../core/utils/sign-on-address';

/** With them, outside content could pass for one of our forms and ask for a password. */
const FORMS = ['form', 'input', 'textarea', 'select', 'option', 'optgroup', 'datalist', 'button'];
/** Enough for a video player. A frame can't navigate our window, open another or send a form. */
const SANDBOX = 'allow-scripts allow-same-origin allow-presentation';

const purify = DOMPurify(window);

// Both hooks read attributes: inside <svg>, properties such as `src` are missing or are no texts.
purify.addHook('uponSanitizeElement', (node, { tagName }) => {
  if (tagName !== 'iframe') return;
  const address = (node as Element).getAttribute('src') ?? '';
  // In a frame, our own pages would act with the saver's session: "#/logout" ends it.
  if (!address.startsWith('https:') || isOwnAddress(address)) node.parentNode?.removeChild(node);
});

purify.addHook('afterSanitizeAttributes', node => {
  for (const { name, value } of Array.from(node.attributes)) {
    const isLink = /^(a|area)$/.test(node.localName) && /^(xlink:)?href$/.test(name);
    if (isLink ? signsInHere(value) : holdsSignOnAddress(value)) node.removeAttribute(name);
  }
  if (node.localName === 'iframe') node.setAttribute('sandbox', SANDBOX);

  const target = node.getAttribute('target');
  // A "_blank" window gets no opener unless `rel` asks for one.
  const isExternal = target === '_blank' && node.getAttribute('rel') === 'external';
  if (target !== null && !isExternal) node.setAttribute('rel', 'noreferrer');
});

/**
 * Keeps what articles and messages are made of (style attributes, frames, videos, identifiers). Drops what runs,
 * what asks for input, and what reaches beyond the content's own box: style sheets, dialogs and popovers.
 */
export function cleanHtml(html: string): string {
  return purify.sanitize(html, {
    ADD_TAGS: ['iframe'],
    ADD_ATTR: ['target', 'allow', 'allowfullscreen', 'frameborder', 'playsinline'],
    FORBID_TAGS: [...FORMS, 'style', 'dialog'],
    FORBID_ATTR: ['popover', 'for'],
  });
}
