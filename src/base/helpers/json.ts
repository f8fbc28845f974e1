/** Finds a null in a list. Few texts contain one, and only these are parsed with the slower reviver. */
const NULL_ITEM = /[[,]\s*null\s*[,\]]/;
const removeNullItems = (_: string, value: unknown) =>
  Array.isArray(value) ? value.filter(entry => entry !== null) : value;

/** Parses JSON, and removes the nulls that services and editors leave in lists. Throws if the text is invalid. */
export const parseJSONOrThrow = (text: string) =>
  JSON.parse(text, NULL_ITEM.test(text) ? removeNullItems : undefined);

/**
 * Parses JSON in the same way, but returns undefined for a missing or invalid text. The result's type isn't checked.
 */
export function parseJSON<Shape = unknown>(text: unknown): Shape | undefined {
  try {
    return parseJSONOrThrow(text as string) ?? undefined;
  } catch {
    return undefined;
  }
}

export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/**
 * Converts a value to the shape of an example. Members that are missing, or have another type than in the example, are
 * taken from the example. Numbers become texts where the example has a text, and lists lose empty items.
 */
export function convertToShape<Shape>(example: Shape, value: unknown): Shape {
  if (Array.isArray(example)) return Array.isArray(value) ? (value.filter(Boolean) as Shape) : example;
  if (isRecord(example)) {
    const record = isRecord(value) ? value : {};
    const members = Object.entries(example).map(([name, member]) => [
      name,
      convertToShape(member, record[name]),
    ]);
    return { ...record, ...Object.fromEntries(members) };
  }
  if (typeof example !== 'string') return (value as Shape) ?? example;
  return ['string', 'number'].includes(typeof value) ? (String(value) as Shape) : example;
}

const isPlain = (value: object) =>
  Array.isArray(value) || [Object.prototype, null].includes(Object.getPrototypeOf(value));

export const isRecordOrList = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && isPlain(value);

/** Copies nested records and lists. Other objects, such as dates, aren't copied. */
export function deepCopy<Value>(value: Value): Value {
  if (typeof value !== 'object' || value === null || !isPlain(value)) return value;
  if (Array.isArray(value)) return value.map(deepCopy) as Value;
  return Object.fromEntries(Object.entries(value).map(([name, member]) => [name, deepCopy(member)])) as Value;
}

/** @public Whether a record has no members. */
export const isEmptyObject = (record?: object | null) => Object.keys(record ?? {}).length === 0;

/** True for undefined, null, false, and for an empty text, list or record. */
export function isEmpty(value: unknown): boolean {
  if (typeof value === 'object' && value !== null) return isEmptyObject(value);
  return value === undefined || value === null || value === false || value === '';
}

/**
 * Returns the new data, but reuses the old objects for all parts that are equal. So components that show an unchanged
 * part don't render again.
 */
export function reuseUnchanged<Data>(oldData: unknown, newData: Data): Data {
  if (
    !isRecordOrList(oldData) ||
    !isRecordOrList(newData) ||
    Array.isArray(oldData) !== Array.isArray(newData)
  )
    return newData;
  const members = Object.entries(newData).map(
    ([name, member]) => [name, reuseUnchanged(oldData[name], member)] as const,
  );
  const isSame =
    members.length === Object.keys(oldData).length &&
    members.every(([name, member]) => name in oldData && Object.is(member, oldData[name]));
  if (isSame) return oldData as Data;
  return (Array.isArray(newData) ? members.map(([, member]) => member) : Object.fromEntries(members)) as Data;
}

const isListAt = (value: unknown, [name, ...rest]: readonly string[]): boolean => {
  if (Array.isArray(value)) return value.every(entry => isListAt(entry, [name!, ...rest]));
  const member = isRecord(value) ? value[name!] : undefined;
  if (rest.length) return isListAt(member, rest);
  return member === undefined || member === null || Array.isArray(member);
};

/**
 * Checks that these members of a value are lists or missing. A path can lead through records and lists: "body.visits".
 * In a list, all items are checked.
 */
export const hasLists =
  (...paths: readonly string[]) =>
  (value: unknown) =>
    paths.every(path => isListAt(value, path.split('.')));
