import { resetOnLeave, type Owner, type StatePart } from './parts';
import { createSignalAction, emptySlot, slotChanges, type ActionEnvelope } from './signals';

/** What the store has to know of a server request. */
export interface DeclaredRequest {
  command: string;
  /** The name of its signals, if it isn't the command's own with `_API` behind it. */
  signal?: string;
  slot?: string;
  owner?: Owner;
  vital?: boolean;
  isValid?(kept: unknown): boolean;
}

/** What runs for a command. `replaced` says when a newer one takes its place: then nobody hears of it any more. */
export interface Worker {
  /** 'latest': a newer command of the kind ends the older one. */
  serve: 'latest' | 'every';
  work: (action: ActionEnvelope, replaced: AbortSignal) => unknown;
}

export interface Declaration {
  /** The top-level keys of the store under which its slots stand. */
  keys: readonly string[];
  rows: Readonly<Record<string, DeclaredRequest>>;
  /** Makes the worker of a row, if it has one. */
  workerOf: (name: string) => Worker | undefined;
}

/**
 * What the loaded modules have declared, the newest first, since a module that is loaded again replaces itself. Rows
 * are only read when a command or signal asks for them, so that the start takes no longer with more of them.
 */
export const declarations: Declaration[] = [];

export const declare = (declaration: Declaration) => void declarations.unshift(declaration);

/** The name of a request's signals. */
export const signalOf = ({ signal, command }: DeclaredRequest) =>
  signal ?? (command.endsWith('_API') ? command : `${command}_API`);

/** The worker of a command, by the command's name. */
export function workerFor(command: string): Worker | undefined {
  for (const { rows, workerOf } of declarations)
    for (const name in rows) if (rows[name]!.command === command) return workerOf(name);
  return undefined;
}

/** The slots that a request fills, by the name of its signals. */
export function slotsFilledBy(signal: string): StatePart[] {
  for (const { rows, keys } of declarations) {
    const found = Object.values(rows).filter(row => row.slot && signalOf(row) === signal);
    if (!found.length) continue;
    return found.flatMap(({ slot, owner = 'account', vital }) => {
      const part = {
        initial: emptySlot,
        on: slotChanges(createSignalAction(signal)),
        leave: resetOnLeave(owner, emptySlot),
        owner,
        vital,
      };
      return keys.map(key => ({ ...part, path: [key, slot!] }));
    });
  }
  return [];
}

/** Whether a stored answer fits the slot, as the request's row says once its module is loaded. */
export function isAccepted([key, slot]: readonly string[], kept: unknown) {
  for (const { keys, rows } of declarations)
    for (const name in rows)
      if (rows[name]!.slot === slot && keys.includes(key!)) return rows[name]!.isValid?.(kept) !== false;
  return true;
}
