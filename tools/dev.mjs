// Runs the gateway, and a development server that shows each change immediately.
import { watch } from 'node:fs';
import { join } from 'node:path';
import { install, root, run } from './run.mjs';
import { writeTexts } from './texts.mjs';

await install();
// Writes the lists of texts again when a source changes, because a screen may use another text.
let timer;
watch(join(root, 'src'), { recursive: true }, () => {
  clearTimeout(timer);
  timer = setTimeout(writeTexts, 300);
});
const env = { PELLIO_GATEWAY: `http://localhost:${process.env.PORT ?? 8080}` };
await Promise.race([run('node gateway/serve.ts'), run('expo start --web', { env })]);
process.exit();
