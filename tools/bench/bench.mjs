// Ratios only: an absolute time says nothing on a shared machine.
import { buildForBrowser, install, run } from '../run.mjs';

await install();
const { ok } = await run('node tools/bench/store.ts');
if (!ok) process.exit(1);

const empty = 'tools/bench/emptyApplication.tsx';
await buildForBrowser();
await buildForBrowser('.build/empty', { inputs: [empty], env: { PELLIO_ENTRY: empty } });
// The packages that it needs are there only now.
const { printStartRatios } = await import('./start.ts');
await printStartRatios({ application: 'dist', empty: '.build/empty' });
