// Every shared component in its states, in the browser.
import { buildForBrowser, install, run } from './run.mjs';

await install();
await buildForBrowser('.build/gallery', {
  inputs: ['gallery'],
  env: { PELLIO_ENTRY: 'gallery/index.tsx' },
  // Its test knows the components by their names, which a smaller build would take from them.
  options: '--no-minify',
});
const { ok } = await run('node gallery/serve.ts');
process.exitCode = ok ? 0 : 1;
