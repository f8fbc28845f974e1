import { isRecordOrList } from '@/base/helpers/json';

// On a screen, these characters keep numbers in their place among Arabic words. In reports, they would make equal texts
// differ.
const invisibleCharacters = /[\u200e\u200f\u2066-\u2069]/g;

/** Returns a copy whose texts, at any depth, have no invisible characters. No-break and wide spaces become normal ones. */
export function removeInvisibleCharacters<Value>(value: Value): Value {
  if (typeof value === 'string')
    return value.replace(invisibleCharacters, '').replace(/[\u00a0\u2003]/g, ' ') as Value;
  if (!isRecordOrList(value)) return value;
  if (Array.isArray(value)) return value.map(removeInvisibleCharacters) as Value;
  return Object.fromEntries(
    Object.entries(value).map(([name, member]) => [name, removeInvisibleCharacters(member)]),
  ) as Value;
}
