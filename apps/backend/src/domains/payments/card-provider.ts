import type { RetourCb } from '@zuv/models';
import { Refusal } from '../../http/refusal';
import { type Call, Content, type Routes } from '../../http/routes';
import { ofRun } from '../../run/memory';
import type { Run } from '../../run/run';
import { MINUTE, Tickets } from '../../run/tickets';
import { inEuros } from '../../savers/money';
import { siteOf } from '../../savers/portfolio';

/** Something to pay by card. */
export interface Checkout {
  reference: string;
  amount: number;
  retour: RetourCb;
  /** The status that the saver comes back with, in place of "refused" and "canceled". */
  unpaidStatus?: string;
  /** Tells what the saver has chosen, once. False when it is not paid after all. */
  settle: (isPaid: boolean) => boolean;
}

type Status = 'success' | 'refused' | 'canceled';
type Opened = Checkout & { application: string; status?: Status };

const BASE = '/public/paiement';
const CHOICES: Record<Status, string> = { success: 'Payer', refused: 'Refuser', canceled: 'Abandonner' };
const LASTS = 15 * MINUTE;
/** An address of the application, which can lead to no other site. */
const PAGE = /^(\/[\w-]+)+$/;

/** A ticket opens the provider's page once; that page then has an address of its own. */
const provider = ofRun(() => ({
  tickets: new Tickets<Opened>(),
  pages: new Tickets<Opened>(),
  /** Those that are held back. */
  notices: [] as (() => boolean)[],
}));

/** Gives the one-use ticket of a checkout. The saver comes back to the application that asked for it. */
export function openCheckout(call: Call, checkout: Checkout): string {
  const { retour } = checkout;
  const application = call.body.optional('application') ?? siteOf(call);
  const isOurs = [siteOf(call), ...call.run.settings.origins].includes(application);
  if (!isOurs || !PAGE.test(retour.paye) || !PAGE.test(retour.nonPaye)) throw new Refusal(400);
  return provider(call).tickets.issue({ ...checkout, application }, LASTS);
}

/** What a provider answers: a form that leads to its page. */
export function providerForm(ticket: string, name: 'PAYBOX' | 'form_pay'): string {
  return `<form name="${name}" method="post" action="${BASE}/entree"><input type="hidden" name="ticket" value="${ticket}"></form>`;
}

/** Tells what savers have chosen while the notices were held back. */
export function sendNotices(of: { run: Run }): void {
  for (const tell of provider(of).notices.splice(0)) tell();
}

/** Stands in for the card providers: their page, and their form inside ours. It needs no session, and no card. */
export function cardProvider(routes: Routes): void {
  routes.post(`${BASE}/entree`, call => {
    const { tickets, pages } = provider(call);
    const id = pages.issue(tickets.redeem(call.body.text('ticket')), LASTS);
    call.reply.code(303).header('Location', `${BASE}/page/${id}`);
    return new Content('text/plain', '');
  });
  routes.get(`${BASE}/page/:id`, call => page(provider(call).pages.look(call.params.id)));
  routes.post(`${BASE}/page/:id`, call => {
    const checkout = provider(call).pages.look(call.params.id);
    const status = settle(call, checkout, call.body.text('choix'));
    const { application, retour, reference, unpaidStatus = status } = checkout;
    const [address, told] = status === 'success' ? [retour.paye, status] : [retour.nonPaye, unpaidStatus];
    return leadTo(`${application}/#${address}?${new URLSearchParams({ status: told, reference })}`);
  });

  const embedded = `${BASE}/static/js/krypton-client/V4.0`;
  routes.get(
    `${embedded}/stable/kr-payment-form.min.js`,
    () => new Content('text/javascript; charset=utf-8', EMBEDDED_FORM),
  );
  routes.get(
    `${embedded}/ext/material.js`,
    () => new Content('text/javascript', '/* The stand-in has no theme. */'),
  );
  routes.get(`${embedded}/ext/material-reset.css`, () => new Content('text/css', EMBEDDED_STYLES));
  routes.post(`${BASE}/formulaire`, call => {
    const checkout = provider(call).tickets.redeem(call.body.text('ticket'));
    const status = settle(call, checkout, call.body.text('choix'));
    return { clientAnswer: { orderStatus: status === 'success' ? 'PAID' : 'UNPAID' } };
  });
}

/** A second press changes nothing. */
function settle(call: Call, checkout: Opened, choice: string): Status {
  if (!Object.hasOwn(CHOICES, choice)) throw new Refusal(400);
  if (!checkout.status) {
    const tell = () => checkout.settle(choice === 'success');
    checkout.status = choice as Status;
    if (call.run.switches.cardNotices === 'held') provider(call).notices.push(tell);
    else if (!tell() && choice === 'success') checkout.status = 'refused';
  }
  return checkout.status;
}

/** A page that goes there by itself: a phone's shell follows no redirect to its own address. */
function leadTo(address: string): Content {
  return new Content(
    'text/html; charset=utf-8',
    `<!doctype html><script>location.replace(${JSON.stringify(address)})</script>`,
  );
}

function page({ amount, reference }: Checkout): Content {
  const buttons = Object.entries(CHOICES).map(
    ([status, label]) => `<button name="choix" value="${status}">${label}</button>`,
  );
  return new Content(
    'text/html; charset=utf-8',
    `<!doctype html>
<html lang="fr">
<meta name="viewport" content="width=device-width, initial-scale=1">
<link rel="icon" href="data:,">
<title>Paiement par carte</title>
<style>
  body { max-width: 28rem; margin: 3rem auto; padding: 0 1.25rem; font: 1rem/1.5 system-ui, sans-serif; }
  form { display: grid; gap: 0.5rem; }
  button { min-height: 3rem; font: inherit; }
</style>
<main>
  <h1>Paiement de ${inEuros(amount)}</h1>
  <p>Référence ${reference}. Cette page tient lieu du prestataire : aucune carte n’est débitée.</p>
  <form method="post">${buttons.join('')}</form>
</main>
</html>`,
  );
}

const EMBEDDED_STYLES =
  '.kr-embedded { display: grid; gap: 8px; } .kr-embedded > [class^="kr-"]:empty { display: none; }';

/** Offers the page the library that `embedded-card-form.ts` expects, and draws three buttons in place of the card's fields. */
const EMBEDDED_FORM = `(() => {
  const address = new URL('${BASE}/formulaire', document.currentScript.src);
  window.vantrelForm = {
    setFormConfig: async () => {},
    onSubmit: handler => {
      const form = document.querySelector('.kr-embedded');
      for (const [choix, label] of Object.entries(${JSON.stringify(CHOICES)})) {
        const button = Object.assign(document.createElement('button'), { type: 'button', className: 'btn', textContent: label });
        button.onclick = async () => {
          for (const each of form.querySelectorAll('button')) each.disabled = true;
          const body = new URLSearchParams({ ticket: form.getAttribute('kr-form-token'), choix });
          handler(await fetch(address, { method: 'POST', body }).then(answer => answer.json(), () => ({})));
        };
        form.append(button);
      }
    },
  };
})();`;
