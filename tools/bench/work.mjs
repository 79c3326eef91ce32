import * as esbuild from 'esbuild';
import { COMPILE_ALL } from '../finish-page.mjs';

export async function bundle(file) {
  const { outputFiles } = await esbuild.build({
    entryPoints: [file],
    tsconfig: 'apps/qeb/tsconfig.app.json',
    // the same files of each library as in the application
    conditions: ['es2020', 'es2015', 'module'],
    mainFields: ['es2020', 'es2015', 'browser', 'module', 'main'],
    define: { ngDevMode: 'false' },
    bundle: true,
    minify: true,
    write: false,
  });
  return COMPILE_ALL + outputFiles[0].text;
}

/** Runs a script in an empty page. It gives milliseconds through its global function `bench`. */
export async function work(page, script) {
  await page.route('**/empty', route => route.fulfill({ contentType: 'text/html', body: '' }));
  await page.route('**/work.js', route => route.fulfill({ contentType: 'text/javascript', body: script }));
  await page.goto('/empty');
  await page.addScriptTag({ url: '/work.js' });
  return { 'work (ms)': await page.evaluate(() => window.bench()) };
}
