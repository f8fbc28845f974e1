// Runs all checks. `npm test -- lint unit` runs only these two.
import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { stripVTControlCharacters } from 'node:util';
import { chromium } from './chromium.mjs';
import { memory, workersOf } from './machine.mjs';
import { asTheyCome, buildForBrowser, buildGallery, install, root, run } from './run.mjs';

const command = (text, options) => () => run(text, { quiet: true, ...options });

/** Builds what the journeys in the browser test. A finished build is used again. */
async function build() {
  await buildForBrowser();
  await buildGallery();
  return { ok: true, output: '' };
}

/**
 * These begin while the bundles are made, which mostly use one core. What they have had translated serves all other tests.
 */
const EARLY = 'src/app/start/roads.test.tsx';
let early;

async function test() {
  const hasPassed = (await early)?.ok;
  return run('jest', { quiet: true, env: hasPassed ? { PASSED: EARLY } : {} });
}

const checks = {
  types: command('tsc -p . && tsc -p tsconfig.web.json'),
  format: command('oxfmt --check'),
  lint: command('oxlint'),
  // The second run leaves out tests and the gallery, to find code that only they use.
  unused: command(
    'knip --include files,dependencies,unlisted && knip --production --include files,exports,types,duplicates',
  ),
  // What is easily forgotten with a new text or request. `unit` has these tests, too.
  lists: command('jest start/texts/catalogue start/data gateway/promises'),
  unit: test,
  // As Xcode and Android Studio build them, but for the packing, which takes as long again.
  phones: command('expo export --platform android --platform ios --no-minify --output-dir .build/phones', {
    env: asTheyCome,
  }),
  native: command('node tools/native.mjs'),
  browser: build,
  journeys: async () => {
    await build();
    const env = { CHROMIUM_PATH: await chromium() };
    return run(`playwright test --workers=${workersOf(0.8)}`, { quiet: true, env });
  },
};

/** Two bundles at a time take some 12 GB. */
const isLarge = memory >= 16;

/** The checks of a group run at the same time. Those that measure time have a group of their own. */
const quick = ['types', 'format', 'lint', 'unused', 'native'];
const groups = isLarge
  ? [[...quick, 'browser'], ['lists', 'unit'], ['journeys']]
  : [[...quick, 'phones'], ['browser'], ['lists', 'unit'], ['journeys']];

/** It takes minutes on one core. It begins with the first group, and only the last one waits for it. */
const beside = isLarge ? ['phones'] : [];

/** Lines that distract from a failure: passed tests, and the stack inside of packages. */
const isNoise = line => /^PASS |^\s+✓|^\s+at .*node_modules/.test(line);
const isTitle = line => /^FAIL |^ {2}● /.test(line);

/**
 * Shortens the output of a failed check to all titles and the first failures. The whole output is written into a file.
 */
function summaryOf(name, output) {
  const folder = '.build/failed';
  const file = join(folder, `${name}.txt`);
  mkdirSync(join(root, folder), { recursive: true });
  writeFileSync(join(root, file), output);
  const lines = stripVTControlCharacters(output)
    .trim()
    .split('\n')
    .filter(line => !isNoise(line));
  if (lines.length <= 150) return lines.join('\n');
  const titles = [...new Set(lines.filter(isTitle))].slice(0, 50);
  return [...titles, '', ...lines.slice(0, 100), `… The rest stands in ${file}`].join('\n');
}

const failed = [];

async function check(name) {
  const start = Date.now();
  const { ok, output } = await checks[name]().catch(error => ({ ok: false, output: error.message }));
  console.log(`${ok ? '✓' : '✗'} ${name} (${((Date.now() - start) / 1000).toFixed(1)} s)`);
  if (ok) return;
  failed.push(name);
  console.log(summaryOf(name, output));
}

const chosen = process.argv.slice(2);
const unknown = chosen.filter(name => !(name in checks));
if (unknown.length) {
  console.error(`There is no check ${unknown.join(', ')}, only ${Object.keys(checks).join(', ')}.`);
  process.exit(1);
}

const isWanted = name => (chosen.length ? chosen.includes(name) : name !== 'lists');

function checkAll(names) {
  const wanted = names.filter(isWanted);
  if (wanted.length) console.log(`Checking ${wanted.join(', ')} …`);
  return Promise.all(wanted.map(check));
}

await install();
const long = checkAll(beside);
if (isLarge && isWanted('unit') && isWanted('browser'))
  early = run(`jest --maxWorkers=1 ${EARLY}`, { quiet: true });
for (const group of groups) {
  if (group === groups.at(-1)) await long;
  await checkAll(group);
}
console.log(
  failed.length ? `Failed: ${failed.join(', ')}. Again: npm test -- ${failed.join(' ')}` : 'All passed.',
);
process.exit(failed.length ? 1 : 0);
