import { isRecord } from '@/base/helpers/json';

const isObject = (value: unknown) => typeof value === 'object' && value !== null;

/**
 * The stored value if it has the same type as the initial value, otherwise the initial value. Lists lose null items.
 */
export function valueOrInitial<Value>(initial: Value, value: unknown): Value {
  if (initial === null || initial === undefined) return (value as Value) ?? initial;
  if (Array.isArray(initial)) return Array.isArray(value) ? (value.filter(isPresent) as Value) : initial;
  if (isObject(initial)) return isRecord(value) ? (value as Value) : initial;
  return value === undefined || value === null || isObject(value) ? initial : (value as Value);
}

const isPresent = (value: unknown) => value !== null && value !== undefined;

/**
 * Completes a stored record: members that are missing, null or of another type are replaced with those of the initial
 * record.
 */
export function completeFromInitial<Value extends object>(
  initial: Value,
  stored: Record<string, unknown>,
): Value {
  const otherMembers = Object.entries(stored).filter(
    ([name, member]) => !(name in initial) && isPresent(member),
  );
  const initialMembers = Object.entries(initial).map(([name, member]) => [
    name,
    valueOrInitial(member, stored[name]),
  ]);
  return Object.fromEntries([...initialMembers, ...otherMembers]) as Value;
}

/**
 * Removes null items from all lists in a server's answer. Only the code that reads the answer knows its other types.
 */
export function removeNullItems<Value>(value: Value): Value {
  if (Array.isArray(value)) return value.filter(isPresent).map(removeNullItems) as Value;
  if (!isRecord(value)) return value;
  return Object.fromEntries(
    Object.entries(value).map(([name, member]) => [name, removeNullItems(member)]),
  ) as Value;
}
