import { configuration } from '../run/configuration';
import { ofRun } from '../run/memory';
import { Refusal } from '../http/refusal';
import type { Call } from '../http/routes';

const spent = ofRun(() => new Set<string>());

/** The application may switch the captcha off on these addresses alone. */
const CAN_SKIP =
  /virtualKeyboard|public\/loginPerdu|passwordPerdu|resetPassword|renouvellementMotDePasse|changerMotDePasse/;

/** Wants a solution that never served: it is spent by this request, however that ends. */
export function solveCaptcha({ run, query, body, request }: Call): void {
  if (!configuration(run).recaptchaEnabled) return;
  const address = request.routeOptions.url ?? '';
  if (run.settings.captchaCanBeSkipped && query.flag('disableCaptcha', false) && CAN_SKIP.test(address))
    return;
  const solution = body.optional('captcha') ?? '';
  const solutions = spent({ run });
  if (!solution.startsWith('local-') || solutions.has(solution)) {
    throw new Refusal(400, 'La vérification anti-robot a échoué. Veuillez la refaire.');
  }
  solutions.add(solution);
}
