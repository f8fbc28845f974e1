// Everything that must hold. `npm test -- lint unit` runs only the checks so named.
import { chromium } from './chromium.mjs';
import { buildForBrowser, buildGallery, install, run } from './run.mjs';

const command =
  (text, options = {}) =>
  () =>
    run(text, { quiet: true, ...options });

const checks = {
  types: command('tsc -p . && tsc -p tsconfig.web.json'),
  format: command('oxfmt --check'),
  lint: command('oxlint'),
  unused: command('knip --include files,dependencies,unlisted'),
  unit: command('jest'),
  phones: command('expo export --platform android --platform ios --output-dir .build/phones'),
  native: command('node tools/native.mjs'),
  journeys: async () => {
    await buildForBrowser();
    await buildGallery();
    return run('playwright test', { quiet: true, env: { CHROMIUM_PATH: await chromium() } });
  },
};

/** What runs side by side. Each group keeps the machine busy without starving anything that measures time. */
const groups = [['types', 'format', 'lint', 'unused', 'phones', 'native'], ['unit'], ['journeys']];

const chosen = process.argv.slice(2);
const isChosen = name => chosen.length === 0 || chosen.includes(name);
let passed = 0;
let failed = 0;

async function check(name) {
  const start = Date.now();
  let result;
  try {
    result = await checks[name]();
  } catch (error) {
    result = { ok: false, output: String(error.stack ?? error) };
  }
  if (result.ok) passed++;
  else failed++;
  console.log(`${result.ok ? '✓' : '✗'} ${name} (${((Date.now() - start) / 1000).toFixed(1)} s)`);
  if (!result.ok) console.log(result.output);
}

await install();
for (const group of groups) await Promise.all(group.filter(isChosen).map(check));
console.log(`${passed} passed, ${failed} failed`);
process.exitCode = failed ? 1 : 0;
