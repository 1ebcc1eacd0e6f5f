import { findBrowser } from './browser.mjs';
import { build, install, run } from './setup.mjs';

install();
process.env.CHROMIUM = findBrowser();
build();
run('npx', 'tsx', 'e2e/bench.ts');
run('npx', 'tsx', 'e2e/bench-dashboards.ts');
