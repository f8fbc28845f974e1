// Opens every page with responses in which a field is null or missing, or a boolean is a number. `npm run gaps -- Cart
// MyRecords` opens these two.
import { mkdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { workersOf } from './machine.mjs';
import { install, root, run } from './run.mjs';

const pages = process.argv.slice(2).join();
const parts = pages ? 1 : workersOf(1.5);
const folder = join(root, '.build/gaps');

await install();
mkdirSync(folder, { recursive: true });
const results = await Promise.all(
  Array.from({ length: parts }, async (_, part) => {
    const report = join(folder, `${part}.txt`);
    const env = { PART: part, PARTS: parts, ONLY: pages, REPORT: report };
    const options = '--testRegex gaps.sweep.tsx --runTestsByPath testing/gaps.sweep.tsx --silent';
    const { ok, output } = await run(`jest ${options}`, { quiet: true, env });
    return ok ? readFileSync(report, 'utf8') : output;
  }),
);
console.log(results.join(''));
