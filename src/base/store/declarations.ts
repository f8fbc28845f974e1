import { emptiedFor, type Owner, type StatePart } from './parts';
import { createSignalAction, emptySlot, slotChanges, type ActionEnvelope } from './signals';
import type { Work } from './work';

/** What the store has to know of a server request. */
export interface DeclaredRequest {
  command: string;
  signal?: string;
  slot?: string;
  owner?: Owner;
  vital?: boolean;
  accepts?(kept: unknown): boolean;
}

/** What runs for a command. */
export interface Worker {
  /** 'latest': a newer command of the kind ends the older one. */
  serve: 'latest' | 'every';
  work: (action: ActionEnvelope) => Work;
}

export interface Declaration {
  /** The top-level keys of the store under which its slots stand. */
  keys: readonly string[];
  rows: Readonly<Record<string, DeclaredRequest>>;
  /** Makes the worker of a row, if it has one. */
  workerOf: (name: string) => Worker | undefined;
}

/**
 * What the modules loaded so far have declared, the newest first: one that is loaded anew takes the place of its former
 * self. Nothing is made of a row before a command or a signal asks for it, so that a start costs the same however many
 * there are.
 */
export const declarations: Declaration[] = [];

export const declare = (declaration: Declaration) => void declarations.unshift(declaration);

const signalOf = ({ signal, command }: DeclaredRequest) => signal ?? command;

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
        leave: emptiedFor(owner, emptySlot),
        owner,
        vital,
      };
      return keys.map(key => ({ ...part, path: [key, slot!] }));
    });
  }
  return [];
}

/** Whether a slot may hold what an earlier run has kept of an answer. The module of its request says so, once loaded. */
export function isAccepted([key, slot]: readonly string[], kept: unknown) {
  for (const { keys, rows } of declarations)
    for (const name in rows)
      if (rows[name]!.slot === slot && keys.includes(key!)) return rows[name]!.accepts?.(kept) !== false;
  return true;
}
