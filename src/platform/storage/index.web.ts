import type { TextFile, TextStorage } from './types';

// A browser has no storage that is protected from the page itself; the page's own origin is the only fence.
function textFile(id: string): TextFile {
  const prefix = `${id}/`;
  return {
    keys: () =>
      [...new Set([localStorage, sessionStorage].flatMap(Object.keys))]
        .filter(key => key.startsWith(prefix))
        .map(key => key.slice(prefix.length)),
    get: key => sessionStorage.getItem(prefix + key) ?? localStorage.getItem(prefix + key) ?? undefined,
    set(key, text) {
      localStorage.setItem(prefix + key, text);
      sessionStorage.removeItem(prefix + key);
    },
    remove(key) {
      localStorage.removeItem(prefix + key);
      sessionStorage.removeItem(prefix + key);
    },
    hold(key, text) {
      try {
        sessionStorage.setItem(prefix + key, text);
      } catch {
        // With no room here either, the text lasts only as long as this run.
      }
    },
    watch: listener =>
      window.addEventListener('storage', ({ key }) => {
        if (key?.startsWith(prefix)) listener(key.slice(prefix.length));
      }),
  };
}

function textStorage(id: string): TextStorage {
  const file = textFile(id);
  return {
    get: async key => file.get(key) ?? null,
    set: async (key, text) => file.set(key, text),
    remove: async key => file.remove(key),
  };
}

export const openTextFile = async (id: string) => textFile(id);
export const plainStorage = textStorage('values');
export const protectedStorage = textStorage('protected');
