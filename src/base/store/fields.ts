import { valueOrInitial } from './completeFromInitial';
import type { PartReducer, ResetReason, Owner, StatePart, UnknownRecord } from './parts';

/** One field of a slice. Each of its actions replaces the field with the action's payload. */
export interface Field<Value = unknown> {
  initial: Value;
  /** The action creators that set the field, each with its action type. */
  sets?: Record<string, string>;
  /** Further action types that set the field. Their senders write the action themselves, without an action creator. */
  on?: readonly string[];
  /** The payload is a record, and the new value is this member of it. */
  from?: string;
  /** Whose data it is, 'account' by default. Only fields that belong to everyone survive the end of a session. */
  owner?: Owner;
  /** The field survives the session: it is stored encrypted until the same account signs in again. */
  isSealed?: true;
  /** All windows of a browser share the field: no window overwrites another window's value. */
  isShared?: true;
  /** The field exists in memory only, since other people could read it on the device. */
  isMemoryOnly?: true;
  /** The field has values of several types, so a stored value isn't checked against `initial`. */
  isMixed?: true;
  /** Repairs each new value, whether it comes from an action or from the device. */
  repair?(value: never): Value;
}

type Fields = Record<string, Field>;
export type FieldValues<F extends Fields> = { -readonly [K in keyof F]: F[K]['initial'] };

type ActionCreator<F extends Field> = (
  payload?: F extends { from: infer Member extends string } ? Record<Member, F['initial']> : F['initial'],
) => { type: string; payload: unknown };

type ActionCreators<F extends Fields> = {
  [
    Name in { [K in keyof F]: F[K] extends { sets: infer S } ? keyof S : never }[keyof F] & string
  ]: ActionCreator<
    {
      [K in keyof F]: F[K] extends { sets: infer S } ? (Name extends keyof S ? F[K] : never) : never;
    }[keyof F]
  >;
};

export interface FieldSlice<F extends Fields> {
  part: StatePart<FieldValues<F>>;
  initial: FieldValues<F>;
  creators: ActionCreators<F>;
}

/** Creates a slice from a table of fields: its initial state, its reducer and its action creators. */
export function createFieldSlice<F extends Fields>(
  path: readonly string[],
  fields: F,
  otherReducers: Record<string, (slice: FieldValues<F>, initial: FieldValues<F>) => FieldValues<F>> = {},
): FieldSlice<F> {
  const initial: UnknownRecord = {};
  const on: Record<string, PartReducer<FieldValues<F>>> = {};
  const creators: Record<string, unknown> = {};
  const getFieldsToReset = (reason: ResetReason) =>
    Object.keys(fields).filter(name => {
      const { owner = 'account' } = fields[name]!;
      return owner === 'patient' || (owner === 'account' && reason === 'session');
    });

  const getFieldsMarked = (marker: 'isSealed' | 'isShared' | 'isMemoryOnly') =>
    Object.keys(fields).filter(name => fields[name]![marker]);

  for (const [name, field] of Object.entries(fields)) {
    initial[name] = field.initial;
    const { from, repair = (value: unknown) => value } = field;
    const set = (slice: FieldValues<F>, { payload }: { payload?: unknown }) => {
      const value = from ? (payload as UnknownRecord | undefined)?.[from] : payload;
      return { ...slice, [name]: repair(value as never) };
    };
    for (const type of field.on ?? []) on[type] = set;
    for (const [creator, type] of Object.entries(field.sets ?? {})) {
      on[type] = set;
      creators[creator] = (payload?: unknown) => ({ type, payload });
    }
  }

  for (const [type, change] of Object.entries(otherReducers))
    on[type] = slice => change(slice, initial as FieldValues<F>);

  return {
    initial: initial as FieldValues<F>,
    creators: creators as ActionCreators<F>,
    part: {
      path,
      initial: initial as FieldValues<F>,
      on,
      vital: true,
      isSealed: getFieldsMarked('isSealed'),
      isShared: getFieldsMarked('isShared'),
      isMemoryOnly: getFieldsMarked('isMemoryOnly'),
      reset(slice, reason) {
        const changedNames = getFieldsToReset(reason).filter(
          name => slice[name as keyof typeof slice] !== initial[name],
        );
        if (changedNames.length === 0) return slice;
        const next: UnknownRecord = { ...slice };
        for (const name of changedNames) next[name] = initial[name];
        return next as FieldValues<F>;
      },
      restore(stored) {
        const slice: UnknownRecord = { ...initial, ...stored };
        for (const [name, { repair, isMixed }] of Object.entries(fields)) {
          if (repair) slice[name] = repair(slice[name] as never);
          else if (isMixed) slice[name] ??= initial[name];
          else slice[name] = valueOrInitial(initial[name], slice[name]);
        }
        return slice as FieldValues<F>;
      },
    },
  };
}
