// Shows every shared component in its states, in the browser.
import { buildGallery, install, run } from './run.mjs';

await install();
await buildGallery();
// Some components send requests to the local backend.
const env = { PAGES: '.build/gallery', PORT: process.env.PORT ?? 8090 };
const { ok } = await run('node gateway/serve.ts', { env });
process.exitCode = ok ? 0 : 1;
