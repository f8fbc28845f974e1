// Prints only ratios: an absolute time means nothing on a shared machine.
import { chromium } from '../chromium.mjs';
import { buildForBrowser, install, run } from '../run.mjs';
import { grow } from './grow.mjs';

const emptyEntry = 'tools/bench/emptyApplication.tsx';

await install();
/**
 * Needs no build, so it can run before the browser builds.
 */
const store = await run('node tools/bench/store.ts');
await buildForBrowser();
await buildForBrowser('.build/empty', {
  inputs: [emptyEntry, 'tools/bench/emptyScreen.tsx'],
  env: { PELLIO_ENTRY: emptyEntry, PELLIO_AS_THEY_COME: '1' },
});
// The generated files must be on disk before the next build, which gets their folder through
// `PELLIO_LAID_OVER`.
grow('.build/madeUp');
await buildForBrowser('.build/grown', {
  inputs: ['tools/bench/grow.mjs'],
  env: { PELLIO_LAID_OVER: '.build/madeUp' },
});
const env = { CHROMIUM_PATH: await chromium() };
/**
 * `start.ts` and `touch.ts` get the same three folders; `list.ts` gets none, because it serves
 * `dist` itself.
 */
const builds = 'dist .build/empty .build/grown';
const start = await run(`node tools/bench/start.ts ${builds}`, { env });
const touch = await run(`node tools/bench/touch.ts ${builds}`, { env });
const list = await run('node tools/bench/list.ts', { env });
// One result that isn't ok is enough for exit code 1.
process.exitCode = store.ok && start.ok && touch.ok && list.ok ? 0 : 1;
