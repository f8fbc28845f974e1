// The local backend alone, for a phone or for requests by hand.
import { install, run } from './run.mjs';

await install();
const { ok } = await run('node gateway/serve.ts');
process.exitCode = ok ? 0 : 1;
