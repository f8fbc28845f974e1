import { isRecord } from '@/base/helpers/json';

const isTree = (value: unknown) => typeof value === 'object' && value !== null;

/** The stored value if it has the type of the initial one, else the initial one. Lists lose their nulls. */
export function ofKind<Value>(initial: Value, value: unknown): Value {
  if (initial === null || initial === undefined) return (value as Value) ?? initial;
  if (Array.isArray(initial)) return Array.isArray(value) ? (value.filter(isPresent) as Value) : initial;
  if (isTree(initial)) return isRecord(value) ? (value as Value) : initial;
  return value === undefined || value === null || isTree(value) ? initial : (value as Value);
}

const isPresent = (value: unknown) => value !== null && value !== undefined;

/**
 * A stored record with every member of the initial one. Members that are null or of another type are taken from there.
 */
export function likeInitial<Value extends object>(initial: Value, stored: Record<string, unknown>): Value {
  const others = Object.entries(stored).filter(([name, member]) => !(name in initial) && isPresent(member));
  const own = Object.entries(initial).map(([name, member]) => [name, ofKind(member, stored[name])]);
  return Object.fromEntries([...own, ...others]) as Value;
}

/** Likewise for what a server has answered, whose shape only its readers know: no list in it has gaps. */
export function withoutGaps<Value>(value: Value): Value {
  if (Array.isArray(value)) return value.filter(isPresent).map(withoutGaps) as Value;
  if (!isRecord(value)) return value;
  return Object.fromEntries(
    Object.entries(value).map(([name, member]) => [name, withoutGaps(member)]),
  ) as Value;
}
