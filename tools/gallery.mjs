// Every shared component in its states, in the browser.
import { install, run, unlessDone } from './run.mjs';

const sources = [
  'app.config.ts',
  'babel.config.js',
  'gallery',
  'metro.config.js',
  'package-lock.json',
  'src',
];

await install();
await unlessDone('gallery', [...sources, '.build/gallery/index.html'], async () => {
  console.log('Building the gallery …');
  // Its test knows the components by their names, which a smaller build would take from them.
  const command = 'expo export --platform web --no-minify --output-dir .build/gallery';
  const { ok, output } = await run(command, {
    quiet: true,
    env: { PELLIO_GALLERY: '1', PELLIO_GATEWAY: '' },
  });
  if (!ok) throw new Error(`The gallery could not be built.\n${output}`);
});
const { ok } = await run('node gallery/serve.ts');
process.exitCode = ok ? 0 : 1;
