import { isRecord } from '@/base/helpers/json';
import { screenCallbackAt } from '@/base/navigation/useScreenCallback';

const DATE = '$date';
const PHOTO = '$photo';
const ANSWER = '$answer';
const NOTHING = '$nothing';

const isAnswer = (value: unknown): value is { place: string } =>
  typeof value === 'function' && 'place' in value;

/** Whether it holds a function that can't be stored. Those of `useScreenCallback` can: they are found again by their names. */
export function holdsFunction(value: unknown) {
  let isThere = false;
  JSON.stringify(value, (_, member: unknown) => {
    isThere ||= typeof member === 'function' && !isAnswer(member);
    return member;
  });
  return isThere;
}

/** What a person has left, as a text. A photo is stored with its content, since its file goes with the session. */
export const toLeftText = (left: object) =>
  JSON.stringify(left, function (this: Record<string, unknown>, name, value: unknown) {
    // `value` is already a text for a date, so the original is looked at.
    const own = this[name];
    if (own instanceof Date) return { [DATE]: own.getTime() };
    if (isAnswer(own)) return { [ANSWER]: own.place };
    // JSON would turn it into null.
    if (own === undefined && Array.isArray(this)) return { [NOTHING]: true };
    if (!isRecord(value) || !value.base64 || !value.uri) return value;
    const { uri: _, path: _path, data: _data, ...photo } = value;
    return { ...photo, [PHOTO]: true };
  });

export const fromLeftText = (text: string): unknown =>
  JSON.parse(text, (_, value: unknown) => {
    // The entries that were undefined are holes by now, which a copy fills with undefined.
    if (Array.isArray(value)) return [...(value as unknown[])];
    if (!isRecord(value)) return value;
    if (NOTHING in value) return undefined;
    if (DATE in value) return new Date(value[DATE] as number);
    if (ANSWER in value) return screenCallbackAt(value[ANSWER] as string);
    if (!(PHOTO in value)) return value;
    const { [PHOTO]: _photo, ...photo } = value;
    const uri = `data:${String(photo.mime ?? 'image/jpeg')};base64,${String(photo.base64)}`;
    return { ...photo, uri, path: uri, data: photo.base64 };
  });
