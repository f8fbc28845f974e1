import type { Shortcuts } from './types';

/** A web page has no icon menu. */
export const shortcuts: Shortcuts = { isSupported: async () => false, set: async () => {} };
