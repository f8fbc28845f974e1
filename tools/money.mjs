// Tries all orders of two events while somebody pays. `npm run money -- care` tries one kind of thing.
import { install, run } from './run.mjs';

const beginnings = ['a card works', 'the bank asks', 'the bank checks'].flatMap(state =>
  ['behind', 'during'].map(place => `${state} ${place}`),
);
const [kind = '\\w+'] = process.argv.slice(2);

await install();
// Each in a process of its own, since all that was drawn takes memory.
const ends = await Promise.all(
  beginnings.map(beginning =>
    run(`jest src/app/start/money/ --maxWorkers=1 --silent --verbose=false -t "^${kind}: ${beginning}"`, {
      quiet: true,
      env: { ORDERS: 'all' },
    }),
  ),
);
for (const { output } of ends) console.log(output);
process.exitCode = ends.every(({ ok }) => ok) ? 0 : 1;
