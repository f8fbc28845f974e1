/*
 * Sends commands through a whole store with two small workers, one serving the latest command and
 * one serving every command. Both tests share the store, `report` and `answers`, and a name lands
 * in `answers` only when its worker gets past the pause.
 */
import { call } from 'redux-saga/effects';
import { pass } from '../../../testing/clock';
import { pause } from '@/common/helpers/promises';
import { createAppStore } from './create';
import { userPreferencesPart } from './slices/userPreferences';
import type { Worker } from './workers';

const report = jest.fn();
const answers: string[] = [];

const worker = (type: string, serve: Worker['serve']): Worker => ({
  type,
  serve,
  *work({ data }) {
    if (data.fails) throw new Error(data.name);
    yield call(pause, data.ms);
    answers.push(data.name);
  },
});
const { store } = createAppStore({
  parts: [userPreferencesPart],
  workers: [worker('SEARCH', 'latest'), worker('PAY', 'every')],
  // The store has to serve commands even when its storage never opens.
  open: () => Promise.reject(new Error('no storage')),
  report,
});

// Emptied in place, because the workers push into this very array.
beforeEach(() => answers.splice(0));

test('a newer command ends the older one of its kind, which hears of it', async () => {
  const onDropped = jest.fn();
  store.dispatch({ type: 'SEARCH', data: { name: 'den', ms: 5, onDropped } });
  store.dispatch({ type: 'PAY', data: { name: 'card', ms: 5 } });
  store.dispatch({ type: 'PAY', data: { name: 'points', ms: 5 } });
  store.dispatch({ type: 'SEARCH', data: { name: 'dentist', ms: 5 } });
  await pass(30);
  // 'den' is cancelled during its pause. Sorting keeps the order of finishing out of the check.
  expect(answers.sort()).toEqual(['card', 'dentist', 'points']);
  expect(onDropped).toHaveBeenCalledTimes(1);
});

test('a worker that throws ends itself alone', async () => {
  store.dispatch({ type: 'SEARCH', data: { name: 'broken', fails: true } });
  store.dispatch({ type: 'SEARCH', data: { name: 'whole', ms: 0 } });
  await pass(20);
  expect(answers).toEqual(['whole']);
  expect(report).toHaveBeenCalledWith(new Error('broken'), 'SEARCH');
});
