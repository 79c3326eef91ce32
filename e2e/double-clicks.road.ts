import type { Locator } from '@playwright/test';
import { road } from './road';

road(
  'who double-clicks everything signs in, and confirms a bonus',
  async ({ page, atRest, typePassword }) => {
    const button = (name: string) => page.getByRole('button', { name, exact: true }).last();
    /** The second press falls on what the first one has brought. */
    const doubleClick = async (name: string, brought: Locator) => {
      await button(name).hover();
      const { x, y, width, height } = (await button(name).boundingBox())!;
      const middle = [x + width / 2, y + height / 2] as const;
      await page.mouse.click(...middle);
      await brought.hover();
      await page.mouse.move(...middle);
      await page.mouse.down({ clickCount: 2 });
      await page.mouse.up({ clickCount: 2 });
    };

    await page.goto('#/connexion');
    await atRest();
    await page.getByLabel('Identifiant', { exact: true }).fill('10000070');
    await doubleClick('Continuer', page.locator('#btn-0'));
    await typePassword();
    await doubleClick('Me connecter', page.getByText('Bonjour Béatrice'));

    await page.goto('#/prime/OI-7001');
    await button('Faire mon choix').click();
    await button('Continuer').click();
    await page.getByRole('textbox', { name: 'Part placée' }).fill('100');
    await button('Continuer').click();
    await page.getByRole('textbox', { name: /Retraite collective/ }).fill('1000');
    await button('Continuer').click();
    await button('Répartir comme mon épargne').click();
    await button('Continuer').click();
    await page.getByRole('checkbox').check();
    await doubleClick('Confirmer', page.getByRole('dialog'));
    await doubleClick('J’ai compris', page.getByLabel(/^Code/));
    await page.getByLabel(/^Code/).fill('111111');
    await doubleClick('Confirmer', page.getByText('Votre choix est enregistré'));
  },
);
