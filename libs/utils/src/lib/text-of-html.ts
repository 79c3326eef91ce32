/** The words of a piece of HTML, without its markup. Nothing in it is run or fetched. */
export function textOfHtml(html: string | null | undefined): string {
  return new DOMParser().parseFromString(html ?? '', 'text/html').body.textContent ?? '';
}
