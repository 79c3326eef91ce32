import { readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { transform } from 'esbuild';
import { rollup } from 'rollup';
import { minify } from 'terser';

/** Most visits begin with the sign-in. */
const START = ['connexion.module'];

/** What the home page always shows, and the frame around every later page. */
const HOME = [
  'dashboard.module',
  'saver-states',
  'entry-checks',
  'page-header.component',
  'keep-alive.component',
  'push-approval',
  'primes.component',
  'banniere.component',
  'popin.component',
  'communications.component',
  'contributions.component',
  'droits-rente.component',
  'wesave.component',
  'alerte-accordion.component',
];

/** The home page loads these ahead. What they share with the journeys keeps its own files, or it would bring them along. */
const PLANS = ['dispositifs.module'];

/** What every area behind the home page waits for: twenty small files otherwise, a round trip for each six. */
const JOURNEYS = ['journey-states'];

/**
 * Chromium then compiles a whole file while it comes in, beside the page's own work. Functions that are compiled one by
 * one as they are called take a phone half of the time that the start needs.
 */
export const COMPILE_ALL = '//# allFunctionsCalledOnLoad\n';

/**
 * Saves a phone the round trips of the start: the page holds its styles, and asks at once for one script. The sign-in is
 * in it, where most visits begin.
 */
export async function finishPage(folder, settings) {
  writeSettings(folder, settings);
  const page = join(folder, 'index.html');
  const html = readFileSync(page, 'utf8');
  const [script, main] = /<script src="(main-\w+\.js)".*?<\/script>/.exec(html);
  const [styles] = /styles-\w+\.css/.exec(html);
  const css = readFileSync(join(folder, styles), 'utf8');
  const start = await joinScripts(folder, main);
  const finished = html
    .replace(/<link rel="modulepreload"[^>]*>/g, '')
    .replace(/<link rel="stylesheet"[^>]*>/, () => `<style nonce="CSP_NONCE">${css}</style>`)
    // before everything else that the page asks for
    .replace(script, '')
    .replace('</title>', `$&${script.replace(main, start)}`);
  writeFileSync(page, finished);
  rmSync(join(folder, styles));
}

/** Pages read here what they need before the application runs, or without it. */
function writeSettings(folder, { backEndApiURI = '.', appStores = {} }) {
  const write = (name, place, text) => {
    const path = join(folder, name);
    const content = readFileSync(path, 'utf8');
    if (!content.includes(place)) throw new Error(`${name} has no ${place} any more: mend this list.`);
    writeFileSync(
      path,
      content.replace(place, () => text),
    );
  };
  write('index.html', 'name="back-end" content="."', `name="back-end" content="${backEndApiURI}"`);
  for (const page of ['offline.html', 'unsupported_browser.html']) {
    write(page, './public/theme', `${backEndApiURI}/public/theme`);
  }
  const sites = Object.values(appStores).filter(({ host }) => host);
  const linksTo = store =>
    JSON.stringify(Object.fromEntries(sites.map(site => [site.host, site[store] ?? ''])));
  write('static-pages.js', 'mobileAndroidUrls: {}', `mobileAndroidUrls: ${linksTo('android')}`);
  write('static-pages.js', 'mobileIosUrls: {}', `mobileIosUrls: ${linksTo('ios')}`);
}

/**
 * Adds to an area's script the names of all that a saver may still ask for there: later steps, dialogs, and what the
 * frame of every page loads late. core/app/fetch-ahead.ts fetches them before they are lost.
 */
function nameLateFiles(code, chunk, _options, { chunks }) {
  const areaOf = id => /([\w-]+)\.(?:module|routes)-\w+\.js$/.exec(id)?.[1];
  const area = chunk.moduleIds.map(areaOf).find(Boolean);
  if (!area || chunk.isEntry) return null;
  const all = Object.values(chunks);
  const main = all.find(({ isEntry }) => isEntry);
  const late = new Set();
  const add = name => {
    if (name === main.fileName || late.has(name)) return;
    late.add(name);
    [...chunks[name].imports, ...chunks[name].dynamicImports].forEach(add);
  };
  add(chunk.fileName);
  main.moduleIds
    .filter(id => !areaOf(id))
    .flatMap(id => this.getModuleInfo(id).dynamicallyImportedIds)
    .filter(id => !areaOf(id))
    .forEach(id => add(all.find(({ moduleIds }) => moduleIds.includes(id)).fileName));
  return `${code}\n(globalThis.lateFiles ??= {})['${area}'] = ${JSON.stringify([...late])};`;
}

/**
 * The builder cuts what lazy areas share into dozens of small files. This joins all that the start and the sign-in
 * need into one, and the small files of the areas into a few.
 */
async function joinScripts(folder, main) {
  const names = readdirSync(folder);
  const fileOf = part => {
    const found = names.filter(name => name.startsWith(`${part}-`));
    if (found.length !== 1)
      throw new Error(`The build has ${found.length} files "${part}", not one: mend the lists above.`);
    return resolve(folder, found[0]);
  };
  const entry = resolve(folder, main);
  const bundle = await rollup({ input: { main: entry }, preserveEntrySignatures: false, logLevel: 'warn' });
  const groups = new Map();
  const { output } = await bundle.generate({
    manualChunks(id, { getModuleInfo }) {
      if (!groups.size) {
        const putInto = group =>
          function add(file) {
            if (groups.has(file)) return;
            groups.set(file, group);
            getModuleInfo(file).importedIds.forEach(add);
          };
        [entry, ...START.map(fileOf)].forEach(putInto('main'));
        HOME.map(fileOf).forEach(putInto('home'));
        PLANS.map(fileOf).forEach(putInto(undefined));
        JOURNEYS.map(fileOf).forEach(putInto('journeys'));
      }
      return groups.get(id);
    },
    onlyExplicitManualChunks: true,
    experimentalMinChunkSize: 10_000,
    hashCharacters: 'base36',
    entryFileNames: '[name]-[hash].js',
    chunkFileNames: 'chunk-[hash].js',
    plugins: [{ name: 'late-files', renderChunk: nameLateFiles }],
  });
  for (const file of bundle.watchFiles) rmSync(file);
  for (const { fileName, code, isEntry, name } of output) {
    const isWaitedFor = isEntry || name === 'home';
    // terser takes its time, and 5 kB more off the file that everybody waits for
    const minified = isWaitedFor
      ? await minify(code, { module: true, ecma: 2022, compress: { passes: 2 } })
      : await transform(code, { minify: true, format: 'esm', target: 'es2022' });
    writeFileSync(join(folder, fileName), COMPILE_ALL + minified.code);
  }
  return output.find(({ isEntry }) => isEntry).fileName;
}
