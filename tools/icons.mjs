// Writes the icons that apps/qeb/icons.json names, from the package that draws them, under the names that screens use:
// their outlines for `app-icon`, and a file each for pages and widgets that are given an address.
import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';

/** What the identifier page shows comes with its script; the others come together, when one of them is needed. */
const FIRST = ['arrow_simple_down', 'arrow_simple_next', 'eye-slash', 'help', 'info'];

const app = new URL('../apps/qeb/', import.meta.url);
const symbols = new URL('../node_modules/@material-symbols/svg-400/', import.meta.url);
const files = new URL('public/assets/icons/', app);
const outlines = new URL('src/app/shared/ui/icon/outlines/', app);
const names = JSON.parse(readFileSync(new URL('icons.json', app), 'utf8'));

mkdirSync(files, { recursive: true });
for (const file of readdirSync(files)) {
  if (file.endsWith('.svg') && !(file.slice(0, -'.svg'.length) in names)) rmSync(new URL(file, files));
}
write(new URL('LICENSE.txt', files), readFileSync(new URL('LICENSE', symbols), 'utf8'));
const groups = { first: {}, others: {} };
for (const [name, symbol] of Object.entries(names)) {
  const svg = readFileSync(new URL(`rounded/${symbol}.svg`, symbols), 'utf8');
  // Shown as an image, an icon takes no colour from the page: it is drawn in ink.
  write(
    new URL(`${name}.svg`, files),
    svg.replace('width="48" height="48"', 'width="24" height="24" fill="#16201f"'),
  );
  const outline = /viewBox="0 -960 960 960"><path d="([^"]+)"\/><\/svg>/.exec(svg)?.[1];
  if (!outline) throw new Error(`The icon "${symbol}" is not one outline on the usual grid.`);
  groups[FIRST.includes(name) ? 'first' : 'others'][name] = outline;
}

mkdirSync(outlines, { recursive: true });
for (const [group, icons] of Object.entries(groups)) {
  write(new URL(`${group}.json`, outlines), JSON.stringify(icons));
}

/** Leaves alone what is up to date: other checks and builds read these files while this one runs. */
function write(file, text) {
  if (!existsSync(file) || readFileSync(file, 'utf8') !== text) writeFileSync(file, text);
}
