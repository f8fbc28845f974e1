import type { Shortcuts } from './types';

/** Web pages have no icon with a menu. */
export const shortcuts: Shortcuts = { isSupported: async () => false, set: async () => {} };
