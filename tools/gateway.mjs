// Runs only the local backend, for a phone or for manual requests.
import { install, run } from './run.mjs';

await install();
const { ok } = await run('node gateway/serve.ts');
process.exitCode = ok ? 0 : 1;
