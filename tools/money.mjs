// Tests every sequence of two events during a payment. `npm run money -- care` tests one kind of purchase.
import { install, run } from './run.mjs';

const startTitles = ['a card works', 'the bank asks', 'the bank checks'].flatMap(state =>
  ['behind', 'during'].map(situation => `${state} ${situation}`),
);
const [kind = ''] = process.argv.slice(2);

await install();
// Each run has a process of its own, because the rendered screens take a lot of memory.
const results = await Promise.all(
  startTitles.map(startTitle =>
    run(
      `jest src/app/start/money/${kind} --maxWorkers=1 --silent --verbose=false -t "^\\w+: ${startTitle}"`,
      { quiet: true, env: { ORDERS: 'all' } },
    ),
  ),
);
for (const { output } of results) console.log(output);
process.exitCode = results.every(({ ok }) => ok) ? 0 : 1;
