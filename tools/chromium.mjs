import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { run } from './run.mjs';

/** The first one never opens a window, and therefore needs a third less work. */
const names = ['chromium-headless-shell', 'chromium', 'chromium-browser', 'google-chrome'];

const findPath = () =>
  [
    process.env.CHROMIUM_PATH,
    ...names.flatMap(name => process.env.PATH.split(delimiter).map(folder => join(folder, name))),
  ].find(path => path && existsSync(path));

/** The path of this machine's Chromium. If there is none, Debian's package is installed, if that is allowed. */
export async function chromium() {
  const path = findPath();
  if (path) return path;
  if (process.getuid?.() === 0 && existsSync('/usr/bin/apt-get')) {
    console.log('Installing Chromium …');
    await run(`apt-get update && apt-get install -y --no-install-recommends ${names[0]}`, { quiet: true });
  }
  const installed = findPath();
  if (installed) return installed;
  throw new Error('The browser tests need Chromium: install it, or set CHROMIUM_PATH to where it is.');
}
