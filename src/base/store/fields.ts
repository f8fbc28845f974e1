import { ofKind } from './likeInitial';
import type { Change, Leaving, Owner, StatePart, Tree } from './parts';

/** One field of a slice whose actions each replace a single field by their payload. */
export interface Field<Value = unknown> {
  initial: Value;
  /** The action creators that set it, each with its action type. */
  sets?: Record<string, string>;
  /** Further action types that set it. Their senders write the action themselves. */
  on?: readonly string[];
  /** The payload is a record of which only this member counts. */
  from?: string;
  /** The account's, if nothing is said: only what is everyone's outlives a session. */
  owner?: Owner;
  /** It outlives the session: it is stored encrypted until the same account signs in again. */
  isSealed?: true;
  /** Windows of a browser share it: none of them erases what another has stored. */
  isShared?: true;
  /** It is never stored: others could read on the device what it holds. */
  isOfRun?: true;
  /** Its values are of several types, so a stored one isn't checked against `initial`. */
  isMixed?: true;
  /** Mends what enters the field, whether an action or an earlier run has brought it. */
  mend?(value: never): Value;
}

type Fields = Record<string, Field>;
export type FieldValues<F extends Fields> = { -readonly [K in keyof F]: F[K]['initial'] };

type Sender<F extends Field> = (
  payload?: F extends { from: infer Member extends string } ? Record<Member, F['initial']> : F['initial'],
) => { type: string; payload: unknown };

type Creators<F extends Fields> = {
  [Name in { [K in keyof F]: F[K] extends { sets: infer S } ? keyof S : never }[keyof F] & string]: Sender<
    {
      [K in keyof F]: F[K] extends { sets: infer S } ? (Name extends keyof S ? F[K] : never) : never;
    }[keyof F]
  >;
};

export interface FieldSlice<F extends Fields> {
  part: StatePart<FieldValues<F>>;
  initial: FieldValues<F>;
  creators: Creators<F>;
}

/** From one table of fields: the slice with its initial record, its reducer and its action creators. */
export function createFieldSlice<F extends Fields>(
  path: readonly string[],
  fields: F,
  more: Record<string, (slice: FieldValues<F>, initial: FieldValues<F>) => FieldValues<F>> = {},
): FieldSlice<F> {
  const initial: Tree = {};
  const on: Record<string, Change<FieldValues<F>>> = {};
  const creators: Record<string, unknown> = {};
  const owned = (who: Leaving) =>
    Object.keys(fields).filter(name => {
      const { owner = 'account' } = fields[name]!;
      return owner === 'patient' || (owner === 'account' && who === 'session');
    });

  const those = (sign: 'isSealed' | 'isShared' | 'isOfRun') =>
    Object.keys(fields).filter(name => fields[name]![sign]);

  for (const [name, field] of Object.entries(fields)) {
    initial[name] = field.initial;
    const { from, mend = (value: unknown) => value } = field;
    const set = (slice: FieldValues<F>, { payload }: { payload?: unknown }) => {
      const sent = from ? (payload as Tree | undefined)?.[from] : payload;
      return { ...slice, [name]: mend(sent as never) };
    };
    for (const type of field.on ?? []) on[type] = set;
    for (const [creator, type] of Object.entries(field.sets ?? {})) {
      on[type] = set;
      creators[creator] = (payload?: unknown) => ({ type, payload });
    }
  }

  for (const [type, change] of Object.entries(more))
    on[type] = slice => change(slice, initial as FieldValues<F>);

  return {
    initial: initial as FieldValues<F>,
    creators: creators as Creators<F>,
    part: {
      path,
      initial: initial as FieldValues<F>,
      on,
      vital: true,
      isSealed: those('isSealed'),
      isShared: those('isShared'),
      isOfRun: those('isOfRun'),
      leave(slice, who) {
        const theirs = owned(who).filter(name => slice[name as keyof typeof slice] !== initial[name]);
        if (theirs.length === 0) return slice;
        const kept: Tree = { ...slice };
        for (const name of theirs) kept[name] = initial[name];
        return kept as FieldValues<F>;
      },
      restore(stored) {
        const slice: Tree = { ...initial, ...stored };
        for (const [name, { mend, isMixed }] of Object.entries(fields)) {
          if (mend) slice[name] = mend(slice[name] as never);
          else if (isMixed) slice[name] ??= initial[name];
          else slice[name] = ofKind(initial[name], slice[name]);
        }
        return slice as FieldValues<F>;
      },
    },
  };
}
