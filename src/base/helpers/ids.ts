type Id = string | number | null | undefined;

/**
 * Whether two ids are the same. One service can send an id as a text, and another the same id as a number. Two missing
 * ids are the same, too: a package at a clinic has no address on either side.
 */
export const isSameId = (first: Id, second: Id) => String(first ?? '') === String(second ?? '');
