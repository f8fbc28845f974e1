import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import * as featureCommands from '@/server/network/featureCommands';
import { declarations, workerFor } from '@/base/store/declarations';
import { commandIn } from '@/base/store/signals';
import { answers, modules } from './data';

/** As if every screen had been opened. */
function loadAll() {
  const source = join(__dirname, '../..');
  for (const file of readdirSync(source, { recursive: true, encoding: 'utf8' })) {
    const path = join(source, file);
    if (/(?<!\.test)\.tsx?$/.test(file) && readFileSync(path, 'utf8').includes(' = requests(')) require(path);
  }
}

test('what a lower floor asks of a feature loads the module that serves it, and none is forgotten', async () => {
  for (const [name, load] of Object.entries(modules)) {
    await load();
    expect([name, workerFor(name)]).toEqual([name, expect.anything()]);
  }
  loadAll();
  const asked = Object.values(featureCommands).map(creator => commandIn(creator({} as never).type));
  const served = asked.filter(name => name && workerFor(name));
  expect(Object.keys(modules).sort()).toEqual(served.sort());
});

const twice = (names: string[]) => names.filter((name, place) => names.indexOf(name) !== place);

test('modules load in any order: none takes a command, a signal or a slot from another', () => {
  loadAll();
  const taken = declarations.map(({ keys, rows }) => {
    const filling = Object.values(rows).filter(({ slot }) => slot);
    return {
      commands: Object.values(rows).map(({ command }) => command),
      signals: [...new Set(filling.map(({ signal, command }) => signal ?? command))],
      slots: filling.flatMap(({ slot }) => keys.map(key => `${key}.${slot}`)),
    };
  });
  expect(taken.length).toBeGreaterThan(10);
  for (const kind of ['commands', 'signals', 'slots'] as const)
    expect(twice(taken.flatMap(names => names[kind]))).toEqual([]);
});

test('every answer that stays on the device has a request that brings it', () => {
  loadAll();
  const slots = declarations.flatMap(({ keys, rows }) =>
    Object.values(rows).flatMap(({ slot }) => keys.map(key => `${key}.${slot}`)),
  );
  expect(answers.filter(name => !slots.includes(name))).toEqual([]);
});
