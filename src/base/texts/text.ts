import { useSyncExternalStore } from 'react';
import type { LanguageCode } from '@/base/constants/app';
import { getPluralForm, type PluralForm } from './getPluralForm';
import { isolated, preventLineBreaks } from './preventLineBreaks';

/** All texts of the app by their keys. The English text files declare them. */
export interface Texts {}

/** The names of the placeholders (`{{…}}`) by text key. Texts with plural forms need a `count`. */
export interface Placeholders {}

type WithoutPluralForm<Key> = Key extends `${infer Base}_${PluralForm}` ? Key | Base : Key;
type AnyKey = WithoutPluralForm<keyof Texts & string>;
type KeysWithPlaceholders<Names> = {
  [Key in keyof Placeholders]: Placeholders[Key] extends Names ? Key : never;
}[keyof Placeholders];

/**
 * The key of a text that needs no values, or only the named ones: `TextKey<'count'>`. Texts with plural forms
 * ("Cart.items_one", "Cart.items_other") are read by the key without the form, together with a `count`.
 */
export type TextKey<Names extends string = never> =
  | Exclude<AnyKey, keyof Placeholders>
  | KeysWithPlaceholders<Names>;

export type TextParams = Record<string, unknown>;
type ParamsOf<Names extends string> = [Names] extends [never]
  ? [params?: TextParams]
  : [params: Record<Names, unknown>];
export type GetText = <Key extends AnyKey>(
  key: Key,
  ...params: ParamsOf<Placeholders[Key & keyof Placeholders]>
) => string;

type Table = Record<string, string>;

/** For pages outside this repository, which don't declare the texts that they need. */
interface OutsideTexts {
  /** Loads all texts. */
  load: () => Promise<void>;
  /** Values for placeholders that the pages leave out. Each function is called when a text needs the value. */
  values: Record<string, () => string>;
}

let outsideTexts: OutsideTexts | undefined;
let isLoading = false;

export function registerOutsideTexts(texts: OutsideTexts) {
  outsideTexts = texts;
  isLoading = false;
}

/** Loads all texts, but only once. Components with missing texts render again afterwards. */
function loadAll() {
  if (!outsideTexts || isLoading) return;
  isLoading = true;
  outsideTexts.load().then(
    () => showTexts(current.language, current.table),
    // Without a network, for example, the next missing text leads to another attempt.
    () => (isLoading = false),
  );
}

const placeholder = /{{(\w+)}}/g;

const hasValue = (name: string, params?: TextParams): params is TextParams => !!params && name in params;

const lacksValue = (text: string, params?: TextParams) =>
  text.includes('{{') && Array.from(text.matchAll(placeholder)).some(([, name]) => !hasValue(name!, params));

function getValue(name: string, params?: TextParams) {
  if (hasValue(name, params)) return String(params[name] ?? '');
  const getOutsideValue = outsideTexts?.values[name];
  if (!getOutsideValue) loadAll();
  return getOutsideValue?.() ?? '';
}

/** Some services send counts as strings. An empty string doesn't mean 0. */
function getCount(params?: TextParams) {
  const count = params?.count === '' ? NaN : Number(params?.count ?? NaN);
  return Number.isFinite(count) ? count : undefined;
}

function createGetText(language: LanguageCode, table: Table) {
  // A text can have a form of its own for 0 in all languages, for example "just now".
  const findPluralText = (key: string, count: number) =>
    (count === 0 && table[`${key}_zero`]) || table[`${key}_${getPluralForm(language, count)}`];
  const findText = (key: string, params?: TextParams) => {
    const count = getCount(params);
    return (count !== undefined && findPluralText(key, count)) || table[key];
  };

  /**
   * Finds a text. Pages outside this repository have their own version of some texts: it is used if the app has no such
   * text, or if the app's text needs values that these pages don't pass.
   */
  function findTextOrOutsideText(key: string, params?: TextParams): string | undefined {
    const text = findText(key, params);
    if (text !== undefined && !lacksValue(text, params)) return text;
    const outsideText = findText(`outside:${key}`, params);
    // Some of these texts only contain the key of another text.
    return outsideText === undefined ? text : (findTextOrOutsideText(outsideText, params) ?? outsideText);
  }

  return ((key: string, params?: TextParams) => {
    const foundText = findTextOrOutsideText(key, params);
    if (foundText === undefined) loadAll();
    const text = foundText ?? key;
    if (!params && !/\d|{{/.test(text)) return text;
    return preventLineBreaks(
      text.replace(placeholder, (_, name: string) => isolated(getValue(name, params), text)),
    );
  }) as GetText;
}

// Each change creates a new `lookup` function, so that memoized components render again.
let current = { language: 'en' as LanguageCode, table: {} as Table, lookup: createGetText('en', {}) };
let appTexts: Set<unknown> | undefined;
const listeners = new Set<() => void>();

function subscribe(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/** Replaces all texts, and so changes the language. */
export function showTexts(language: LanguageCode, ...tables: Table[]) {
  const table: Table = Object.assign({}, ...tables);
  current = { language, table, lookup: createGetText(language, table) };
  appTexts = undefined;
  for (const listener of listeners) listener();
}

/**
 * Adds texts in the current language. Components don't render again, since the visible ones already have their texts.
 */
export function addTexts(...tables: Table[]) {
  Object.assign(current.table, ...tables);
  appTexts = undefined;
}

/** Whether a text is one of the app's own, without any inserted values. So it can't contain personal data. */
export const isOwnText = (text: unknown) => (appTexts ??= new Set(Object.values(current.table))).has(text);

/** A text in the current language. Use `useText` in components, so that they follow a change of language. */
export const getLocalizedText = ((key: TextKey, params?: TextParams) =>
  current.lookup(key, params)) as GetText;
export const useText = () => useSyncExternalStore(subscribe, () => current.lookup);

/** The language on the screen. After the app's start, this is the stored language. */
export const currentLanguage = () => current.language;
export const useCurrentLanguage = () => useSyncExternalStore(subscribe, currentLanguage);
