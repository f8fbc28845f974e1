import { getLocalizedText } from '@/base/texts/text';
import { fixedNames } from '@/platform/analytics/fixedNames';
import { createEvent } from './events';
import type {
  EventBuilder,
  UpToThreeNames,
  ArgumentName,
  EventOptions,
  CopiedFields,
  FieldSource,
  PositionalArguments,
  NamedArguments,
  ArgumentPath,
} from './eventTypes';
import { catchAndLog, logFailure } from './guard';
import type { AnalyticsEventParams } from './params';

type ArgumentValues = Record<string, unknown>;

function valueOf(source: FieldSource, args: ArgumentValues): unknown {
  if (typeof source === 'function') return source(args);
  if (source === null || typeof source !== 'object') return source;
  if ('text' in source) return fixedNames({ text: getLocalizedText(source.text) }).text;
  const value = source.from
    .split('.')
    .reduce<unknown>((inner, name) => (inner as ArgumentValues | undefined | null)?.[name], args);
  if (source.ifMissing !== undefined && (value === undefined || value === null))
    return valueOf(source.ifMissing, args);
  if (source.or !== undefined && !value) return valueOf(source.or, args);
  return source.lower && typeof value === 'string' ? value.toLowerCase() : value;
}

/** Logs an error and returns undefined, so that a failure costs the event only one field. */
function tryOrLog<Value>(getValue: () => Value) {
  try {
    return getValue();
  } catch (error) {
    logFailure(error);
    return undefined;
  }
}

/**
 * Declares an analytics event as a table: its name, its fields in order, and where each field gets its value. Returns a
 * function that sends the event. It takes a record, or the few positional arguments in `argumentNames`. It never
 * throws, and its caller never waits.
 */
export function defineEvent<
  const Event extends FieldSource,
  const Fields extends Record<string, FieldSource>,
  const Extra extends string = never,
>(
  event: Event,
  fields: Fields,
  options?: EventOptions<NamedArguments<Event | Fields[keyof Fields]>, Extra>,
): (
  record?: NamedArguments<Event | Fields[keyof Fields]> & { [Name in Extra]?: AnalyticsEventParams },
) => void;
export function defineEvent<
  const Names extends UpToThreeNames,
  const Fields extends Record<string, FieldSource<ArgumentPath<Names[number]>>>,
>(
  event: FieldSource,
  fields: Fields,
  options: EventOptions<{ [Name in Names[number]]?: unknown }> & { argumentNames: Names },
): (...args: PositionalArguments<Fields[keyof Fields], Names>) => void;
export function defineEvent(
  event: FieldSource,
  fields: Record<string, FieldSource>,
  {
    argumentNames,
    required,
    overrides,
    forMarketing,
    to,
  }: EventOptions<ArgumentValues> & { argumentNames?: UpToThreeNames } = {},
) {
  fixedNames(fields);
  return (...args: unknown[]) =>
    void catchAndLog(() => {
      const namedArguments: ArgumentValues = argumentNames
        ? Object.fromEntries(argumentNames.map((name, index) => [name, args[index]]))
        : ((args[0] ?? {}) as ArgumentValues);
      if (required && (namedArguments[required] === undefined || namedArguments[required] === null))
        return undefined;
      const params = Object.fromEntries(
        Object.entries(fields).map(([field, source]) => [
          field,
          tryOrLog(() => valueOf(source, namedArguments)),
        ]),
      );
      if (overrides) Object.assign(params, namedArguments[overrides]);
      return createEvent(valueOf(event, namedArguments) as string, params, {
        to,
        forMarketing: tryOrLog(() => forMarketing?.(params, namedArguments)),
      });
    });
}

/**
 * Declares an event whose fields need code. If `fieldsOf` returns undefined, nothing is sent. Like the events of
 * `defineEvent`, the returned function never throws, and its caller never waits. `forMarketing` may return other fields
 * for the marketing service.
 */
export const defineComputedEvent =
  <Arguments extends unknown[]>(
    event: string,
    fieldsOf: (...args: Arguments) => AnalyticsEventParams | undefined,
    forMarketing?: (fields: AnalyticsEventParams, ...args: Arguments) => AnalyticsEventParams,
  ) =>
  (...args: Arguments) =>
    void catchAndLog(() => {
      const fields = fieldsOf(...args);
      return (
        fields &&
        createEvent(event, fields, { forMarketing: tryOrLog(() => forMarketing?.(fields, ...args)) })
      );
    });

/**
 * Lets an event also take its arguments by position, in this order, as pages outside this repository pass them. Our own
 * screens pass a record. `null` marks the position of an argument that isn't reported.
 */
export function withPositionalArguments<Build extends EventBuilder>(
  order: readonly NoInfer<ArgumentName<Build> | null>[],
  build: Build,
): Build {
  const buildEvent = (...args: unknown[]) =>
    build(
      (args.length > 1
        ? Object.fromEntries(order.map((name, index) => [name, args[index]]))
        : args[0]) as never,
    );
  return Object.assign(buildEvent, { order }) as unknown as Build;
}

/** Declares fields that are copied from the caller's record under the same names. */
export const copyFields = <const Names extends readonly string[]>(...names: Names) =>
  Object.fromEntries(names.map(name => [name, { from: name }])) as CopiedFields<Names>;

/** Like `copyFields`, but a missing field becomes an empty text. */
export const copyFieldsOrBlank = <const Names extends readonly string[]>(...names: Names) =>
  Object.fromEntries(names.map(name => [name, { from: name, ifMissing: '' }])) as CopiedFields<
    Names,
    { ifMissing: '' }
  >;
