import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { store } from '@/base/store/handle';
import type { RootState } from '@/base/store/state';
import { startStore } from './store';

type Make = () => (state: RootState) => unknown;

/** All functions that make a selector: pages outside this repository call them by their names. */
function makersIn(folder: string) {
  const files = readdirSync(folder, { recursive: true, encoding: 'utf8' }).map(file => join(folder, file));
  return files
    .filter(file => /(?<!\.test)\.ts$/.test(file) && /Selector = .*\(/.test(readFileSync(file, 'utf8')))
    .flatMap(file => Object.entries(require(file) as Record<string, Make>))
    .filter(([name, make]) => name.endsWith('Selector') && make.length === 0 && !('resultFunc' in make));
}

test('selectors can read a new store, and give the same as long as nothing changes', () => {
  const makers = makersIn(join(__dirname, '../..'));
  startStore();
  const state = store.getState();
  const faulty = makers.filter(([, make]) => {
    const select = make();
    return typeof select !== 'function' || select(state) !== select(state);
  });
  expect(makers.length).toBeGreaterThan(50);
  expect(faulty.map(([name]) => name)).toEqual([]);
});
