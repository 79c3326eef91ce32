// Every text key that the code names has a French and an English text, and both languages say the same things.
import { readdirSync, readFileSync } from 'node:fs';

const TEXTS = 'apps/qeb/texts';
const LANGUAGES = ['fr-FR', 'en-GB'];
const NAMESPACE_LIST = 'libs/front-components/src/lib/glossim/namespaces.ts';
const SOURCES = ['apps/qeb/src', 'libs'];

/** Texts that are templates of HTML; elsewhere only the word that can be clicked is marked, with <u>. */
const HTML_TEXTS = [
  /^vuxo-core:m_alertes#/,
  /^journal#ui\.page\.journal\.listop\./,
  /^simulateur#accord\.confidentialite$/,
];
const MARKUP = /<(?!\/?u>)[a-z/!][^>]*>|&#?\w+;/i;

const faults = [];
const fileOf = (lng, namespace) => `${TEXTS}/${lng}/${namespace.replace(':', '/')}.json`;

const texts = Object.fromEntries(LANGUAGES.map(lng => [lng, readTexts(lng)]));
const namespaces = new Set(LANGUAGES.flatMap(lng => [...texts[lng].keys()]));

compareNamespaceList();
for (const namespace of namespaces) compareLanguages(namespace);
for (const file of SOURCES.flatMap(filesIn)) {
  if (/(?<!\.spec)\.(ts|html)$/.test(file)) checkSource(file);
}

if (faults.length) {
  console.error(`${faults.join('\n')}\n\n${faults.length} fault(s) in the texts. Keys and texts: ${TEXTS}.`);
  process.exit(1);
}

function filesIn(folder) {
  return readdirSync(folder, { recursive: true, withFileTypes: true })
    .filter(entry => entry.isFile())
    .map(entry => `${entry.parentPath}/${entry.name}`.replaceAll('\\', '/'));
}

function readTexts(lng) {
  const folder = `${TEXTS}/${lng}`;
  return new Map(
    filesIn(folder).map(file => [
      file.slice(folder.length + 1, -'.json'.length).replace('/', ':'),
      JSON.parse(readFileSync(file, 'utf8')),
    ]),
  );
}

function compareNamespaceList() {
  const listed = new Set(
    Array.from(readFileSync(NAMESPACE_LIST, 'utf8').matchAll(/^ {2}'(.+)',$/gm), ([, name]) => name),
  );
  for (const name of namespaces) {
    if (!listed.has(name)) faults.push(`${NAMESPACE_LIST}: add '${name}', which has a file of texts.`);
  }
  for (const name of listed) {
    if (!namespaces.has(name))
      faults.push(`${fileOf('fr-FR', name)}: missing, yet ${NAMESPACE_LIST} lists it.`);
  }
}

function compareLanguages(namespace) {
  const keys = new Set(LANGUAGES.flatMap(lng => Object.keys(texts[lng].get(namespace) ?? {})));
  for (const key of keys) {
    const found = LANGUAGES.map(lng => texts[lng].get(namespace)?.[key]);
    LANGUAGES.forEach((lng, i) => {
      const fault = faultOf(found[i], `${namespace}#${key}`, lng);
      if (fault) faults.push(`${fileOf(lng, namespace)}: "${key}" ${fault}`);
    });
    const [french, english] = found.map(placesOf);
    if (found.every(text => typeof text === 'string') && french !== english) {
      faults.push(
        `${fileOf('en-GB', namespace)}: "${key}" fills ${english || 'nothing'}, the French text ${french || 'nothing'}.`,
      );
    }
  }
}

function faultOf(text, fullKey, lng) {
  if (text === undefined) return 'has no text in this language: add it.';
  if (typeof text !== 'string') return 'must be a text: one flat record, full dotted key to text.';
  if (MARKUP.test(text) && !HTML_TEXTS.some(family => family.test(fullKey))) {
    return `holds markup (${text.match(MARKUP)[0]}): it would show as it is. Put it into the template.`;
  }
  const words = text.replace(/\{\{.*?\}\}|<[^>]*>/g, 'x');
  if (/ [€%]/.test(words)) return 'needs a no-break space (U+00A0) before € and %.';
  if (words.includes("'")) return `holds a straight apostrophe: write ’ instead.`;
  if (lng === 'fr-FR' && /(^|[^\u00a0])[:;!?»](\s|$)|«(?!\u00a0)/.test(words)) {
    return 'needs a no-break space (U+00A0) before : ; ! ? » and after «.';
  }
  return '';
}

function placesOf(text) {
  const names = Array.from(String(text).matchAll(/\{\{\s*(.+?)\s*\}\}/g), ([, name]) => `{{${name}}}`);
  return [...new Set(names)].sort().join(', ');
}

function checkSource(file) {
  const source = readFileSync(file, 'utf8');
  const code = source.replace(/\/\*[^]*?\*\/|<!--[^]*?-->|(?<=^|\s)\/\/.*$/gm, comment =>
    comment.replace(/\S/g, ' '),
  );
  const loaded = Array.from(code.matchAll(/<glossim\b[^>]*?\sns="([^"]*)"/g), ([, ns]) =>
    ns.split(','),
  ).flat();
  for (const { key, isPrefix, index } of keysIn(code)) {
    const [, named, rest] = key.match(/^([\w:-]+)#(.*)$/) ?? [];
    const namespace = named ?? 'default';
    const bare = rest ?? key;
    const line = code.slice(0, index).split('\n').length;
    if (named && named !== 'default' && loaded.length && !loaded.some(name => name.trim() === named)) {
      faults.push(`${file}:${line}: "${key}" is not loaded yet. Add ${named} to the "ns" of <glossim>.`);
    }
    const missing = LANGUAGES.filter(lng => {
      const record = texts[lng].get(namespace) ?? {};
      return isPrefix ? !Object.keys(record).some(name => name.startsWith(bare)) : !(bare in record);
    });
    if (missing.length) {
      const where = missing.map(lng => fileOf(lng, namespace)).join(' and ');
      faults.push(`${file}:${line}: "${key}"${isPrefix ? '…' : ''} has no text. Add it to ${where}.`);
    }
  }
}

/** Literal keys; one that goes on with a value is the prefix of a family, which needs one text at least. */
function* keysIn(code) {
  const literals = /(["'`])((?:[\w:-]+#|ui\.)[\w.-]*)(\1\s*\+|\$\{|\1)/g;
  for (const { 2: key, 3: end, index } of code.matchAll(literals)) {
    const isKey = key.includes('#') ? namespaces.has(key.split('#')[0]) : true;
    if (isKey) yield { key, isPrefix: end.length > 1 || /[._-]$/.test(key), index };
  }
  const unmistakable =
    /<trad\b[^>]*?\skey="([\w.-]+)"|'([\w.-]+)'\s*\|\s*translate\b|translateKey\('([\w.-]+)'/g;
  for (const { 1: a, 2: b, 3: c, index } of code.matchAll(unmistakable)) {
    const key = a ?? b ?? c;
    if (!key.startsWith('ui.')) yield { key, isPrefix: false, index };
  }
}
