// Shows every shared component in its states, in the browser.
import { buildGallery, install, run } from './run.mjs';

await install();
await buildGallery();
const { ok } = await run('node gallery/serve.ts');
process.exitCode = ok ? 0 : 1;
