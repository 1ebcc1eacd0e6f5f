// Names in the head of the page what a signed-in start needs, so that all of it is fetched at once and not one after
// the other. Stops the build when that is too much.
import { readFileSync, writeFileSync } from 'node:fs';
import { gzipSync } from 'node:zlib';
import { root } from './setup.mjs';

const limit = 250_000;
/** Whatever a signed-in start loads before it can show a card. */
const needed = ['src/main.ts', 'src/app/start.ts', '/tabs.page.ts', '/home.page.ts', 'hub/cards/rows.ts'];

const { outputs } = JSON.parse(readFileSync(`${root}dist/app/stats.json`, 'utf8'));
const entries = Object.keys(outputs).filter(file => needed.some(name => outputs[file].entryPoint?.endsWith(name)));
if (entries.length !== needed.length)
  throw new Error(`Found ${entries.length} of ${needed.length} entries in the build's own figures`);

const carried = new Set();
const add = file => {
  if (carried.has(file)) return;
  carried.add(file);
  outputs[file].imports.filter(({ kind }) => kind === 'import-statement').forEach(({ path }) => outputs[path] && add(path));
};
entries.forEach(add);

const hasCharts = file => Object.keys(outputs[file].inputs).some(source => /node_modules\/(echarts|zrender)\//.test(source));
if ([...carried].some(hasCharts)) throw new Error('The signed-in start carries the chart library');

const page = `${root}dist/app/index.html`;
const links = [...carried].map(file => `<link rel="modulepreload" href="${file}">`).join('');
writeFileSync(
  page,
  readFileSync(page, 'utf8')
    .replace(/<link rel="modulepreload"[^>]*>/g, '')
    .replace('</head>', `${links}</head>`),
);

const size = file => gzipSync(readFileSync(`${root}dist/app/${file}`)).length;
const total = [...carried].reduce((sum, file) => sum + size(file), 0);
console.log(`Script until the first stored card: ${Math.round(total / 1000)} kB compressed, of ${limit / 1000} kB`);
if (total > limit) {
  const largest = [...carried].sort((a, b) => size(b) - size(a)).slice(0, 8);
  console.error(
    largest.map(file => `  ${Math.round(size(file) / 1000)} kB  ${file}  ${outputs[file].entryPoint ?? ''}`).join('\n'),
  );
  process.exit(1);
}
