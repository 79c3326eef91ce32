import DOMPurify from 'dompurify';

const purify = DOMPurify(window);

purify.addHook('uponSanitizeElement', (node, { tagName }) => {
  if (tagName === 'iframe' && !(node as HTMLIFrameElement).src.startsWith('https:'))
    node.parentNode?.removeChild(node);
});

purify.addHook('afterSanitizeAttributes', node => {
  const keeps = ['noreferrer', 'external'].includes(node.getAttribute('rel') ?? '');
  if (node.tagName === 'A' && node.getAttribute('target') === '_blank' && !keeps) {
    node.setAttribute('rel', 'noreferrer');
  }
});

/** Keeps what articles and messages are made of (styles, frames, videos, identifiers) and drops what runs. */
export function cleanHtml(html: string): string {
  return purify.sanitize(html, {
    ADD_TAGS: ['iframe'],
    ADD_ATTR: ['target', 'allow', 'allowfullscreen', 'frameborder', 'playsinline'],
    // Without it a style sheet at the very beginning is lost.
    FORCE_BODY: true,
  });
}
