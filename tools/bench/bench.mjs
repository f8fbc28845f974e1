// Ratios only: an absolute time says nothing on a shared machine.
import { chromium } from '../chromium.mjs';
import { buildForBrowser, install, run } from '../run.mjs';

const empty = 'tools/bench/emptyApplication.tsx';

await install();
const store = await run('node tools/bench/store.ts');
await buildForBrowser();
await buildForBrowser('.build/empty', { inputs: [empty], env: { PELLIO_ENTRY: empty } });
const start = await run('node tools/bench/start.ts dist .build/empty', {
  env: { CHROMIUM_PATH: await chromium() },
});
process.exitCode = store.ok && start.ok ? 0 : 1;
