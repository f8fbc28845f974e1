// The application in the browser, with the local gateway behind it, on one address.
import { buildForBrowser, install, run } from './run.mjs';

await install();
await buildForBrowser();
const { ok } = await run('node gateway/serve.ts');
process.exitCode = ok ? 0 : 1;
