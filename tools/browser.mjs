// The browser of the end-to-end roads and the benchmark: the system's own Chromium, or the one that CHROMIUM names.
import { accessSync, constants } from 'node:fs';
import { delimiter, join } from 'node:path';
import { run } from './steps.mjs';

const WHOLE = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];
/** Chromium without its windows and menus: the same pages for little more than half of the processor time. */
const SHELL = 'chromium-headless-shell';
/** Where macOS and Windows keep theirs, which stand on no PATH. */
const INSTALLED = [
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  'C:\\Program Files\\Google\\Chrome\\Application\\chrome.exe',
  'C:\\Program Files (x86)\\Microsoft\\Edge\\Application\\msedge.exe',
];

/** The benchmark wants a browser as savers have it. */
export const findWholeBrowser = () => find(WHOLE);
export const findBrowser = () => find([SHELL, ...WHOLE]);

function find(names) {
  if (process.env.CHROMIUM) return process.env.CHROMIUM;
  const folders = (process.env.PATH ?? '').split(delimiter);
  const onPath = names.flatMap(name => folders.map(folder => join(folder, name)));
  return [...onPath, ...INSTALLED].find(isExecutable);
}

/** Installs Debian's Chromium where there is none and this user may; otherwise says what is missing. */
export function installBrowser() {
  if (!findBrowser() && process.getuid?.() === 0 && isExecutable('/usr/bin/apt-get')) {
    console.log('Installing Chromium …');
    run('apt-get', ['update', '-qq']);
    run('apt-get', ['install', '-qq', '--no-install-recommends', 'chromium', SHELL]);
  }
  if (!findBrowser()) {
    console.error(
      'The tests drive Chromium, and there is none on PATH. Install it, or name one: CHROMIUM=/path/to/it npm test',
    );
    process.exit(1);
  }
}

function isExecutable(path) {
  try {
    accessSync(path, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}
