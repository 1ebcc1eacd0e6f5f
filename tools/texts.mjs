// Joins the texts that lie beside each feature into the one flat file per locale that the app loads. Stops on two
// different texts under one key, and on a key that the code uses and no file has.
import { mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { basename, join } from 'node:path';
import { fileURLToPath } from 'node:url';

const root = fileURLToPath(new URL('../', import.meta.url));
const locales = ['en_US', 'id_ID', 'ar_AE', 'ja_JP', 'th_TH', 'zh_ZH', 'ko_KO', 'ms_MY'];
const files = readdirSync(join(root, 'src/app'), { recursive: true }).map(file => join(root, 'src/app', file));
const problems = [];

function joined(locale) {
  const texts = {};
  const from = {};
  for (const file of files.filter(name => name.endsWith(`texts/${locale}.json`))) {
    for (const [key, text] of Object.entries(JSON.parse(readFileSync(file, 'utf8')))) {
      if (key in texts && texts[key] !== text)
        problems.push(`${locale} "${key}" reads differently in ${from[key]} and ${file}`);
      texts[key] = text;
      from[key] = file;
    }
  }
  return texts;
}

const english = joined('en_US');
const isKey = text => !/\s/.test(text) && /[a-z]/i.test(text);
const uses = [
  /'([^'\n]+)'\s*\|\s*tv?\b/g,
  /\b(?:tv?|getTranslatedString|showToast|showToastWithOk|showErrorToastWithMessage|showResponseErrorToast)\(\s*'([^'\n]+)'/g,
];
for (const file of files.filter(name => /\.(ts|html)$/.test(name) && !name.endsWith('.spec.ts'))) {
  const code = readFileSync(file, 'utf8');
  for (const use of uses)
    for (const [, key] of code.matchAll(use))
      if (isKey(key) && !(key in english)) problems.push(`"${key}" (${basename(file)}) has no text`);
}

if (problems.length) {
  console.error([...new Set(problems)].join('\n'));
  process.exit(1);
}

mkdirSync(join(root, 'src/assets/i18n'), { recursive: true });
for (const locale of locales) {
  const texts = locale === 'en_US' ? english : { ...english, ...joined(locale) };
  const sorted = Object.fromEntries(Object.entries(texts).sort(([a], [b]) => (a < b ? -1 : 1)));
  writeFileSync(join(root, `src/assets/i18n/${locale}.json`), JSON.stringify(sorted));
}
if (problems.length) {
  console.error(problems.join('\n'));
  process.exit(1);
}
