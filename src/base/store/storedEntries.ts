import { isRecord, parseJSONOrThrow } from '@/base/helpers/json';
import type { TextFile } from '@/platform/storage/types';
import type { Owner } from './parts';

/**
 * Converts stored values to a new format, with a function for each path. If a function throws or returns undefined,
 * that part is reset and the others stay.
 */
export type Migration = Readonly<Record<string, (value: never) => unknown>>;

/** A part of the store as it is stored on the device. */
export interface Entry {
  value: Record<string, unknown>;
  /** The number of migrations that existed when the entry was written. */
  version?: number;
  owner?: Owner;
  vital?: boolean;
  /** The language of its texts. */
  language?: string;
}

type Report = (error: unknown, type: string) => void;

function parseJson(text: string | undefined): Entry | undefined {
  try {
    const entry = parseJSONOrThrow(text ?? 'null');
    return isRecord(entry) && isRecord(entry.value) ? (entry as unknown as Entry) : undefined;
  } catch {
    return undefined;
  }
}

/** Reads the entry with this name and migrates it. Undefined if the entry is missing or damaged. */
export const readEntry = (
  file: Pick<TextFile, 'get'>,
  name: string,
  migrations?: readonly Migration[],
  report?: Report,
) => parseEntry(file.get(name), name, migrations, report);

/** Parses and migrates an entry whose text was stored elsewhere. */
export function parseEntry(
  text: string | undefined,
  name: string,
  migrations: readonly Migration[] = [],
  report: Report = () => {},
): Entry | undefined {
  const entry = parseJson(text);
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

/** These fields allow charging a saved card, so they are never stored on the device. */
const cardTokenFields = ['cardToken', 'cardId'];
const containsCardToken = (text: string) => cardTokenFields.some(name => text.includes(`"${name}":`));

/** Returns an empty text if the value can't be written as JSON, for example because it contains itself. */
export function serializeEntry(entry: Entry) {
  try {
    const text = JSON.stringify(entry);
    if (!containsCardToken(text)) return text;
    return JSON.stringify(entry, (name, value: unknown) =>
      cardTokenFields.includes(name) ? undefined : value,
    );
  } catch {
    return '';
  }
}
