import { isRecord } from '@/base/helpers/json';
import { screenCallbackAt } from '@/base/navigation/useScreenCallback';

const DATE = '$date';
const PHOTO = '$photo';
const CALLBACK = '$answer';
const UNDEFINED = '$nothing';

const isScreenCallback = (value: unknown): value is { callbackKey: string } =>
  typeof value === 'function' && 'callbackKey' in value;

/**
 * Whether the value contains a function that can't be stored. Callbacks of `useScreenCallback` are stored by their
 * names.
 */
export function containsFunction(value: unknown) {
  let isFound = false;
  JSON.stringify(value, (_, member: unknown) => {
    isFound ||= typeof member === 'function' && !isScreenCallback(member);
    return member;
  });
  return isFound;
}

/** Converts a page to a text. A photo is stored with its content, because its file is deleted with the session. */
export const toPageText = (page: object) =>
  JSON.stringify(page, function (this: Record<string, unknown>, name, value: unknown) {
    // `JSON.stringify` has already converted a date to a text, so this reads the original value.
    const original = this[name];
    if (original instanceof Date) return { [DATE]: original.getTime() };
    if (isScreenCallback(original)) return { [CALLBACK]: original.callbackKey };
    // JSON would convert undefined to null.
    if (original === undefined && Array.isArray(this)) return { [UNDEFINED]: true };
    if (!isRecord(value) || !value.base64 || !value.uri) return value;
    const { uri: _, path: _path, data: _data, ...photo } = value;
    return { ...photo, [PHOTO]: true };
  });

export const fromPageText = (text: string): unknown =>
  JSON.parse(text, (_, value: unknown) => {
    // `JSON.parse` leaves gaps in place of undefined, which the copy fills again.
    if (Array.isArray(value)) return [...(value as unknown[])];
    if (!isRecord(value)) return value;
    if (UNDEFINED in value) return undefined;
    if (DATE in value) return new Date(value[DATE] as number);
    if (CALLBACK in value) return screenCallbackAt(value[CALLBACK] as string);
    if (!(PHOTO in value)) return value;
    const { [PHOTO]: _photo, ...photo } = value;
    const uri = `data:${String(photo.mime ?? 'image/jpeg')};base64,${String(photo.base64)}`;
    return { ...photo, uri, path: uri, data: photo.base64 };
  });
