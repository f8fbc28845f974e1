import type { Task } from 'redux-saga';
import { call, cancel, fork, take } from 'redux-saga/effects';
import type { ActionEnvelope } from './signals';

/** What runs for a command. */
export interface Worker {
  type: string;
  /** 'latest': a newer command of the kind ends the older one. */
  serve: 'latest' | 'every';
  work: (action: ActionEnvelope) => Generator<any, any, any>;
}

type Report = (error: unknown, type: string) => void;

/** An error that a worker lets through ends that worker alone, not the listener that serves all others. */
function* guarded(worker: Worker, action: ActionEnvelope, report: Report) {
  try {
    yield call(worker.work, action);
  } catch (error) {
    report(error, worker.type);
  }
}

/**
 * One listener for all commands: a command finds its worker by its type, however many there are. Whoever sent a
 * command that a newer one ends hears of it through `onDropped`, where the command carries that.
 */
export function* serveCommands(workers: readonly Worker[], report: Report) {
  const byType = new Map(workers.map(worker => [worker.type, worker]));
  const running = new Map<string, { task: Task; action: ActionEnvelope }>();
  while (true) {
    const action: ActionEnvelope = yield take((sent: ActionEnvelope) => byType.has(sent.type));
    const worker = byType.get(action.type)!;
    const older = running.get(action.type);
    if (worker.serve === 'latest' && older?.task.isRunning()) {
      yield cancel(older.task);
      older.action.data?.onDropped?.();
    }
    const task: Task = yield fork(guarded, worker, action, report);
    if (worker.serve === 'latest') running.set(action.type, { task, action });
  }
}
