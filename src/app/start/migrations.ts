import type { Migration } from '@/base/store/storedEntries';

/**
 * All changes to the format of stored data, the oldest first. Add a record to the end, with a function for each entry
 * that changes: `{ userReducer: oldValue => newValue }`. Never change or remove one, since phones may still need it.
 */
export const migrations: readonly Migration[] = [];
