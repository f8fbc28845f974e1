import { reuseUnchanged } from '@/base/helpers/json';
import { digest, seal, unseal } from '@/platform/crypto';
import type { TextFile } from '@/platform/storage/types';
import type { StatePart, Tree } from './parts';
import { readEntry, toText, type Entry } from './storedEntries';

const PREFIX = 'sealed.';

/** Whether an entry is one that an ended session has left. */
export const isSealed = (name: string) => name.startsWith(PREFIX);

/** The value, or the fields, of a part that outlive the session. */
export function sealedIn({ initial, isSealed: fields = [] }: StatePart, value: Tree): Tree | undefined {
  if (fields === true) return value === initial ? undefined : value;
  const left = fields.filter(name => value[name] !== (initial as Tree)[name]);
  return left.length ? Object.fromEntries(left.map(name => [name, value[name]])) : undefined;
}

/** A part with what was sealed of it, save where it has something newer. */
export function withSealed({ initial, isSealed: fields }: StatePart, now: Tree, sealed: Tree): Tree {
  if (fields === true) return sealed;
  // After a restart an empty list is another record.
  const first = reuseUnchanged(initial, now);
  const missing = Object.entries(sealed).filter(([name]) => first[name] === (initial as Tree)[name]);
  return { ...now, ...Object.fromEntries(missing) };
}

const prefixOf = async (account: string) => `${PREFIX}${(await digest(account)).slice(0, 16)}.`;

interface Place {
  file: () => TextFile | undefined;
  save: (name: string, text: string) => void;
}

/** What ended sessions have left on the device, an entry for each part. Neither name nor content tells whose it is. */
export function createSealedParts({ file, save }: Place) {
  let last = Promise.resolve();

  async function sealAll(account: string, entries: [name: string, entry: Entry][]) {
    const prefix = await prefixOf(account);
    for (const [name, entry] of entries)
      save(prefix + name, toText({ vital: true, value: { text: await seal(toText(entry), account) } }));
  }

  return {
    /** What can't be encrypted is dropped, as in a browser on an address without encryption. */
    keep(account: string, entries: [name: string, entry: Entry][]) {
      if (account && entries.length) last = last.then(() => sealAll(account, entries)).catch(() => {});
      return last;
    },

    /** The texts of the entries of this account, by the names of their parts, and what removes them. */
    async open(account: string) {
      await last;
      const opened = new Map<string, string>();
      const prefix = await prefixOf(account).catch(() => undefined);
      const names = prefix ? (file()?.keys() ?? []).filter(name => name.startsWith(prefix)) : [];
      for (const name of names) {
        const text = String(readEntry(file()!, name)?.value.text);
        const part = name.slice(prefix!.length);
        opened.set(part, await unseal(text, account).catch(() => ''));
      }
      return { opened, remove: () => names.forEach(name => file()!.remove(name)) };
    },
  };
}
