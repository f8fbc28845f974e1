/** The value of a JSON text; nothing when it is missing or damaged. */
export function parseJSON(text: unknown): any {
  try {
    return JSON.parse(text as string) ?? undefined;
  } catch {
    return undefined;
  }
}

const isPlain = (value: object) =>
  Array.isArray(value) || [Object.prototype, null].includes(Object.getPrototypeOf(value));

/** An independent copy of a tree of records and lists. Dates and their like stay the same. */
export function deepCopy<Value>(value: Value): Value {
  if (typeof value !== 'object' || value === null || !isPlain(value)) return value;
  if (Array.isArray(value)) return value.map(deepCopy) as Value;
  return Object.fromEntries(Object.entries(value).map(([name, member]) => [name, deepCopy(member)])) as Value;
}

/** True for nothing, false, and for a text, list or record that holds nothing. */
export function isEmpty(value: unknown): boolean {
  if (typeof value === 'object' && value !== null) return Object.keys(value).length === 0;
  return value === undefined || value === null || value === false || value === '';
}
