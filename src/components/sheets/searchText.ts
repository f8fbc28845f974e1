/**
 * Prepares a text for the search: in lower case, without accents, apostrophes, and the Arabic marks that few people
 * type. Arabic letters that are often confused at the end of a word become the same.
 */
export const searchText = (text?: string | null) =>
  (text ?? '')
    .trim()
    .toLowerCase()
    .normalize('NFD')
    .replace(/[\p{M}'‘’\u0640]/gu, '')
    .replaceAll('ة', 'ه')
    .replaceAll('ى', 'ي');

/** Returns the names of an item for the search. */
export interface Names<Item> {
  textOf: (item: Item) => string;
  /** Further names of the item. The search compares only their beginning. */
  otherNamesOf?: (item: Item) => readonly string[];
}

/** The items whose names match the typed text. Matches of a further name come first. */
export function findByName<Item>(items: readonly Item[], searchInput: string, names: Names<Item>) {
  const query = searchText(searchInput);
  if (!query) return items;
  const matchesByOtherName = items.filter(item =>
    names.otherNamesOf?.(item).some(name => searchText(name).startsWith(query)),
  );
  const matchesByText = items.filter(item => searchText(names.textOf(item)).includes(query));
  return [...new Set([...matchesByOtherName, ...matchesByText])];
}
