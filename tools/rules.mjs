// The unit tests of rules, which need no build of the app: `npm run rules tasks`.
import { install, root } from './setup.mjs';

install();
const { startVitest } = await import('vitest/node');
const alias = Object.fromEntries(['core', 'device', 'ui'].map(name => [`@${name}`, `${root}src/app/${name}`]));
const options = { root, config: false, watch: false, globals: true, environment: 'jsdom', include: ['src/**/*.rules.spec.ts'] };
await startVitest('test', process.argv.slice(2), options, { resolve: { alias } });
