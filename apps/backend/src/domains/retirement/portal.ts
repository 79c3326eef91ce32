import type { Routes } from '../../http/routes';
import { redeemHandOff } from '../session';
import { standInPage } from './stand-in-page';

const PORTAL = '/public/portail';

/** The token stands behind "#", so only a script can read it. */
const SIGN_IN = `(async () => {
  const query = new URLSearchParams(location.hash.split('?')[1]);
  const answer = await fetch('${PORTAL}', { method: 'POST', body: query });
  const { prenom } = await answer.json();
  document.querySelector('p').textContent = answer.ok
    ? 'Bonjour ' + prenom + '. Ici s’ouvre la page ' + atob(query.get('callbackUrl')) + '.'
    : 'Ce lien a déjà servi ou a expiré.';
})();`;

/** Stands in for the web portal, once the switch `config` names it as `qebBaseUrl`. */
export function portal(routes: Routes): void {
  routes.get(PORTAL, () => standInPage('Portail web', `<p role="status"></p><script>${SIGN_IN}</script>`));
  routes.post(PORTAL, call => ({
    prenom: redeemHandOff(call, call.body.text('authToken')).saver.individu.prenom,
  }));
}
