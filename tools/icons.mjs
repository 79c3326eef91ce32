// Writes the icons that apps/qeb/icons.json names, from the package that draws them, under the names that screens use.
import { cpSync, mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';

const app = new URL('../apps/qeb/', import.meta.url);
const symbols = new URL('../node_modules/@material-symbols/svg-400/', import.meta.url);
const icons = new URL('public/assets/icons/', app);
const names = JSON.parse(readFileSync(new URL('icons.json', app), 'utf8'));

rmSync(icons, { recursive: true, force: true });
mkdirSync(icons, { recursive: true });
cpSync(new URL('LICENSE', symbols), new URL('LICENSE.txt', icons));
for (const [name, symbol] of Object.entries(names)) {
  const svg = readFileSync(new URL(`rounded/${symbol}.svg`, symbols), 'utf8');
  // Shown as an image, an icon takes no colour from the page: it is drawn in ink.
  writeFileSync(
    new URL(`${name}.svg`, icons),
    svg.replace('width="48" height="48"', 'width="24" height="24" fill="#16201f"'),
  );
}
