import type { Page } from '@playwright/test';

/** Types a password on the keypad that comes next, whose digits are mixed: call it before the page opens. */
export async function typeOnNextKeypad(page: Page, password = '123456'): Promise<void> {
  const answer = await page.waitForResponse(/virtualKeyboard\?/);
  const { id } = (await answer.json()) as { id: string };
  const keypad = await page.request.get(`/local/keypads/${id}`);
  const { digits } = (await keypad.json()) as { digits: string };
  for (const digit of password) {
    await page.locator('app-virtual-keyboard .keys button').nth(digits.indexOf(digit)).click();
  }
}
