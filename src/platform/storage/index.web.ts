import type { TextFile, TextStorage } from './types';

// Browsers have no storage that is protected from the page's own scripts. Only pages of other origins have no access.
function createTextFile(id: string): TextFile {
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
        // If there is no room here either, the text is lost at the end of this run.
      }
    },
    watch: listener =>
      window.addEventListener('storage', ({ key }) => {
        if (key?.startsWith(prefix)) listener(key.slice(prefix.length));
      }),
  };
}

function createTextStorage(id: string): TextStorage {
  const file = createTextFile(id);
  return {
    get: async key => file.get(key) ?? null,
    set: async (key, text) => file.set(key, text),
    remove: async key => file.remove(key),
  };
}

export const openTextFile = async (id: string) => createTextFile(id);
export const plainStorage = createTextStorage('values');
export const protectedStorage = createTextStorage('protected');
