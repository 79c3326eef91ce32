import { readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join, resolve } from 'node:path';

/**
 * The builder cuts what lazy areas share into dozens of small files, and each costs a phone a request.
 * This joins all that the start needs into one file, and the small files of the areas into a few.
 */
export async function mergeChunks(folder) {
  const { rollup } = await import('rollup');
  const main = readdirSync(folder).find(name => /^main-\w+\.js$/.test(name));
  const entry = resolve(folder, main);
  const bundle = await rollup({
    input: { main: entry },
    treeshake: false,
    preserveEntrySignatures: false,
    logLevel: 'warn',
  });
  const { output } = await bundle.generate({
    manualChunks: { main: [entry] },
    experimentalMinChunkSize: 10_000,
    compact: true,
    hashCharacters: 'base36',
    entryFileNames: '[name]-[hash].js',
    chunkFileNames: 'chunk-[hash].js',
  });
  for (const file of bundle.watchFiles) rmSync(file);
  for (const { fileName, code } of output) writeFileSync(join(folder, fileName), code);

  const page = join(folder, 'index.html');
  const html = readFileSync(page, 'utf8')
    .replace(main, output.find(({ isEntry }) => isEntry).fileName)
    .replace(/<link rel="modulepreload"[^>]*>/g, '');
  writeFileSync(page, html);
}
