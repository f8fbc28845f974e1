// Runs all checks. `npm test -- lint unit` runs only these two, `npm test -- journeys family` the journeys of this name.
import { existsSync, mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { stripVTControlCharacters } from 'node:util';
import { chromium } from './chromium.mjs';
import { memory, workersOf } from './machine.mjs';
import { buildForBrowser, buildForPhones, buildGallery, install, root, run } from './run.mjs';

const given = process.argv.slice(2);

const command = text => () => run(text, { quiet: true });

/** A finished build is used again. */
const built =
  (...builds) =>
  async () => {
    for (const build of builds) await build();
    return { ok: true, output: '' };
  };

/**
 * The workers translate each file for themselves, as long as nobody has done it before. So one of them begins with a test
 * that opens most screens.
 */
async function test() {
  if (!existsSync(join(root, 'node_modules/.cache/jest')))
    await run('jest --maxWorkers=1 start/givenOutside', { quiet: true });
  return run('jest', { quiet: true });
}

/** In the order in which they begin: those that take longest first, and journeys last, since they need the build. */
const checks = {
  phones: built(buildForPhones),
  browser: built(buildForBrowser, buildGallery),
  types: command('tsc -p . && tsc -p tsconfig.web.json'),
  // The second run leaves out tests and the gallery, to find code that only they use.
  unused: command(
    'knip --include files,dependencies,unlisted && knip --production --include files,exports,types,duplicates',
  ),
  native: command('node tools/native.mjs'),
  lint: command('oxlint'),
  format: command('oxfmt --check'),
  // What is easily forgotten with a new text or request. `unit` has these tests, too.
  lists: command('jest start/texts/catalogue start/data gateway/promises'),
  unit: test,
  journeys: async () => {
    await checks.browser();
    const env = { CHROMIUM_PATH: await chromium() };
    return run(['playwright test', ...names, `--workers=${workersOf(0.8)}`].join(' '), { quiet: true, env });
  },
};

const chosen = given.filter(name => name in checks);
/** Whatever else was given: the journeys that are wanted. */
const names = given.filter(name => !chosen.includes(name));
if (names.some(name => !/^[\w.]+$/.test(name)) || (names.length && !chosen.includes('journeys'))) {
  console.error(`There is no check ${names.join(', ')}, only ${Object.keys(checks).join(', ')}.`);
  process.exit(1);
}

/** How many GB each takes, if more than one. Journeys have time limits, and the machine for themselves. */
const sizes = { phones: 5, browser: 6, types: 2, unit: 7, journeys: Infinity };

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
  console.log(`Checking ${name} …`);
  const start = Date.now();
  const { ok, output } = await checks[name]().catch(error => ({ ok: false, output: error.message }));
  console.log(`${ok ? '✓' : '✗'} ${name} (${((Date.now() - start) / 1000).toFixed(1)} s)`);
  if (ok) return;
  failed.push(name);
  console.log(summaryOf(name, output));
}

const isWanted = name => (chosen.length ? chosen.includes(name) : name !== 'lists');

/** Checks that are under way. The next one begins as soon as there is memory for it. */
const underway = new Map();
const hasRoomFor = name =>
  !underway.size || [...underway.keys(), name].reduce((sum, each) => sum + (sizes[each] ?? 1), 1) <= memory;

await install();
for (const name of Object.keys(checks).filter(isWanted)) {
  while (!hasRoomFor(name)) await Promise.race(underway.values());
  underway.set(
    name,
    check(name).then(() => underway.delete(name)),
  );
}
await Promise.all(underway.values());
console.log(
  failed.length ? `Failed: ${failed.join(', ')}. Again: npm test -- ${failed.join(' ')}` : 'All passed.',
);
process.exit(failed.length ? 1 : 0);
