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

/** One changed value: the keys that lead to it, joined by dots, and what it was and is. */
interface Difference {
  path: string;
  oldValue: unknown;
  newValue: unknown;
}

/**
 * What differs between two records. What lies deeper comes after the values beside it.
 *
 * @public
 */
export function findDifferences(before?: object | null, after?: object | null): Difference[] | undefined {
  if (!before || !after) return undefined;
  const differences: Difference[] = [];
  const waiting = [{ before: before as Fields, after: after as Fields, path: '' }];
  for (let next = waiting.pop(); next; next = waiting.pop()) {
    for (const key of new Set([...Object.keys(next.before), ...Object.keys(next.after)])) {
      const path = next.path ? `${next.path}.${key}` : key;
      const [oldValue, newValue] = [next.before[key], next.after[key]];
      if (isTree(oldValue) && isTree(newValue)) waiting.push({ before: oldValue, after: newValue, path });
      else if (oldValue !== newValue || !(key in next.before) || !(key in next.after))
        differences.push({ path, oldValue, newValue });
    }
  }
  return differences;
}
