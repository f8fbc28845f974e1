// Serves the app for the browser, and the local gateway at the same address.
import { buildToTry, install, run } from './run.mjs';

await install();
const PAGES = await buildToTry();
const { ok } = await run('node gateway/serve.ts', { env: { PAGES } });
process.exitCode = ok ? 0 : 1;
