/** The value of a JSON text; nothing when it is missing or damaged. */
export function parseJSON(text: unknown): any {
  try {
    return JSON.parse(text as string) ?? undefined;
  } catch {
    return undefined;
  }
}

/** An independent copy of a plain tree of records and lists. */
export function deepCopy<Value>(value: Value): Value {
  if (Array.isArray(value)) return value.map(deepCopy) as Value;
  if (typeof value !== 'object' || value === null) return value;
  return Object.fromEntries(Object.entries(value).map(([name, member]) => [name, deepCopy(member)])) as Value;
}

/** True for nothing, false, and for a text, list or record that holds nothing. */
export function isEmpty(value: unknown): boolean {
  if (typeof value === 'object' && value !== null) return Object.keys(value).length === 0;
  return value === undefined || value === null || value === false || value === '';
}
