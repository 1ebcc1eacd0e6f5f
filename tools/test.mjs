// Everything that must hold before a change lands: texts, form, lint, types, unit tests, journeys.
import { existsSync, mkdirSync, readFileSync, rmSync } from 'node:fs';
import { installBrowser } from './browser.mjs';
import { build, install, root, succeeds } from './setup.mjs';

install();
installBrowser();
rmSync(`${root}test-results`, { recursive: true, force: true });
mkdirSync(`${root}test-results`);

let passed = 0;
let failed = 0;
function step(name, line) {
  const started = Date.now();
  console.log(`\n${name}`);
  const ok = succeeds(line);
  console.log(`${name}: ${ok ? 'done' : 'failed'} in ${Math.round((Date.now() - started) / 1000)} s`);
  return ok;
}
/** Without counts of its own a step is one check. */
function check(name, line) {
  if (step(name, line)) passed++;
  else failed++;
}
function count(name, line, file, read) {
  const ok = step(name, line);
  const counts = existsSync(`${root}${file}`) ? read(JSON.parse(readFileSync(`${root}${file}`, 'utf8'))) : [0, 0];
  passed += counts[0];
  failed += counts[1] || (ok ? 0 : 1);
}

build();
check('Texts', 'node tools/texts.mjs --strict');
check('Format', 'npx prettier --check --log-level warn .');
check('Lint', 'npx eslint . --max-warnings 0');
check('Types of server and journeys', 'npx tsc -p tsconfig.node.json');
count('Unit tests', 'npx ng test --no-watch', 'test-results/unit.json', result => [
  result.numPassedTests,
  result.numFailedTests,
]);
// A busy machine may need a second look; what needed one is printed as flaky.
count('Journeys', 'npx playwright test --retries=2', 'test-results/journeys.json', ({ stats }) => [
  stats.expected + stats.flaky,
  stats.unexpected,
]);

console.log(`\n${passed} passed, ${failed} failed`);
process.exit(failed ? 1 : 0);
