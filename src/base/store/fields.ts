import { ofKind } from './likeInitial';
import type { Change, Leaving, Owner, StatePart } from './parts';

/** One field of a slice whose actions each replace a single field by their payload. */
export interface Field<Value = any> {
  initial?: Value;
  /** The action creators that set it, each with its action type. */
  sets?: Record<string, string>;
  /** Further types that set it, whose senders write the action themselves. */
  on?: readonly string[];
  /** The payload is a record of which only this member counts. */
  from?: string;
  owner?: Owner;
  /** It holds values of several kinds, so a stored one is taken as it is. */
  isMixed?: true;
  /** Mends what enters the field, whether an action or an earlier run has brought it. */
  mend?: (value: any) => Value;
}

type Fields = Record<string, Field>;
type ValueOf<F extends Field> = F extends { initial: infer Value } ? Value : any;

export type FieldValues<F extends Fields> = {
  -readonly [K in keyof F as F[K] extends { initial: unknown } ? K : never]: ValueOf<F[K]>;
} & { -readonly [K in keyof F as F[K] extends { initial: unknown } ? never : K]?: any };

type Sender<F extends Field> = (
  payload?: F extends { from: infer Member extends string } ? Record<Member, ValueOf<F>> : ValueOf<F>,
) => { type: string; payload: any };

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
  const initial: Record<string, any> = {};
  const on: Record<string, Change> = {};
  const creators: Record<string, unknown> = {};
  const owned = (who: Leaving) =>
    Object.keys(fields).filter(
      name => fields[name]!.owner === 'patient' || (who === 'session' && fields[name]!.owner === 'account'),
    );

  for (const [name, field] of Object.entries(fields)) {
    if ('initial' in field) initial[name] = field.initial;
    const { from, mend = (value: unknown) => value } = field;
    const set: Change = (slice, { payload }) => ({
      ...slice,
      [name]: mend(from ? payload?.[from] : payload),
    });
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
      leave(slice, who) {
        const theirs = owned(who).filter(name => slice[name as keyof typeof slice] !== initial[name]);
        if (theirs.length === 0) return slice;
        const kept: Record<string, any> = { ...slice };
        for (const name of theirs) {
          if (name in initial) kept[name] = initial[name];
          else delete kept[name];
        }
        return kept as FieldValues<F>;
      },
      restore(stored) {
        const slice: Record<string, any> = { ...initial, ...stored };
        for (const [name, { mend, isMixed }] of Object.entries(fields)) {
          if (mend) slice[name] = mend(slice[name]);
          else if (name in initial && !isMixed) slice[name] = ofKind(initial[name], slice[name]);
          else slice[name] ??= initial[name];
        }
        return slice as FieldValues<F>;
      },
    },
  };
}
