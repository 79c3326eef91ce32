// Puts the keys of texts and icons in order: two changes then seldom meet on one line. `npm run format` runs it.
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';

const TEXTS = 'apps/qeb/texts';
const files = readdirSync(TEXTS, { recursive: true }).filter(name => name.endsWith('.json'));

for (const file of [...files.map(name => `${TEXTS}/${name}`), 'apps/qeb/icons.json']) {
  const text = readFileSync(file, 'utf8');
  const entries = Object.entries(JSON.parse(text)).sort(([a], [b]) => (a < b ? -1 : 1));
  const sorted = `${JSON.stringify(Object.fromEntries(entries), null, 2)}\n`;
  if (sorted === text) continue;
  if (process.argv.includes('--check')) {
    console.error(`${file}: a key is out of order or stands twice. Run \`npm run format\`.`);
    process.exitCode = 1;
  } else {
    writeFileSync(file, sorted);
  }
}
