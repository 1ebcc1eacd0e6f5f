import { build, install, run } from './setup.mjs';

install();
build();
run('npx tsx sample-server/main.ts');
