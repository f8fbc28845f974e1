import { isRecord, readJSON } from '@/base/helpers/json';
import type { TextFile } from '@/platform/storage/types';
import type { Owner } from './parts';

/**
 * Brings stored values from one version's shape to the next: what has changed, by the path of its part. A value that a
 * change throws at, or returns nothing for, starts afresh; the others stay.
 */
export type Migration = Readonly<Record<string, (value: never) => unknown>>;

/** A part of the store as the device keeps it. */
export interface Entry {
  value: Record<string, unknown>;
  /** How many migrations the application had when it was written. */
  version?: number;
  owner?: Owner;
  vital?: boolean;
}

type Report = (error: unknown, type: string) => void;

function parsed(text: string | undefined): Entry | undefined {
  try {
    const entry = readJSON(text ?? 'null');
    // The first installations kept the value alone.
    return isRecord(entry) && isRecord(entry.value) ? (entry as unknown as Entry) : { value: entry };
  } catch {
    return undefined;
  }
}

/** What stands under a name, in today's shape; nothing when that is damaged. */
export const readEntry = (
  file: Pick<TextFile, 'get'>,
  name: string,
  migrations?: readonly Migration[],
  report?: Report,
) => entryIn(file.get(name), name, migrations, report);

/** Likewise for a text that was kept elsewhere. */
export function entryIn(
  text: string | undefined,
  name: string,
  migrations: readonly Migration[] = [],
  report: Report = () => {},
): Entry | undefined {
  const entry = parsed(text);
  let value: unknown = entry?.value;
  try {
    for (const migration of migrations.slice(entry?.version ?? 0))
      if (isRecord(value) && name in migration) value = migration[name]!(value as never);
  } catch (error) {
    report(error, `migration of ${name}`);
    return undefined;
  }
  return isRecord(value) ? { ...entry, value } : undefined;
}

/** A value without a text, such as a record that holds itself, starts afresh. */
export function toText(entry: Entry) {
  try {
    return JSON.stringify(entry);
  } catch {
    return '';
  }
}
