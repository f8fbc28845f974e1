import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { captureEvents } from '../../../testing/events';
import { recordedEvents } from '@/platform/analytics/received';

interface Ordered {
  (...given: unknown[]): unknown;
  order: (string | null)[];
}

/** All builders that pages outside this repository call with one value after the other. */
const ordered = ['.', 'events', 'items'].flatMap(folder =>
  readdirSync(join(__dirname, folder))
    .filter(file => /^[^.]+\.ts$/.test(file))
    .flatMap(file => Object.entries(require(`./${folder}/${file}`) as Record<string, unknown>))
    .filter((entry): entry is [string, Ordered] => !!(entry[1] as Partial<Ordered> | undefined)?.order),
);

/** Lists and records are read as such. */
const lists = ['products', 'entries', 'lines', 'items', 'facilities', 'powers'];
const valueOf = (name: string | null) => (name && lists.includes(name) ? [{ name }] : name);

test.each(ordered)('%s reports the same by names, and in order', (_, build) => {
  const told = (...given: unknown[]) => {
    let made: unknown;
    captureEvents(() => (made = build(...given)));
    return made ?? recordedEvents();
  };
  const named = Object.fromEntries(build.order.map(name => [name, valueOf(name)]));
  const inOrder = told(...build.order.map(valueOf));
  expect(inOrder).not.toEqual([]);
  expect(inOrder).toEqual(told(named));
});
