/** `{{name}}`, as translations, alerts and managed contents write it. */
const PLACE = /\{\{\s*([^{}]+?)\s*\}\}/g;

const ENTITIES: Readonly<Record<string, string>> = {
  '&': '&amp;',
  '<': '&lt;',
  '>': '&gt;',
  '"': '&quot;',
  "'": '&#x27;',
};

/** Fills the places of a text; a missing value leaves nothing. */
export function fillTemplate(template: string, values: Readonly<Record<string, unknown>>): string {
  return template.replace(PLACE, (_place, name: string) =>
    Object.hasOwn(values, name) ? String(values[name] ?? '') : '',
  );
}

/** The same for a template of HTML: no value can add markup. */
export function fillHtmlTemplate(template: string, values: Readonly<Record<string, unknown>>): string {
  return template.replace(PLACE, place => escapeHtml(fillTemplate(place, values)));
}

export function escapeHtml(text: string): string {
  return text.replace(/[&<>"']/g, character => ENTITIES[character]!);
}
