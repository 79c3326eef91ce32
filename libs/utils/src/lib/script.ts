/** Adds an outside script to the page. Scripts added this way run in the order they came. */
export function addScript(address: string, attributes: Record<string, string> = {}): void {
  const script = document.createElement('script');
  for (const [name, value] of Object.entries(attributes)) script.setAttribute(name, value);
  script.async = false;
  script.src = address;
  document.head.append(script);
}

/** The same, but only once for each address. Says whether the script was new. */
export function getScript(address: string): boolean {
  const known = Array.from(document.scripts).some(script => script.getAttribute('src')?.includes(address));
  if (!known) addScript(address);
  return !known;
}
