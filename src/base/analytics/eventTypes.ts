import type { TextKey } from '@/base/texts/text';
import type { Receiver } from './events';
import type { AnalyticsEventParams } from './params';

/*
 * The types of `defineEvent`: what the table of an event may contain, and which arguments the event then takes. The
 * comment above each type shows code that the type allows, or code that it refuses. In these examples, `save` is
 *
 *   const save = defineEvent('save', { id: { from: 'item.id' }, title: { from: 'title' } });
 */

/** `page: 'home'`, `points: 0`. */
type Constant = string | number | boolean | null;

/**
 * With `argumentNames: ['item']`, `from: 'item'` and `from: 'item.id'` are allowed, and `from: 'itme.id'` is refused.
 */
export type ArgumentPath<Name extends string> = Name | `${Name}.${string}`;

/** `from: 'item.id'` reads the argument `item`. */
type RootName<Name> = Name extends `${infer Root}.${string}` ? Root : Name;

/** `{ from: 'title' }`: the value of an argument or, with dots, of a field inside the argument. */
interface ArgumentSource<Name extends string> {
  from: Name;
  lower?: true;
  /** Used if the value is undefined or null. */
  ifMissing?: FieldSource<Name>;
  /** Used if the value is missing, empty, 0 or false. */
  or?: FieldSource<Name>;
}

/**
 * `count: ({ items }: { items?: Item[] }) => items?.length`: the function's parameter declares which arguments it reads.
 * The type is that of a method, so that functions with different parameters fit into one table.
 */
type ComputedSource<Arguments> = { of(args: Arguments): unknown }['of'];

/** `{ text: 'Button.ok' }`, or any of the above: where a field gets its value each time the event is sent. */
export type FieldSource<Name extends string = string> =
  | Constant
  | ArgumentSource<Name>
  | { text: TextKey }
  | ComputedSource<{ [Root in RootName<Name> & string]?: unknown }>;

/** `save({ tilte })` is refused, since no field reads that name. */
type ArgumentsOfField<Field> = Field extends (args: infer Arguments) => unknown
  ? string extends keyof Arguments
    ? never
    : keyof Arguments
  : Field extends { from: infer Name; ifMissing?: infer Missing; or?: infer Or }
    ? | RootName<Name>
      | (Missing extends { from: infer Other } ? RootName<Other> : never)
      | (Or extends { from: infer Other } ? RootName<Other> : never)
    : never;

/**
 * `save({ title: {} })` is refused, since a copied value has to be plain. A function declares the type that it reads.
 */
type ValueCheck<Field, Name> = Field extends (args: infer Arguments) => unknown
  ? Name extends keyof Arguments
    ? (value: NonNullable<Arguments[Name]>) => void
    : never
  : Field extends { from: infer From; ifMissing?: infer Missing; or?: infer Or }
    ? | (From extends Name
          ? (value: Constant) => void
          : From extends `${Name & string}.${string}`
            ? (value: object) => void
            : never)
      | (Missing extends { from: string } ? ValueCheck<Missing, Name> : never)
      | (Or extends { from: string } ? ValueCheck<Or, Name> : never)
    : never;

/** If two fields read `title`, its value has to suit both. `save({ title: null })` is always allowed. */
type AllowedValue<Sources, Name> = [ValueCheck<Sources, Name>] extends [(value: infer Value) => void]
  ? Value | null
  : unknown;

/** `save({ item, title })`, where each may be left out. */
export type NamedArguments<Sources> = {
  [Name in ArgumentsOfField<Sources> & string]?: AllowedValue<Sources, Name>;
};

/** `save(item, title)`, if the options contain `argumentNames: ['item', 'title']`. */
export type PositionalArguments<Sources, Names extends readonly string[]> = {
  [Index in keyof Names]?: AllowedValue<Sources, Names[Index]>;
};

/**
 * `argumentNames: ['a', 'b', 'c', 'd']` is refused: callers could swap so many arguments, so they have to name them.
 */
export type UpToThreeNames =
  | readonly []
  | readonly [string]
  | readonly [string, string]
  | readonly [string, string, string];

/** `{ required: 'title' }`: further options of an event. */
export interface EventOptions<ArgumentValues, Extra = string> {
  /** Without this argument, the event isn't sent. */
  required?: keyof ArgumentValues;
  /** The name of an argument whose fields replace those of the table. */
  overrides?: Extra;
  /** Returns other fields for the marketing service. */
  forMarketing?(fields: AnalyticsEventParams, args: ArgumentValues): AnalyticsEventParams;
  /** The services that get the event. Without this option, all of them do. */
  to?: readonly Receiver[];
}

export type EventBuilder = (...args: never[]) => unknown;

/**
 * `withPositionalArguments(['item', null, 'title'], save)` is allowed, `withPositionalArguments(['tilte'], save)` is
 * refused.
 */
export type ArgumentName<Build extends EventBuilder> = keyof NonNullable<Parameters<Build>[0]>;

/** `copyFields('title')` is `{ title: { from: 'title' } }`, and the event then takes an argument `title`. */
export type CopiedFields<Names extends readonly string[], More = unknown> = {
  [Name in Names[number]]: { from: Name } & More;
};
