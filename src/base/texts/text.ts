import { useSyncExternalStore } from 'react';
import type { LanguageCode } from '@/base/constants/app';
import { isolated, preventLineBreaks } from './preventLineBreaks';
import { pluralForm, type PluralForm } from './pluralForm';

/** Every text of the application by its key, as the English catalogue has them. */
export interface Texts {}

/** The names in `{{…}}` of the texts that have some. What has plural forms needs a `count`. */
export interface Placeholders {}

type AskedAs<Key> = Key extends `${infer Base}_${PluralForm}` ? Key | Base : Key;
type AnyKey = AskedAs<keyof Texts & string>;
type WithThese<Names> = {
  [Key in keyof Placeholders]: Placeholders[Key] extends Names ? Key : never;
}[keyof Placeholders];

/**
 * A text that needs nothing else, or nothing but what is named: `TextKey<'count'>`. One with plural forms
 * ("Cart.items_one", "Cart.items_other") is asked for without them, with a `count`.
 */
export type TextKey<Names extends string = never> = Exclude<AnyKey, keyof Placeholders> | WithThese<Names>;

export type TextParams = Record<string, unknown>;
type ParamsOf<Names extends string> = [Names] extends [never]
  ? [params?: TextParams]
  : [params: Record<Names, unknown>];
export type Lookup = <Key extends AnyKey>(
  key: Key,
  ...params: ParamsOf<Placeholders[Key & keyof Placeholders]>
) => string;

type Table = Record<string, string>;

/** For pages outside this repository, which ask for texts that nobody has loaded for them. */
interface Outside {
  /** Loads all texts. */
  load: () => Promise<void>;
  /** Values that no caller hands over. Each is read when a text needs it. */
  values: Record<string, () => string>;
}

let outside: Outside | undefined;
let isLoading = false;

export function serveOutside(given: Outside) {
  outside = given;
  isLoading = false;
}

/** Loads all texts, once, and draws anew what stands there without them. */
function loadAll() {
  if (!outside || isLoading) return;
  isLoading = true;
  outside.load().then(
    () => showTexts(shown.language, shown.table),
    // There is no network, say. Whoever misses a text next tries again.
    () => (isLoading = false),
  );
}

const placeholder = /{{(\w+)}}/g;

const isHanded = (name: string, params?: TextParams): params is TextParams => !!params && name in params;

const lacksValue = (text: string, params?: TextParams) =>
  text.includes('{{') && Array.from(text.matchAll(placeholder)).some(([, name]) => !isHanded(name!, params));

function valueOf(name: string, params?: TextParams) {
  if (isHanded(name, params)) return String(params[name] ?? '');
  const read = outside?.values[name];
  if (!read) loadAll();
  return read?.() ?? '';
}

/** Services write some counts as text. An empty one isn't 0. */
function countIn(params?: TextParams) {
  const count = params?.count === '' ? NaN : Number(params?.count ?? NaN);
  return Number.isFinite(count) ? count : undefined;
}

function lookupIn(language: LanguageCode, table: Table) {
  // None can have words of its own in every language: "just now".
  const countedText = (key: string, count: number) =>
    (count === 0 && table[`${key}_zero`]) || table[`${key}_${pluralForm(language, count)}`];
  const wordsOf = (key: string, params?: TextParams) => {
    const count = countIn(params);
    return (count !== undefined && countedText(key, count)) || table[key];
  };

  /** Pages outside this repository have words of their own where ours are missing, or need what they don't hand over. */
  function find(key: string, params?: TextParams): string | undefined {
    const text = wordsOf(key, params);
    if (text !== undefined && !lacksValue(text, params)) return text;
    const theirs = wordsOf(`outside:${key}`, params);
    // Some only name the text that says the same.
    return theirs === undefined ? text : (find(theirs, params) ?? theirs);
  }

  return ((key: string, params?: TextParams) => {
    const found = find(key, params);
    if (found === undefined) loadAll();
    const text = found ?? key;
    if (!params && !/\d|{{/.test(text)) return text;
    return preventLineBreaks(
      text.replace(placeholder, (_, name: string) => isolated(valueOf(name, params), text)),
    );
  }) as Lookup;
}

// A change brings another `lookup`, so that a component which remembers what it drew draws anew.
let shown = { language: 'en' as LanguageCode, table: {} as Table, lookup: lookupIn('en', {}) };
let ownTexts: Set<unknown> | undefined;
const listeners = new Set<() => void>();

function subscribe(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/** From now on all texts come from these tables. */
export function showTexts(language: LanguageCode, ...tables: Table[]) {
  const table: Table = Object.assign({}, ...tables);
  shown = { language, table, lookup: lookupIn(language, table) };
  ownTexts = undefined;
  for (const listener of listeners) listener();
}

/** Adds texts in the language in use. What is on the screen already doesn't need them, so nothing is drawn anew. */
export function addTexts(...tables: Table[]) {
  Object.assign(shown.table, ...tables);
  ownTexts = undefined;
}

/** Whether these are words of the application as they stand, with nothing in them that somebody has told it. */
export const isOwnText = (text: unknown) => (ownTexts ??= new Set(Object.values(shown.table))).has(text);

/** The text of a key in the language in use. Inside a component take `useText`, which follows a change. */
export const getLocalizedText = ((key: TextKey, params?: TextParams) => shown.lookup(key, params)) as Lookup;
export const useText = () => useSyncExternalStore(subscribe, () => shown.lookup);

/** The language shown, which is the stored one once the start has settled it. */
export const currentLanguage = () => shown.language;
export const useCurrentLanguage = () => useSyncExternalStore(subscribe, currentLanguage);
