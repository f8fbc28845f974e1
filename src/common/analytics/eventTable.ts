import { getLocalizedText, type TextKey } from '@/common/texts/text';
import { createEvent } from './events';
import { guarded } from './guard';
import type { AnalyticsEventParams } from './params';

type Constant = string | number | boolean | null;
type Within<Name extends string> = Name | `${Name}.${string}`;

/** An argument, or with dots something inside it. */
interface Taken<Name extends string> {
  from: Name;
  lower?: true;
  /** Takes its place when it is missing. */
  ifMissing?: Source<Name>;
  /** Takes its place when it is missing, empty, 0 or false. */
  or?: Source<Name>;
}

/** Where a field gets its value at each call: a constant, an argument, a text in the language in use, or a rule. */
export type Source<Name extends string = string> =
  | Constant
  | Taken<Name>
  | { text: TextKey }
  | ((given: Record<string, any>) => unknown);

type Outermost<Name> = Name extends `${infer Root}.${string}` ? Root : Name;
type NamesIn<Field> = Field extends { from: infer Name; ifMissing?: infer Missing; or?: infer Or }
  ? | Outermost<Name>
    | (Missing extends { from: infer Other } ? Outermost<Other> : never)
    | (Or extends { from: infer Other } ? Outermost<Other> : never)
  : never;
/** The record that a builder takes: what its fields read, by name. */
type TakenRecord<Fields> = { [Name in NamesIn<Fields[keyof Fields]> & string]?: any };
type TakenList<Names extends readonly string[]> = { [Index in keyof Names]?: any };

type Send = (name: string, params: AnalyticsEventParams) => unknown;

function valueOf(source: Source, given: Record<string, any>): unknown {
  if (typeof source === 'function') return source(given);
  if (source === null || typeof source !== 'object') return source;
  if ('text' in source) return getLocalizedText(source.text);
  const value = source.from.split('.').reduce<any>((inner, name) => inner?.[name], given);
  if (source.ifMissing !== undefined && (value === undefined || value === null))
    return valueOf(source.ifMissing, given);
  if (source.or !== undefined && !value) return valueOf(source.or, given);
  return source.lower && typeof value === 'string' ? value.toLowerCase() : value;
}

/**
 * An event builder as a row of a table: the event's name and its fields, in order, each with its source. It takes one
 * record, or the arguments that `takes` names. Like every event it never fails and never makes its caller wait.
 */
export function eventFrom<const Fields extends Record<string, Source>>(
  event: Source,
  fields: Fields,
  options?: { send?: Send },
): (record?: TakenRecord<Fields>) => void;
export function eventFrom<const Names extends readonly string[]>(
  event: Source,
  fields: Record<string, Source<Within<Names[number]>>>,
  options: { takes: Names; send?: Send },
): (...given: TakenList<Names>) => void;
export function eventFrom(
  event: Source,
  fields: Record<string, Source>,
  { takes, send = createEvent }: { takes?: readonly string[]; send?: Send } = {},
) {
  return (...given: any[]) =>
    void guarded(() => {
      const named = takes
        ? Object.fromEntries(takes.map((name, index) => [name, given[index]]))
        : (given[0] ?? {});
      const params = Object.fromEntries(
        Object.entries(fields).map(([field, source]) => [field, valueOf(source, named)]),
      );
      return send(valueOf(event, named) as string, params);
    });
}

/** Fields that the caller's record already holds under their own names. */
export const same = <const Names extends readonly string[]>(...names: Names) =>
  Object.fromEntries(names.map(name => [name, { from: name }])) as {
    [Name in Names[number]]: { from: Name };
  };
