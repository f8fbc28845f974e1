import type { Middleware } from 'redux';
import { ERROR_ANALYTICS } from '@/base/constants/errors';
import { findWorker, type Worker } from './declarations';
import { activePersonKey } from './patient';
import { parseCommandName, type ActionEnvelope } from './signals';

type Report = (error: unknown, type: string) => void;

/** The callbacks of a caller that waits for a command's result. */
interface WaitingCaller {
  onFailure?: (error: object) => void;
  onDropped?: () => void;
}
const getCaller = ({ data }: ActionEnvelope) => data as WaitingCaller | undefined;

type Load = () => Promise<unknown>;

/** By the name of a command: a function that loads the module which declares the command. */
export type CommandModules = Readonly<Record<string, Load>>;

interface CommandOptions {
  modules: CommandModules;
  /** Loads all modules that declare requests, for a command that no loaded module knows. */
  loadAllModules?: Load;
  /** Whether a reducer already handles this action type. */
  isHandledByReducer: (type: string) => boolean;
  report: Report;
}

/**
 * Runs the workers of all commands. A newer command stops an older one of the same name, unless the older one's caller
 * waits for the result, and so has passed `onDropped`.
 */
export function createCommandMiddleware({
  modules,
  loadAllModules,
  isHandledByReducer,
  report,
}: CommandOptions): Middleware {
  const latest = new Map<string, AbortController>();
  /** For each command name, how many commands wait for their module. */
  const waitingCommands = new Map<string, number>();

  async function runWorker(worker: Worker, action: ActionEnvelope) {
    latest.get(action.type)?.abort();
    const replaced = new AbortController();
    if (worker.take === 'latest' && !getCaller(action)?.onDropped) latest.set(action.type, replaced);
    await worker.run(action, replaced.signal);
  }

  return ({ getState }) => {
    /** In a browser the module is loaded over the network: this may take a while, or fail. */
    async function loadAndRun(load: Load, action: ActionEnvelope) {
      const name = parseCommandName(action.type)!;
      const personKey = activePersonKey(getState());
      waitingCommands.set(name, (waitingCommands.get(name) ?? 0) + 1);
      try {
        await load();
      } catch {
        // If no other module has declared the worker meanwhile, the caller is told about the failure below.
      }
      waitingCommands.set(name, waitingCommands.get(name)! - 1);
      const worker = findWorker(name);
      if (!worker) getCaller(action)?.onFailure?.({ errorCode: ERROR_ANALYTICS.NETWORK_ERR });
      else if (personKey && personKey !== activePersonKey(getState())) getCaller(action)?.onDropped?.();
      else await runWorker(worker, action);
    }

    async function handleCommand(name: string, action: ActionEnvelope) {
      const worker = findWorker(name);
      // A command never overtakes an older one that still waits for its module.
      if (worker && !waitingCommands.get(name)) return runWorker(worker, action);
      const load = modules[name] ?? (isHandledByReducer(action.type) ? undefined : loadAllModules);
      if (load) await loadAndRun(load, action);
    }

    return next => action => {
      const envelope = action as ActionEnvelope;
      const result = next(action);
      const name = parseCommandName(envelope.type);
      if (name !== undefined) handleCommand(name, envelope).catch(error => report(error, envelope.type));
      return result;
    };
  };
}
