/** Key of why the code for a new address or number was refused; empty where the code isn't to blame. */
export function codeRefusal(status: number | undefined): string {
  // The change was cancelled meanwhile.
  if (status === 404) return 'ui.component.email.cancelled';
  return status === 401 || status === 422 ? 'ui.component.email.wrong_code' : '';
}
