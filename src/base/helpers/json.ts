/** Finds texts with a null in a list. Few have one, and only those are cleaned. */
const GAP = /[[,]\s*null\s*[,\]]/;
const withoutGaps = (_: string, value: unknown) =>
  Array.isArray(value) ? value.filter(entry => entry !== null) : value;

/** The value of a JSON text, without the nulls that services and editors leave in lists. */
export const readJSON = (text: string) => JSON.parse(text, GAP.test(text) ? withoutGaps : undefined);

/** Likewise, but undefined when the text is missing or damaged. The result isn't checked against `Shape`. */
export function parseJSON<Shape = unknown>(text: unknown): Shape | undefined {
  try {
    return readJSON(text as string) ?? undefined;
  } catch {
    return undefined;
  }
}

export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/**
 * A value in the shape of an example: what is missing, or no text, list or record where the example has one, is as in
 * the example. A number becomes a text, and lists hold no gaps.
 */
export function shapedLike<Shape>(example: Shape, value: unknown): Shape {
  if (Array.isArray(example)) return Array.isArray(value) ? (value.filter(Boolean) as Shape) : example;
  if (isRecord(example)) {
    const given = isRecord(value) ? value : {};
    const members = Object.entries(example).map(([name, member]) => [name, shapedLike(member, given[name])]);
    return { ...given, ...Object.fromEntries(members) };
  }
  if (typeof example !== 'string') return (value as Shape) ?? example;
  return ['string', 'number'].includes(typeof value) ? (String(value) as Shape) : example;
}

const isPlain = (value: object) =>
  Array.isArray(value) || [Object.prototype, null].includes(Object.getPrototypeOf(value));

export const isTree = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && isPlain(value);

/** An independent copy of a tree of records and lists. Dates and their like stay the same. */
export function deepCopy<Value>(value: Value): Value {
  if (typeof value !== 'object' || value === null || !isPlain(value)) return value;
  if (Array.isArray(value)) return value.map(deepCopy) as Value;
  return Object.fromEntries(Object.entries(value).map(([name, member]) => [name, deepCopy(member)])) as Value;
}

/** @public Whether a record has no members. */
export const isEmptyObject = (record?: object | null) => Object.keys(record ?? {}).length === 0;

/** True for nothing, false, and for a text, list or record that holds nothing. */
export function isEmpty(value: unknown): boolean {
  if (typeof value === 'object' && value !== null) return isEmptyObject(value);
  return value === undefined || value === null || value === false || value === '';
}

/**
 * The new data, in which equal parts are the old records themselves. So components that show an unchanged part aren't
 * drawn again.
 */
export function reuseUnchanged<Data>(before: unknown, now: Data): Data {
  if (!isTree(before) || !isTree(now) || Array.isArray(before) !== Array.isArray(now)) return now;
  const members = Object.entries(now).map(
    ([name, member]) => [name, reuseUnchanged(before[name], member)] as const,
  );
  const isSame =
    members.length === Object.keys(before).length &&
    members.every(([name, member]) => name in before && Object.is(member, before[name]));
  if (isSame) return before as Data;
  return (Array.isArray(now) ? members.map(([, member]) => member) : Object.fromEntries(members)) as Data;
}

const isListAt = (value: unknown, [name, ...rest]: readonly string[]): boolean => {
  if (Array.isArray(value)) return value.every(entry => isListAt(entry, [name!, ...rest]));
  const member = isRecord(value) ? value[name!] : undefined;
  if (rest.length) return isListAt(member, rest);
  return member === undefined || member === null || Array.isArray(member);
};

/**
 * Whether these members of a value are lists, as far as they are there: "body" and "body.visits". Of a list all entries
 * are looked at.
 */
export const hasLists =
  (...paths: readonly string[]) =>
  (value: unknown) =>
    paths.every(path => isListAt(value, path.split('.')));
