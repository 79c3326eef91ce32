import type { Page } from '@playwright/test';
import { type InstructionVersement, PATHS, VERSEMENT_PATHS } from '@zuv/models';
import { expect } from './road';

/** The moves of a saver who pays in. */
export function paying(page: Page) {
  const press = (name: string | RegExp) => page.getByRole('button', { name }).first().click();
  const asks = (name: string | RegExp) => expect(page.getByRole('heading', { name }).first()).toBeVisible();
  const amount = (place = 0) => page.getByRole('textbox', { name: 'Montant', exact: true }).nth(place);

  /** Under the amounts. The same is spoken from elsewhere in the page, some time later. */
  const outcome = (hasText: string) => page.locator('.outcome', { hasText });

  /** Presses "Continuer" and waits for the next question. */
  async function goOn(question: string | RegExp): Promise<void> {
    await press('Continuer');
    await asks(question);
  }

  async function toAmounts(goal: string, rhythm = 'Verser une fois'): Promise<void> {
    await page.goto('#/versement');
    await press(goal);
    if (goal.includes('impôt')) await goOn('peut réduire votre impôt');
    await goOn('À quel rythme');
    await press(rhythm);
    await goOn('Combien voulez-vous');
  }

  /** A one-off payment into the savings plan, as far as the choice of its mode. */
  async function toMode(euros: string): Promise<void> {
    await toAmounts('Épargner pour');
    await amount().fill(euros);
    await goOn('Sur quels fonds');
    await press('Répartir comme mon épargne');
    await goOn('Comment voulez-vous payer');
  }

  async function toRecap(mode: string): Promise<void> {
    await press(mode);
    await goOn('Tout est-il exact');
  }

  async function typeCode(code = '111111'): Promise<void> {
    await page.getByRole('dialog').getByRole('textbox').fill(code);
    await page.keyboard.press('Enter');
  }

  /** Gives every consent and confirms, past the alert of a retirement plan where there is one. */
  async function confirm({ isWarned = false } = {}): Promise<void> {
    for (const consent of await page.getByRole('checkbox').all()) await consent.check();
    await press('Confirmer');
    if (isWarned) await press('J’ai compris');
    await typeCode();
  }

  /** The same saver pays from another device. */
  async function payElsewhere(instruction: InstructionVersement): Promise<void> {
    const post = async (path: string, data: object) => {
      const answer = await page.request.post(path, { data });
      expect(answer.ok(), await answer.text()).toBe(true);
      return answer.json() as Promise<Record<string, string>>;
    };
    const { idEvenement } = await post(PATHS.confirmOperation, { listOperations: ['VERSEMENT'] });
    await post(VERSEMENT_PATHS.exceptionnel, {
      instructions: [instruction],
      montantVersement: instruction.valeur,
      modeReglement: 'PRELEV',
      code: '111111',
      codeVerify: idEvenement,
    });
  }

  /** The bodies of the payments that are posted from now on. */
  function posts(): Record<string, unknown>[] {
    const { exceptionnel, programmes, peruPercola } = VERSEMENT_PATHS;
    const bodies: Record<string, unknown>[] = [];
    page.on('request', request => {
      const { pathname } = new URL(request.url());
      const isPayment = [exceptionnel, programmes, peruPercola, '/versement'].some(path =>
        pathname.endsWith(path),
      );
      if (isPayment && request.method() === 'POST')
        bodies.push(request.postDataJSON() as Record<string, unknown>);
    });
    return bodies;
  }

  return {
    press,
    asks,
    amount,
    outcome,
    goOn,
    toAmounts,
    toMode,
    toRecap,
    typeCode,
    confirm,
    payElsewhere,
    posts,
  };
}
