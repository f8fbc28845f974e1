import { getLocalizedText } from '@/base/texts/text';
import { fixedNames } from '@/platform/analytics/fixedNames';
import { createEvent } from './events';
import type {
  Builder,
  Few,
  Named,
  Options,
  Same,
  Source,
  TakenList,
  TakenRecord,
  Within,
} from './eventTypes';
import { catchAndLog, note } from './guard';
import type { AnalyticsEventParams } from './params';

type Given = Record<string, unknown>;

function valueOf(source: Source, given: Given): unknown {
  if (typeof source === 'function') return source(given);
  if (source === null || typeof source !== 'object') return source;
  if ('text' in source) return fixedNames({ text: getLocalizedText(source.text) }).text;
  const value = source.from
    .split('.')
    .reduce<unknown>((inner, name) => (inner as Given | undefined | null)?.[name], given);
  if (source.ifMissing !== undefined && (value === undefined || value === null))
    return valueOf(source.ifMissing, given);
  if (source.or !== undefined && !value) return valueOf(source.or, given);
  return source.lower && typeof value === 'string' ? value.toLowerCase() : value;
}

/** What fails costs its own fields, not the event. */
function triedTo<Value>(make: () => Value) {
  try {
    return make();
  } catch (error) {
    note(error);
    return undefined;
  }
}

/**
 * An event builder as a row of a table: the event's name and its fields, in order, each with its source. It takes a
 * record, or the few arguments that `takes` names. Like every event it never fails and never makes its caller wait.
 */
export function defineEvent<
  const Event extends Source,
  const Fields extends Record<string, Source>,
  const Extra extends string = never,
>(
  event: Event,
  fields: Fields,
  options?: Options<TakenRecord<Event | Fields[keyof Fields]>, Extra>,
): (record?: TakenRecord<Event | Fields[keyof Fields]> & { [Name in Extra]?: AnalyticsEventParams }) => void;
export function defineEvent<
  const Names extends Few,
  const Fields extends Record<string, Source<Within<Names[number]>>>,
>(
  event: Source,
  fields: Fields,
  options: Options<{ [Name in Names[number]]?: unknown }> & { takes: Names },
): (...given: TakenList<Fields[keyof Fields], Names>) => void;
export function defineEvent(
  event: Source,
  fields: Record<string, Source>,
  { takes, needs, over, forMarketing, to }: Options<Given> & { takes?: Few } = {},
) {
  fixedNames(fields);
  return (...given: unknown[]) =>
    void catchAndLog(() => {
      const named: Given = takes
        ? Object.fromEntries(takes.map((name, index) => [name, given[index]]))
        : ((given[0] ?? {}) as Given);
      if (needs && (named[needs] === undefined || named[needs] === null)) return undefined;
      const params = Object.fromEntries(
        Object.entries(fields).map(([field, source]) => [field, triedTo(() => valueOf(source, named))]),
      );
      if (over) Object.assign(params, named[over]);
      return createEvent(valueOf(event, named) as string, params, {
        to,
        forMarketing: triedTo(() => forMarketing?.(params, named)),
      });
    });
}

/**
 * An event builder whose fields need code. It sends nothing where that gives nothing, and like the table's rows it never
 * fails and never makes its caller wait. The marketing service may get fields of its own.
 */
export const defineComputedEvent =
  <Given extends unknown[]>(
    event: string,
    fieldsOf: (...given: Given) => AnalyticsEventParams | undefined,
    forMarketing?: (fields: AnalyticsEventParams, ...given: Given) => AnalyticsEventParams,
  ) =>
  (...given: Given) =>
    void catchAndLog(() => {
      const fields = fieldsOf(...given);
      return (
        fields &&
        createEvent(event, fields, { forMarketing: triedTo(() => forMarketing?.(fields, ...given)) })
      );
    });

/**
 * The same builder, which also takes its values one by one in this order, as pages outside this repository hand them
 * over. Our own screens name them. `null` keeps the place of one that isn't sent.
 */
export function withPositionalArguments<Build extends Builder>(
  order: readonly NoInfer<Named<Build> | null>[],
  build: Build,
): Build {
  const inEither = (...given: unknown[]) =>
    build(
      (given.length > 1 ? Object.fromEntries(order.map((name, at) => [name, given[at]])) : given[0]) as never,
    );
  return Object.assign(inEither, { order }) as unknown as Build;
}

/** Fields that the caller's record already holds under their own names. */
export const copyFields = <const Names extends readonly string[]>(...names: Names) =>
  Object.fromEntries(names.map(name => [name, { from: name }])) as Same<Names>;

/** The same, each an empty text when it is missing. */
export const copyFieldsOrBlank = <const Names extends readonly string[]>(...names: Names) =>
  Object.fromEntries(names.map(name => [name, { from: name, ifMissing: '' }])) as Same<
    Names,
    { ifMissing: '' }
  >;
