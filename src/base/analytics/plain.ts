import { isRecordOrList } from '@/base/helpers/json';

// On a screen they keep a number in its place among Arabic words. In a report nothing would equal what it looks like.
const marks = /[\u200e\u200f\u2066-\u2069]/g;

/** A copy in which all texts, at any depth, hold only what one sees. */
export function asPlain<Value>(value: Value): Value {
  if (typeof value === 'string') return value.replace(marks, '').replaceAll('\u00a0', ' ') as Value;
  if (!isRecordOrList(value)) return value;
  if (Array.isArray(value)) return value.map(asPlain) as Value;
  return Object.fromEntries(Object.entries(value).map(([name, member]) => [name, asPlain(member)])) as Value;
}
