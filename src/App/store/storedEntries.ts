import type { TextFile } from '@/platform/storage/types';

/** Brings stored entries (by the path of their part) from one version's shape to the next. */
export type Migration = (entries: Map<string, any>) => void;

export const VERSION = 'version';

const isRecord = (value: unknown) => typeof value === 'object' && value !== null;

/** What stands under a name; nothing when that is damaged or of a shape that no part has. */
export function readEntry(file: TextFile, name: string): Record<string, any> | undefined {
  try {
    const value = JSON.parse(file.get(name) ?? 'null');
    return isRecord(value) ? value : undefined;
  } catch {
    return undefined;
  }
}

/** A value without a text, such as a record that holds itself, starts afresh. */
export function toText(value: unknown) {
  try {
    return JSON.stringify(value);
  } catch {
    return '';
  }
}

/** All entries in today's shape. `isCurrent` when they had it already. */
export function readEntries(
  file: TextFile,
  migrations: readonly Migration[],
  report: (error: unknown, type: string) => void,
) {
  const entries = new Map<string, any>();
  for (const name of file.keys()) {
    const entry = readEntry(file, name);
    if (entry) entries.set(name, entry);
  }
  const due = migrations.slice(Number(file.get(VERSION) ?? migrations.length));
  try {
    for (const migrate of due) migrate(entries);
  } catch (error) {
    // Everything starts afresh, or no later start would get any further.
    report(error, 'migration');
    entries.clear();
  }
  return { entries, isCurrent: due.length === 0 };
}
