/** Moves the focus to the page: to the dialog over it, to what it asks, where it is a step, or else to its content. */
export function focusPage(options?: FocusOptions): void {
  const dialog = [...document.querySelectorAll<HTMLElement>('[role=dialog]')].at(-1);
  if (dialog) return dialog.focus(options);
  const page = document.querySelector<HTMLElement>('main');
  const question = page?.querySelector<HTMLElement>(':is(h1, h2)[tabindex]');
  if (page && !question) page.tabIndex = -1;
  (question ?? page)?.focus(options);
}
