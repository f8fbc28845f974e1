/*
 * Loads the modules of three folders, collects their exports that carry an order list, and checks
 * that calling each with one record reports the same as calling it with positional arguments. File
 * names with a second dot, such as those of tests, are skipped.
 */
import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { recordedEvents } from '@/platform/analytics/createAnalyticsService';
import { captureEvents } from '../../../testing/events';

interface PositionalBuilder {
  (...args: unknown[]): unknown;
  order: (string | null)[];
}

/** All functions that pages outside this repository call with positional arguments. */
const positionalBuilders = ['.', 'events', 'items'].flatMap(folder =>
  readdirSync(join(__dirname, folder))
    .filter(file => /^[^.]+\.ts$/.test(file))
    .flatMap(file => Object.entries(require(`./${folder}/${file}`) as Record<string, unknown>))
    .filter(
      (entry): entry is [string, PositionalBuilder] =>
        !!(entry[1] as Partial<PositionalBuilder> | undefined)?.order,
    ),
);

/** The arguments with these names have to be lists. */
const lists = ['products', 'entries', 'lines', 'items', 'facilities', 'powers'];
/**
 * Using each name as its own value makes swapped arguments show up in the comparison.
 */
const valueOf = (name: string | null) => (name && lists.includes(name) ? [{ name }] : name);

test.each(positionalBuilders)(
  '%s reports the same with a record and with positional arguments',
  (_, build) => {
    // A builder that returns nothing is judged by the events it recorded.
    const getReport = (...args: unknown[]) => {
      let returned: unknown;
      captureEvents(() => (returned = build(...args)));
      return returned ?? recordedEvents();
    };
    const named = Object.fromEntries(build.order.map(name => [name, valueOf(name)]));
    const positional = getReport(...build.order.map(valueOf));
    // Two empty lists would be equal, so a builder that reported nothing would pass without this
    // check.
    expect(positional).not.toEqual([]);
    expect(positional).toEqual(getReport(named));
  },
);
