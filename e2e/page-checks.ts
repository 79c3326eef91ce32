import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import type { Page } from '@playwright/test';
import type { AxeResults, RunOptions } from 'axe-core';

/** What is wrong with the page as it is now, one sentence each. */
export async function faultsOf(page: Page): Promise<string[]> {
  return [...(await page.evaluate(gapsAndOverflow)), ...(await accessFaults(page))];
}

/** Runs in the page. */
function gapsAndOverflow(): string[] {
  const faults: string[] = [];
  const texts = [document.body.innerText];
  for (const element of document.querySelectorAll('[aria-label], [title], [placeholder], [alt]')) {
    for (const name of ['aria-label', 'title', 'placeholder', 'alt'])
      texts.push(element.getAttribute(name) ?? '');
  }
  // A key without a text is shown as it is ("ui.page.profil.titre"), a missing value as its place ("{{nom}}").
  const bare = /(?<![\w@./-])(?!www\.)[a-z][\w-]*(?:\.[\w-]+){2,}(?![\w@/])|\{\{.*?\}\}/g;
  for (const found of new Set(texts.join('\n').match(bare))) faults.push(`no text: ${found}`);

  for (const icon of document.querySelectorAll('app-icon')) {
    if (!icon.querySelector('[d]')) faults.push(`no icon: ${icon.getAttribute('data-icon')}`);
  }

  const { scrollWidth, clientWidth } = document.documentElement;
  if (scrollWidth > clientWidth) faults.push(`${scrollWidth - clientWidth} px wider than the screen`);
  return faults;
}

const AXE = readFileSync(createRequire(import.meta.url).resolve('axe-core/axe.min.js'), 'utf8');
const WCAG_22_AA: RunOptions = {
  runOnly: ['wcag2a', 'wcag2aa', 'wcag21a', 'wcag21aa', 'wcag22aa'],
  resultTypes: ['violations'],
};

async function accessFaults(page: Page): Promise<string[]> {
  if (!(await page.evaluate(() => 'axe' in globalThis))) await page.evaluate(AXE);
  return page.evaluate(async options => {
    const { axe } = globalThis as unknown as { axe: { run(options: RunOptions): Promise<AxeResults> } };
    const { violations } = await axe.run(options);
    return violations.flatMap(({ help, nodes }) =>
      nodes.map(({ html, target }) => `${help}: ${target} ${html}`),
    );
  }, WCAG_22_AA);
}
