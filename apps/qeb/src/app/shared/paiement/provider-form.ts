/** What is taken from a card provider's HTML: none of its markup ever enters the page. */
export interface ProviderForm {
  action: string;
  method: 'get' | 'post';
  fields: [name: string, value: string][];
}

/**
 * Reads the form named "PAYBOX", else "form_pay". Throws when there is none, or when it leads neither to an https
 * address nor to our back end.
 */
export function readProviderForm(html: string, backEnd: URL): ProviderForm {
  const answer = new DOMParser().parseFromString(html, 'text/html');
  const form = answer.querySelector('form[name="PAYBOX"]') ?? answer.querySelector('form[name="form_pay"]');
  // A field named like a member of its form hides that member.
  const attribute = (name: string) => form && Element.prototype.getAttribute.call(form, name);
  const address = attribute('action');
  const action = address ? new URL(address, backEnd) : undefined;
  if (!form || !action || (action.protocol !== 'https:' && action.origin !== backEnd.origin)) {
    throw new Error('The card provider’s answer holds no form that can be followed');
  }
  const inputs = Array.from(answer.querySelectorAll<HTMLInputElement>('input[name]'));
  return {
    action: action.href,
    method: attribute('method')?.toLowerCase() === 'post' ? 'post' : 'get',
    fields: inputs.filter(input => input.form === form).map(({ name, value }) => [name, value]),
  };
}

/** Leaves the application for the provider's page. */
export function submitProviderForm({ action, method, fields }: ProviderForm): void {
  const form = Object.assign(document.createElement('form'), { action, method, hidden: true });
  document.body.append(form);
  form.append(
    ...fields.map(([name, value]) =>
      Object.assign(document.createElement('input'), { type: 'hidden', name, value }),
    ),
  );
  HTMLFormElement.prototype.submit.call(form);
}
