// Every subject of `e2e/bench`, or those that are named: `npm run bench start hub`.
import { installBrowser } from './browser.mjs';
import { build, install, run } from './setup.mjs';

const subjects = ['start', 'hub', 'dashboards', 'pages', 'growth'];
const named = process.argv.slice(2);

install();
installBrowser();
build();
for (const subject of named.length ? named : subjects) run(`npx tsx e2e/bench/${subject}.ts`);
