/** Groups items by their key. The groups are in the order in which their keys first appear. */
export function groupBy<Item>(items: readonly Item[], getKey: (item: Item) => string): [string, Item[]][] {
  const groups = new Map<string, Item[]>();
  for (const item of items) groups.set(getKey(item), [...(groups.get(getKey(item)) ?? []), item]);
  return [...groups];
}
