/**
 * Whether a text holds an address under "/sso/". Merely fetching one replaces the session, so no outside content may
 * name it as a source. Any spelling counts that a browser or a server would read alike.
 */
export function holdsSignOnAddress(text: string): boolean {
  const character = (_: string, hex: string) => String.fromCharCode(parseInt(hex, 16));
  const asCss = text.replace(/\\([\da-f]{1,6})\s?/gi, character).replace(/\\\n?/g, '');
  return [text, asCss]
    .map(spelling => spelling.replace(/[\t\n\r]/g, '').replace(/%([\da-f]{2})/gi, character))
    .some(plain => /[/\\]sso(-redirect-new)?[/\\?;]/i.test(plain));
}
