/*
 * Searches the source tree for functions that create selectors, and runs each selector twice on
 * the state of a newly started store. The search reads files as text first, and loads only those
 * that seem to define a selector. A selector fails the test if it isn't a function or returns a
 * different value for the same state.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { RootState } from '@/base/store/state';
import { store } from '@/base/store/store';
import { startStore } from './store';

type CreateSelector = () => (state: RootState) => unknown;

/** All functions that create a selector. Pages outside this repository call them by their names. */
function findSelectorFactories(folder: string) {
  // The paths from `readdirSync` are relative to the folder, so they are joined to it before they
  // are read or loaded.
  const files = readdirSync(folder, { recursive: true, encoding: 'utf8' }).map(file => join(folder, file));
  // Test files and `.web.ts` variants are skipped. Selectors built with Reselect carry a
  // `resultFunc`; they take the state themselves, so calling them without arguments would fail.
  return files
    .filter(file => /(?<!\.test|\.web)\.ts$/.test(file) && /Selector = .*\(/.test(readFileSync(file, 'utf8')))
    .flatMap(file => Object.entries(require(file) as Record<string, CreateSelector>))
    .filter(
      ([name, createSelector]) =>
        name.endsWith('Selector') && createSelector.length === 0 && !('resultFunc' in createSelector),
    );
}

test('selectors can read a new store, and return the same value as long as nothing changes', () => {
  const factories = findSelectorFactories(join(__dirname, '../..'));
  startStore();
  const state = store.getState();
  // The comparison is by identity: a selector that builds a new array or object at each call is
  // faulty, even if the content is equal.
  const faulty = factories.filter(([, createSelector]) => {
    const select = createSelector();
    return typeof select !== 'function' || select(state) !== select(state);
  });
  // Without a minimum, a search that finds nothing would pass the next check.
  expect(factories.length).toBeGreaterThan(50);
  expect(faulty.map(([name]) => name)).toEqual([]);
});
