import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import type { Page } from '@playwright/test';
import type { AxeResults, RunOptions } from 'axe-core';

/** What is wrong with the page as it is now, one sentence each. */
export async function faultsOf(page: Page): Promise<string[]> {
  return [
    ...(await page.evaluate(gapsAndOverflow)),
    ...(await accessFaults(page)),
    ...(await unnamedControls(page)),
  ];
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

const NAMED_ROLES = ['button', 'checkbox', 'combobox', 'link', 'radio', 'slider', 'switch', 'textbox'];

/** What the browser itself tells a screen reader: axe works names out in a way of its own. */
async function unnamedControls(page: Page): Promise<string[]> {
  const session = await page.context().newCDPSession(page);
  const { nodes } = await session.send('Accessibility.getFullAXTree');
  await session.detach();
  const byId = new Map(nodes.map(node => [node.nodeId, node]));
  const nameOf = (node: (typeof nodes)[number]) =>
    String(node.name?.value ?? '')
      .replace(/\s+/g, ' ')
      .trim();
  const faults: string[] = [];
  for (const node of nodes) {
    const role = String(node.role?.value);
    if (node.ignored) continue;
    if (NAMED_ROLES.includes(role) && !nameOf(node)) faults.push(`no name: ${role}`);
    if (role !== 'heading') continue;
    // A card that is one link is known by its heading.
    let around = byId.get(node.parentId ?? '');
    while (around && around.role?.value !== 'link') around = byId.get(around.parentId ?? '');
    if (around && !nameOf(around).includes(nameOf(node)))
      faults.push(`not in its link's name: ${nameOf(node)}`);
  }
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
