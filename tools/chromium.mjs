import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { run } from './run.mjs';

/** The first one never opens a window, and therefore needs a third less work. */
const names = ['chromium-headless-shell', 'chromium', 'chromium-browser', 'google-chrome'];

async function findPath() {
  // This file is loaded before the packages are installed.
  const { chromium: ownBrowser } = await import('@playwright/test');
  return [
    process.env.CHROMIUM_PATH,
    ...names.flatMap(name => process.env.PATH.split(delimiter).map(folder => join(folder, name))),
    ownBrowser.executablePath(),
  ].find(path => path && existsSync(path));
}

/** The path of this machine's Chromium. If there is none, Debian's package is installed, or Playwright's own browser. */
export async function chromium() {
  const path = await findPath();
  if (path) return path;
  console.log('Installing Chromium …');
  const canInstallPackages = process.getuid?.() === 0 && existsSync('/usr/bin/apt-get');
  const { output } = await run(
    canInstallPackages
      ? `apt-get update && apt-get install -y --no-install-recommends ${names[0]}`
      : 'playwright install chromium --no-shell',
    { quiet: true },
  );
  const installed = await findPath();
  if (installed) return installed;
  throw new Error(
    `The browser tests need Chromium: install it, or set CHROMIUM_PATH to where it is.\n${output}`,
  );
}
