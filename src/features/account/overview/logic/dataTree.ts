type Fields = Record<string, unknown>;

const isTree = (value: unknown): value is Fields => typeof value === 'object' && value !== null;

/** A copy of a tree without the records whose `key` holds `value`, and without members that hold nothing. */
export function removeObjectsByKeyValue(data: unknown, key: string, value: unknown): unknown {
  if (Array.isArray(data))
    return data.map(entry => removeObjectsByKeyValue(entry, key, value)).filter(entry => entry != null);
  if (!isTree(data)) return data;
  if (Object.hasOwn(data, key) && data[key] === value) return undefined;
  const members = Object.entries(data)
    .map(([name, member]) => [name, removeObjectsByKeyValue(member, key, value)] as const)
    .filter(([, member]) => member != null);
  return Object.fromEntries(members);
}

/**
 * Adds `patch` to every record of the tree whose `key` holds `value`. The tree itself is changed: never hand over one
 * that belongs to the store.
 */
export function updateObjects<Tree>(data: Tree, key: string, value: unknown, patch: object): Tree {
  if (!isTree(data)) return data;
  for (const member of Object.values(data)) updateObjects(member, key, value, patch);
  if (!Array.isArray(data) && Object.hasOwn(data, key) && data[key] === value) Object.assign(data, patch);
  return data;
}
