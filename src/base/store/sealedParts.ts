import { reuseUnchanged } from '@/base/helpers/json';
import { digest, seal, unseal } from '@/platform/crypto';
import type { TextFile } from '@/platform/storage/types';
import type { StatePart, UnknownRecord } from './parts';
import { readEntry, serializeEntry, type Entry } from './storedEntries';

const PREFIX = 'sealed.';

/** Whether an entry contains sealed data of an earlier session. */
export const isSealedEntry = (name: string) => name.startsWith(PREFIX);

/** The value of a part, or those of its fields, that survive the session. Undefined if there is nothing to keep. */
export function getValueToSeal(
  { initial, isSealed: fields = [] }: StatePart,
  value: UnknownRecord,
): UnknownRecord | undefined {
  if (fields === true) return value === initial ? undefined : value;
  const changedNames = fields.filter(name => value[name] !== (initial as UnknownRecord)[name]);
  return changedNames.length ? Object.fromEntries(changedNames.map(name => [name, value[name]])) : undefined;
}

/** Puts sealed data back into a part, except where the part has newer values. */
export function restoreSealedValue(
  { initial, isSealed: fields }: StatePart,
  currentValue: UnknownRecord,
  sealedValue: UnknownRecord,
): UnknownRecord {
  if (fields === true) return sealedValue;
  // After a restart, an empty list isn't the same object as the initial one.
  const comparableValue = reuseUnchanged(initial, currentValue);
  const missing = Object.entries(sealedValue).filter(
    ([name]) => comparableValue[name] === (initial as UnknownRecord)[name],
  );
  return { ...currentValue, ...Object.fromEntries(missing) };
}

const getAccountPrefix = async (account: string) => `${PREFIX}${(await digest(account)).slice(0, 16)}.`;

interface SealedStorage {
  file: () => TextFile | undefined;
  save: (name: string, text: string) => void;
}

/**
 * The data that earlier sessions have left on the device, with an entry for each part. Neither the name nor the content
 * of an entry shows whose data it is.
 */
export function createSealedParts({ file, save }: SealedStorage) {
  let lastSeal = Promise.resolve();

  async function sealAll(account: string, entries: [name: string, entry: Entry][]) {
    const prefix = await getAccountPrefix(account);
    for (const [name, entry] of entries)
      save(
        prefix + name,
        serializeEntry({ vital: true, value: { text: await seal(serializeEntry(entry), account) } }),
      );
  }

  return {
    /** Data that can't be encrypted is dropped, for example in a browser on a page without HTTPS. */
    seal(account: string, entries: [name: string, entry: Entry][]) {
      if (account && entries.length)
        lastSeal = lastSeal.then(() => sealAll(account, entries)).catch(() => {});
      return lastSeal;
    },

    /** Returns the decrypted entries of this account by the names of their parts, and a function that removes them. */
    async open(account: string) {
      await lastSeal;
      const textsByPart = new Map<string, string>();
      const prefix = await getAccountPrefix(account).catch(() => undefined);
      const names = prefix ? (file()?.keys() ?? []).filter(name => name.startsWith(prefix)) : [];
      for (const name of names) {
        const text = String(readEntry(file()!, name)?.value.text);
        const part = name.slice(prefix!.length);
        textsByPart.set(part, await unseal(text, account).catch(() => ''));
      }
      return { opened: textsByPart, remove: () => names.forEach(name => file()!.remove(name)) };
    },
  };
}
