/** A text as it is searched: without case, accents and the marks on Arabic letters, which few people type. */
export const searchText = (text?: string | null) =>
  (text ?? '').trim().toLowerCase().normalize('NFD').replace(/\p{M}/gu, '');

/** How the things of a list are called. */
export interface Names<Item> {
  textOf: (item: Item) => string;
  /** What is called so as well. Such a name counts from its beginning. */
  otherNamesOf?: (item: Item) => readonly string[];
}

/** The things that are called what somebody has typed. Those that are meant by another name stand first. */
export function findByName<Item>(items: readonly Item[], typed: string, names: Names<Item>) {
  const query = searchText(typed);
  if (!query) return items;
  const meant = items.filter(item =>
    names.otherNamesOf?.(item).some(name => searchText(name).startsWith(query)),
  );
  const named = items.filter(item => searchText(names.textOf(item)).includes(query));
  return [...new Set([...meant, ...named])];
}
