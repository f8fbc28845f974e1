// Runs the gateway, and a development server that shows each change immediately.
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { watch } from 'node:fs';
import { join } from 'node:path';
import { environment, install, root } from './run.mjs';
import { writeTexts } from './texts.mjs';

await install();
// Writes the lists of texts again when a source changes, because a screen may use another text.
let timer;
watch(join(root, 'src'), { recursive: true }, () => {
  clearTimeout(timer);
  timer = setTimeout(writeTexts, 300);
});
const env = { ...environment, PELLIO_GATEWAY: `http://localhost:${process.env.PORT ?? 8080}` };
const programs = ['gateway/serve.ts', 'node_modules/expo/bin/cli start --web'].map(command =>
  spawn('node', command.split(' '), { cwd: root, env, stdio: ['ignore', 'inherit', 'inherit'] }),
);
// If one of them ends, for example because its port is taken, the other one is of no use.
await Promise.race(programs.map(program => once(program, 'close')));
programs.forEach(program => program.kill());
process.exit();
