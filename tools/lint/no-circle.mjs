// A lint rule: no file comes back to itself through its imports, be they of types alone or lazy.
import { existsSync, readFileSync, statSync } from 'node:fs';
import { dirname, relative, resolve } from 'node:path';

const IMPORT = /(?:^(?:import|export)\b[^;'`=(]*|\bimport\()'(\.[^']*)'/gm;
const known = new Map();

export const noCircle = {
  meta: { type: 'problem', schema: [] },
  create({ physicalFilename: file, report }) {
    const check = ({ source }) => {
      const target = source?.value.startsWith('.') && fileOf(file, source.value);
      const way = target && wayTo(file, target, new Set());
      if (!way) return;
      const names = way.map(step => relative(dirname(file), step)).join(' → ');
      report({ node: source, message: `A circle of files: ${names}. Move what both need to a third file.` });
    };
    return {
      ImportDeclaration: check,
      ImportExpression: check,
      ExportAllDeclaration: check,
      ExportNamedDeclaration: check,
    };
  },
};

function wayTo(goal, from, seen) {
  if (from === goal) return [goal];
  if (seen.has(from)) return undefined;
  seen.add(from);
  for (const next of importsOf(from)) {
    const way = wayTo(goal, next, seen);
    if (way) return [from, ...way];
  }
  return undefined;
}

/** Read again when the file has changed: an editor keeps the linter running. */
function importsOf(file) {
  const changed = statSync(file, { throwIfNoEntry: false })?.mtimeMs;
  if (changed === undefined) return [];
  if (known.get(file)?.changed !== changed) {
    const names = Array.from(readFileSync(file, 'utf8').matchAll(IMPORT), ([, name]) => fileOf(file, name));
    known.set(file, { changed, imports: names.filter(Boolean) });
  }
  return known.get(file).imports;
}

function fileOf(importer, name) {
  const path = resolve(dirname(importer), name);
  return [`${path}.ts`, `${path}/index.ts`].find(existsSync);
}
