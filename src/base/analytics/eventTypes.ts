import type { TextKey } from '@/base/texts/text';
import type { Receiver } from './events';
import type { AnalyticsEventParams } from './params';

/*
 * What the tables of events may say, and what their builders then take. Each type names a line that it makes possible, or
 * one that it refuses. `saveOrMakeRoom` stands for
 *
 *   const save = eventFrom('save', { id: { from: 'item.id' }, title: { from: 'title' } });
 */

/** `page: 'home'`, `points: 0`. */
type Constant = string | number | boolean | null;

/** After `takes: ['item']` both `from: 'item'` and `from: 'item.id'` are right, and `from: 'itme.id'` is refused. */
export type Within<Name extends string> = Name | `${Name}.${string}`;

/** `from: 'item.id'` reads the argument `item`. */
type Outermost<Name> = Name extends `${infer Root}.${string}` ? Root : Name;

/** `{ from: 'title' }`: an argument, or with dots something inside it. */
interface Taken<Name extends string> {
  from: Name;
  lower?: true;
  /** Takes its place when it is missing. */
  ifMissing?: Source<Name>;
  /** Takes its place when it is missing, empty, 0 or false. */
  or?: Source<Name>;
}

/** `count: ({ items }: { items?: Item[] }) => items?.length`: a rule says in its parameter which arguments it reads. */
type Rule<Given> = { of(given: Given): unknown }['of']; // A method: rules with different parameters fit into one table.

/** `{ text: 'Button.ok' }`, and all of the above: where a field gets its value at each call. */
export type Source<Name extends string = string> =
  | Constant
  | Taken<Name>
  | { text: TextKey }
  | Rule<{ [Root in Outermost<Name> & string]?: unknown }>;

/** `saveOrMakeRoom({ tilte })` is refused: no field reads that name. */
type NamesIn<Field> = Field extends (given: infer Given) => unknown
  ? string extends keyof Given
    ? never
    : keyof Given
  : Field extends { from: infer Name; ifMissing?: infer Missing; or?: infer Or }
    ? | Outermost<Name>
      | (Missing extends { from: infer Other } ? Outermost<Other> : never)
      | (Or extends { from: infer Other } ? Outermost<Other> : never)
    : never;

/** `saveOrMakeRoom({ title: {} })` is refused: what goes out as it is has to be a plain value. A rule says itself what it reads. */
type Expecting<Field, Name> = Field extends (given: infer Given) => unknown
  ? Name extends keyof Given
    ? (value: NonNullable<Given[Name]>) => void
    : never
  : Field extends { from: infer From; ifMissing?: infer Missing; or?: infer Or }
    ? | (From extends Name
          ? (value: Constant) => void
          : From extends `${Name & string}.${string}`
            ? (value: object) => void
            : never)
      | (Missing extends { from: string } ? Expecting<Missing, Name> : never)
      | (Or extends { from: string } ? Expecting<Or, Name> : never)
    : never;

/** With `title` in two fields, a value has to suit both; `saveOrMakeRoom({ title: null })` is always right. */
type Expected<Sources, Name> = [Expecting<Sources, Name>] extends [(value: infer Value) => void]
  ? Value | null
  : unknown;

/** `saveOrMakeRoom({ item, title })`, with either left out. */
export type TakenRecord<Sources> = { [Name in NamesIn<Sources> & string]?: Expected<Sources, Name> };

/** `saveOrMakeRoom(item, title)`, if the table has `takes: ['item', 'title']`. */
export type TakenList<Sources, Names extends readonly string[]> = {
  [Index in keyof Names]?: Expected<Sources, Names[Index]>;
};

/** `takes: ['a', 'b', 'c', 'd']` is refused: of so many, two would be swapped one day. Their caller names them. */
export type Few =
  | readonly []
  | readonly [string]
  | readonly [string, string]
  | readonly [string, string, string];

/** `{ needs: 'title' }`: what else holds for an event. */
export interface Options<Given, Extra = string> {
  /** Without this one nothing is sent. */
  needs?: keyof Given;
  /** The name of a record whose fields replace those of the table. */
  over?: Extra;
  /** What the marketing service gets instead. */
  forMarketing?(fields: AnalyticsEventParams, given: Given): AnalyticsEventParams;
  /** Who hears of it, where that isn't everybody. */
  to?: readonly Receiver[];
}

export type Builder = (...given: never[]) => unknown;

/** `withPositionalArguments(['item', null, 'title'], save)` is right, `withPositionalArguments(['tilte'], save)` is refused. */
export type Named<Build extends Builder> = keyof NonNullable<Parameters<Build>[0]>;

/** `copyFields('title')` is `{ title: { from: 'title' } }`, and `saveOrMakeRoom` knows that it reads `title`. */
export type Same<Names extends readonly string[], More = unknown> = {
  [Name in Names[number]]: { from: Name } & More;
};
