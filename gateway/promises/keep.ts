/**
 * What the services promise: for each request the fields of its answer. Nothing else leaves the gateway, so the
 * application can't come to rely on it.
 *
 * `id name` keeps these two, whole. `person{ id }` keeps the id in a record, `people[]{ id }` in each entry of a list, and
 * `*` stands for every field. With an empty text nothing is promised but success.
 */
export type Promises = Readonly<Record<string, Row>>;

type Row = string | Clinical | Lacking | Bound;

interface Clinical {
  answer: string;
  extensions: string;
}

interface Lacking {
  answer: string | Clinical;
  added: string;
  without: string;
}

interface Bound {
  row: string | Clinical | Lacking;
  duty: string;
}

/**
 * No service promises what is `added` here, and the application needs it: whoever connects the real one has to see to it.
 * `without` says what goes wrong otherwise. To a clinical record extensions are added, or fields if there is a "{".
 */
export const lacking = (answer: Lacking['answer'], added: string, without: string): Lacking => ({
  answer,
  added,
  without,
});

/** A clinical record keeps the extensions with these addresses, wherever they stand. */
export const clinical = (answer: string, extensions: string): Clinical => ({ answer, extensions });

/**
 * What no answer shows: whoever connects the real service makes sure of the `duty` too. Otherwise somebody gets at what
 * isn't theirs, or pays what they don't owe.
 */
export const bound = (row: Bound['row'], duty: string): Bound => ({ row, duty });

/** The duty of whoever answers with the address of a report or a document. */
export const openAddress = 'Its addresses open without a credential, so they run out after a few minutes.';

/** With `hasNulls` a promised field that isn't there is null, as many services write it. */
export type Keep = (value: unknown, hasNulls?: boolean) => unknown;

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

// A value that isn't a list, as promised, is left out: the application couldn't read it.
const inList =
  (keep: Keep): Keep =>
  (value, hasNulls) =>
    Array.isArray(value) ? value.map(entry => keep(entry, hasNulls)) : undefined;

/** What two rows keep of the same value. */
function both(one: unknown, other: unknown): unknown {
  if (Array.isArray(one) && Array.isArray(other)) return one.map((entry, index) => both(entry, other[index]));
  if (!isRecord(one) || !isRecord(other)) return one ?? other;
  const names = new Set([...Object.keys(one), ...Object.keys(other)]);
  return Object.fromEntries([...names].map(name => [name, both(one[name], other[name])]));
}

/** Adds a field. One that the row names twice may come in either form, and keeps the members of both. */
function add(fields: Record<string, Keep>, name: string, keep: Keep) {
  const other = fields[name];
  fields[name] = other ? (value, hasNulls) => both(other(value, hasNulls), keep(value, hasNulls)) : keep;
}

/** Reads fields up to the end of their record, and takes their words off the list. */
function recordOf(words: string[]): Keep {
  const fields: Record<string, Keep> = {};
  while (words.length && words[0] !== '}') {
    const name = words.shift()!;
    let keep: Keep = value => value;
    if (words[0] === '{') {
      words.shift();
      keep = recordOf(words);
      words.shift();
    }
    add(fields, name.replace('[]', ''), name.endsWith('[]') ? inList(keep) : keep);
  }
  if (fields['']) return fields[''];
  const names = Object.keys(fields).filter(name => name !== '*');
  return (value, hasNulls) => {
    if (!isRecord(value)) return undefined;
    const kept = Object.entries(value).map(([name, inner]) => [
      name,
      (fields[name] ?? fields['*'])?.(inner, hasNulls),
    ]);
    const missing = hasNulls ? names.filter(name => value[name] === undefined) : [];
    return Object.fromEntries([...kept, ...missing.map(name => [name, null])]);
  };
}

function withExtensions(urls: readonly string[]): Keep {
  const keep: Keep = value => {
    if (Array.isArray(value)) return value.map(entry => keep(entry));
    if (!isRecord(value)) return value;
    return Object.fromEntries(
      Object.entries(value).map(([name, inner]) => [
        name,
        keep(
          name === 'extension' && Array.isArray(inner)
            ? inner.filter(({ url }: { url: string }) => urls.includes(url))
            : inner,
        ),
      ]),
    );
  };
  return keep;
}

export const wordsOf = (text: string) => text.match(/[{}]|[^\s{}]+/g) ?? [];

/** What a row leaves of an answer. */
export function keepBy(row: Row): Keep {
  if (typeof row === 'string') return recordOf(wordsOf(row));
  if ('duty' in row) return keepBy(row.row);
  if ('added' in row) {
    const { answer, added } = row;
    if (typeof answer === 'string') return keepBy(`${answer} ${added}`);
    return keepBy(
      added.includes('{')
        ? clinical(`${answer.answer} ${added}`, answer.extensions)
        : clinical(answer.answer, `${answer.extensions} ${added}`),
    );
  }
  const fields = recordOf(wordsOf(row.answer));
  const extensions = withExtensions(wordsOf(row.extensions));
  return (value, hasNulls) => extensions(fields(value, hasNulls));
}
