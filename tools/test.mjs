// Runs all checks. `npm test -- lint unit` runs only these two, `npm test -- journeys family` only journeys with this
// name.
import { existsSync, mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { stripVTControlCharacters } from 'node:util';
import { chromium } from './chromium.mjs';
import { memory, workersOf } from './machine.mjs';
import { print } from './progress.mjs';
import { buildForBrowser, buildForPhones, buildGallery, install, root, run } from './run.mjs';

const args = process.argv.slice(2);

const defineCommand = text => () => run(text, { quiet: true });

async function checkFormat() {
  const { ok, output } = await run('oxfmt --check', { quiet: true });
  return { ok, output: output.replace('Run without `--check`', 'Run `npm run format`') };
}

/** A finished build is used again. */
const defineBuild =
  (...builds) =>
  async () => {
    for (const build of builds) await build();
    return { ok: true, output: '' };
  };

/**
 * Each worker compiles all files itself, unless they are in the cache already. So in a new checkout a single worker
 * first runs a test that opens most screens, which fills the cache.
 */
async function test() {
  if (!existsSync(join(root, 'node_modules/.cache/jest')))
    await run('jest --maxWorkers=1 start/outsideParams', { quiet: true });
  return run('jest', { quiet: true });
}

/** The checks in the order in which they start: the slowest first, and journeys last, because they need the build. */
const checks = {
  phones: defineBuild(buildForPhones),
  browser: defineBuild(buildForBrowser, buildGallery),
  types: defineCommand('tsc -p . && tsc -p tsconfig.web.json'),
  // The second run ignores tests and the gallery, and so finds code that only they use.
  unused: defineCommand(
    'knip --include files,dependencies,unlisted && knip --production --include files,exports,types,duplicates',
  ),
  native: defineCommand('node tools/native.mjs'),
  // Plain Node runs the gateway and the store's measurement. It can't resolve every import that a bundler can.
  commands: defineCommand(`node -e "import('./gateway/gateway.ts')" && node tools/bench/store.ts 400`),
  lint: defineCommand('oxlint'),
  format: checkFormat,
  // These tests find new texts or requests that are missing in a list. They are also part of `unit`.
  lists: defineCommand('jest start/texts/catalogue start/data gateway/contracts'),
  unit: test,
  journeys: async () => {
    await checks.browser();
    const env = { CHROMIUM_PATH: await chromium() };
    return run(['playwright test', ...journeyNames, `--workers=${workersOf(0.8)}`].join(' '), {
      quiet: true,
      env,
    });
  },
};

const selectedChecks = args.filter(name => name in checks);
/** All other arguments are names of journeys. */
const journeyNames = args.filter(name => !selectedChecks.includes(name));
if (
  journeyNames.some(name => !/^[\w.]+$/.test(name)) ||
  (journeyNames.length && !selectedChecks.includes('journeys'))
) {
  console.error(`There is no check ${journeyNames.join(', ')}, only ${Object.keys(checks).join(', ')}.`);
  process.exit(1);
}

/**
 * The memory in GB that each check needs, if more than one. Journeys have time limits, so no other check runs beside
 * them.
 */
const memoryNeeds = { phones: 5, browser: 6, types: 2, unit: 7, journeys: Infinity };

/** Lines that distract from a failure: passed tests, and stack traces inside packages. */
const isNoise = line => /^PASS |^\s+✓|^\s+at .*node_modules/.test(line);
const isTitle = line => /^FAIL |^ {2}● /.test(line);

/**
 * Shortens the output of a failed check to all titles and the first failures. The whole output is written into a file.
 */
function summarize(name, output) {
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
  print(`Checking ${name} …`);
  const start = Date.now();
  const { ok, output } = await checks[name]().catch(error => ({ ok: false, output: error.message }));
  print(`${ok ? '✓' : '✗'} ${name} (${((Date.now() - start) / 1000).toFixed(1)} s)`);
  if (ok) return;
  failed.push(name);
  print(summarize(name, output));
}

const isSelected = name => (selectedChecks.length ? selectedChecks.includes(name) : name !== 'lists');

/** The running checks. The next one starts as soon as there is enough memory for it. */
const runningChecks = new Map();
const hasMemoryFor = name =>
  !runningChecks.size ||
  [...runningChecks.keys(), name].reduce((sum, running) => sum + (memoryNeeds[running] ?? 1), 1) <= memory;

await install();
for (const name of Object.keys(checks).filter(isSelected)) {
  while (!hasMemoryFor(name)) await Promise.race(runningChecks.values());
  runningChecks.set(
    name,
    check(name).then(() => runningChecks.delete(name)),
  );
}
await Promise.all(runningChecks.values());
const repeatedNames = failed.includes('journeys') ? [...failed, ...journeyNames] : failed;
console.log(
  failed.length
    ? `Failed: ${failed.join(', ')}. Again: npm test -- ${repeatedNames.join(' ')}`
    : 'All passed.',
);
process.exit(failed.length ? 1 : 0);
