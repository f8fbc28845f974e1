import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { run } from './run.mjs';

const find = () =>
  [
    process.env.CHROMIUM_PATH,
    ...process.env.PATH.split(delimiter).flatMap(folder =>
      ['chromium', 'chromium-browser', 'google-chrome'].map(name => join(folder, name)),
    ),
  ].find(path => path && existsSync(path));

/** The path of the machine's Chromium. If there is none, Debian's package is installed, where that is allowed. */
export async function chromium() {
  const found = find();
  if (found) return found;
  if (process.getuid?.() === 0 && existsSync('/usr/bin/apt-get')) {
    console.log('Installing Chromium …');
    await run('apt-get update && apt-get install -y --no-install-recommends chromium', { quiet: true });
  }
  const installed = find();
  if (installed) return installed;
  throw new Error('The browser tests need Chromium: install it, or set CHROMIUM_PATH to where it is.');
}
