type Fields = Record<string, unknown>;

/** One changed value: the keys that lead to it, joined by dots, and what it was and is. */
export interface Difference {
  path: string;
  oldValue: unknown;
  newValue: unknown;
}

const isTree = (value: unknown): value is Fields => typeof value === 'object' && value !== null;

/** What differs between two records; those inside them come after the values beside them. */
export function findDifferences(before?: object | null, after?: object | null): Difference[] | undefined {
  if (!before || !after) return undefined;
  const differences: Difference[] = [];
  const waiting = [{ before: before as Fields, after: after as Fields, path: '' }];
  for (let next = waiting.pop(); next; next = waiting.pop()) {
    for (const key of new Set([...Object.keys(next.before), ...Object.keys(next.after)])) {
      const path = next.path ? `${next.path}.${key}` : key;
      const [oldValue, newValue] = [next.before[key], next.after[key]];
      if (isTree(oldValue) && isTree(newValue)) waiting.push({ before: oldValue, after: newValue, path });
      else if (oldValue !== newValue) differences.push({ path, oldValue, newValue });
    }
  }
  return differences;
}
