/** Where the back arrow of a page inside a plan leads: to the page before, or to the plan when there is none. */
export function backLinkOf(root: string, codeDispositifMetier: string): string | undefined {
  return history.length > 1 ? undefined : `${root}/${codeDispositifMetier}`;
}
