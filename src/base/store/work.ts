import { call, type Effect } from 'redux-saga/effects';

/** What runs for a command, step by step, so that a newer one can end it. */
export type Work = Generator<unknown, void, never>;

/** Waits within a worker: `yield` alone would lose the type of what comes. */
export function* waitFor<Answer>(ask: () => Answer | Promise<Answer>): Generator<Effect, Answer, Answer> {
  return yield call(ask);
}
