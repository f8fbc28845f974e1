type Fields = Record<string, unknown>;

const isObject = (value: unknown): value is Fields => typeof value === 'object' && value !== null;

/** Copies a tree without the records whose `key` has this `value`, and without empty members. */
export function removeObjectsByKeyValue(data: unknown, key: string, value: unknown): unknown {
  if (Array.isArray(data))
    return data.map(entry => removeObjectsByKeyValue(entry, key, value)).filter(entry => entry != null);
  if (!isObject(data)) return data;
  if (Object.hasOwn(data, key) && data[key] === value) return undefined;
  const members = Object.entries(data)
    .map(([name, member]) => [name, removeObjectsByKeyValue(member, key, value)] as const)
    .filter(([, member]) => member != null);
  return Object.fromEntries(members);
}

/**
 * Adds `patch` to every record of the tree whose `key` has this `value`. This changes the tree itself: never pass a
 * tree from the store.
 */
export function updateObjects<Tree>(data: Tree, key: string, value: unknown, patch: object): Tree {
  if (!isObject(data)) return data;
  for (const member of Object.values(data)) updateObjects(member, key, value, patch);
  if (!Array.isArray(data) && Object.hasOwn(data, key) && data[key] === value) Object.assign(data, patch);
  return data;
}

/** A changed value. `path` contains the keys that lead to it, separated by dots. */
interface Difference {
  path: string;
  oldValue: unknown;
  newValue: unknown;
}

/**
 * Lists the differences between two records. Nested differences come after those of the level above.
 *
 * @public
 */
export function findDifferences(before?: object | null, after?: object | null): Difference[] | undefined {
  if (!before || !after) return undefined;
  const differences: Difference[] = [];
  const pairsToCompare = [{ before: before as Fields, after: after as Fields, path: '' }];
  for (let pair = pairsToCompare.pop(); pair; pair = pairsToCompare.pop()) {
    for (const key of new Set([...Object.keys(pair.before), ...Object.keys(pair.after)])) {
      const path = pair.path ? `${pair.path}.${key}` : key;
      const [oldValue, newValue] = [pair.before[key], pair.after[key]];
      if (isObject(oldValue) && isObject(newValue))
        pairsToCompare.push({ before: oldValue, after: newValue, path });
      else if (oldValue !== newValue || !(key in pair.before) || !(key in pair.after))
        differences.push({ path, oldValue, newValue });
    }
  }
  return differences;
}
