import { isRecord, readJSON } from '@/base/helpers/json';
import type { TextFile } from '@/platform/storage/types';
import type { Owner } from './parts';

/**
 * Brings stored values to a new shape: a function for each path. Where one throws or returns undefined, that part
 * starts empty; the others stay.
 */
export type Migration = Readonly<Record<string, (value: never) => unknown>>;

/** A part of the store as the device keeps it. */
export interface Entry {
  value: Record<string, unknown>;
  /** How many migrations the application had when it was written. */
  version?: number;
  owner?: Owner;
  vital?: boolean;
  /** The one in which it was asked for. */
  language?: string;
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

/** With these a saved card can be charged, so they are never stored on the device. */
const cardTokens = ['cardToken', 'cardId'];
export const holdsCardToken = (text = '') => cardTokens.some(name => text.includes(`"${name}":`));

/** A value that can't be written as JSON, such as a record that contains itself, is stored as nothing. */
export function toText(entry: Entry) {
  try {
    const text = JSON.stringify(entry);
    if (!holdsCardToken(text)) return text;
    return JSON.stringify(entry, (name, value: unknown) => (cardTokens.includes(name) ? undefined : value));
  } catch {
    return '';
  }
}
