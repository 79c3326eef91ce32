/** Title and body of the traffic-information page; empty texts when it has none. */
export function splitInfoTrafic(html: string): { title: string; body: string } {
  const page = new DOMParser().parseFromString(html, 'text/html');
  const inner = (selector: string) => page.querySelector(selector)?.innerHTML ?? '';
  return { title: inner('.title'), body: inner('.body') };
}
