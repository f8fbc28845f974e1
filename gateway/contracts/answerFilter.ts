/**
 * The fields that the services promise in the answer to each request. The gateway removes all others, so that the app
 * can't come to rely on them.
 *
 * `id name` keeps both fields with all that they contain. `person{ id }` keeps only the id in a record, `people[]{ id }` the
 * id in each entry of a list, and `*` stands for every field. An empty text promises no fields, only a success.
 */
export type AnswerFields = Readonly<Record<string, Row>>;

type Row = string | Clinical | WithAddedFields | WithDuty;

interface Clinical {
  answer: string;
  extensions: string;
}

interface WithAddedFields {
  answer: string | Clinical;
  added: string;
  consequence: string;
}

interface WithDuty {
  row: string | Clinical | WithAddedFields;
  duty: string;
}

/**
 * For fields that the app needs although no service promises them: a real backend has to add the fields in `added`.
 * `consequence` says what goes wrong without them. For a clinical record, `added` contains extensions, or fields if
 * there is a "{" in it.
 */
export const withAddedFields = (
  answer: WithAddedFields['answer'],
  added: string,
  consequence: string,
): WithAddedFields => ({
  answer,
  added,
  consequence,
});

/** Keeps only these extensions in a clinical record, at any depth. */
export const clinical = (answer: string, extensions: string): Clinical => ({ answer, extensions });

/**
 * For everything else that a real backend has to make sure of, such as the format of a value, or the answer to a repeated
 * request.
 */
export const withDuty = (row: WithDuty['row'], duty: string): WithDuty => ({ row, duty });

/** The duty of all services that answer with links to reports or documents. */
export const fileLinks =
  'The links in the answer work without a token, so they expire after a few minutes. Their files have CORS headers and no `X-Frame-Options`. Otherwise patients can’t open or save them in a browser.';

/** With `hasNulls`, a promised field without a value is null in the answer, as in many real services. */
export type AnswerFilter = (value: unknown, hasNulls?: boolean) => unknown;

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

// Leave out a value that should be a list but isn't one: the app couldn't read it.
const filterEntries =
  (filter: AnswerFilter): AnswerFilter =>
  (value, hasNulls) =>
    Array.isArray(value) ? value.map(entry => filter(entry, hasNulls)) : undefined;

/** Merges what two descriptions of the same field have kept. */
function mergeValues(first: unknown, second: unknown): unknown {
  if (Array.isArray(first) && Array.isArray(second))
    return first.map((entry, index) => mergeValues(entry, second[index]));
  if (!isRecord(first) || !isRecord(second)) return first ?? second;
  const names = new Set([...Object.keys(first), ...Object.keys(second)]);
  return Object.fromEntries([...names].map(name => [name, mergeValues(first[name], second[name])]));
}

/** Adds a field. If a row describes a field twice, its value may have either form, and the members of both are kept. */
function addField(fields: Record<string, AnswerFilter>, name: string, filter: AnswerFilter) {
  const earlierFilter = fields[name];
  fields[name] = earlierFilter
    ? (value, hasNulls) => mergeValues(earlierFilter(value, hasNulls), filter(value, hasNulls))
    : filter;
}

/** Reads the tokens up to the end of a record, and removes them from the list. */
function createRecordFilter(tokens: string[]): AnswerFilter {
  const fields: Record<string, AnswerFilter> = {};
  while (tokens.length && tokens[0] !== '}') {
    const name = tokens.shift()!;
    let filter: AnswerFilter = value => value;
    if (tokens[0] === '{') {
      tokens.shift();
      filter = createRecordFilter(tokens);
      tokens.shift();
    }
    addField(fields, name.replace('[]', ''), name.endsWith('[]') ? filterEntries(filter) : filter);
  }
  if (fields['']) return fields[''];
  const names = Object.keys(fields).filter(name => name !== '*');
  return (value, hasNulls) => {
    if (!isRecord(value)) return undefined;
    const promisedEntries = Object.entries(value).map(([name, inner]) => [
      name,
      (fields[name] ?? fields['*'])?.(inner, hasNulls),
    ]);
    const missing = hasNulls ? names.filter(name => value[name] === undefined) : [];
    return Object.fromEntries([...promisedEntries, ...missing.map(name => [name, null])]);
  };
}

function createExtensionFilter(urls: readonly string[]): AnswerFilter {
  const filter: AnswerFilter = value => {
    if (Array.isArray(value)) return value.map(entry => filter(entry));
    if (!isRecord(value)) return value;
    return Object.fromEntries(
      Object.entries(value).map(([name, inner]) => [
        name,
        filter(
          name === 'extension' && Array.isArray(inner)
            ? inner.filter(({ url }: { url: string }) => urls.includes(url))
            : inner,
        ),
      ]),
    );
  };
  return filter;
}

export const toTokens = (text: string) => text.match(/[{}]|[^\s{}]+/g) ?? [];

/** Creates the function that removes all fields from an answer that the row doesn't promise. */
export function createAnswerFilter(row: Row): AnswerFilter {
  if (typeof row === 'string') return createRecordFilter(toTokens(row));
  if ('duty' in row) return createAnswerFilter(row.row);
  if ('added' in row) {
    const { answer, added } = row;
    if (typeof answer === 'string') return createAnswerFilter(`${answer} ${added}`);
    return createAnswerFilter(
      added.includes('{')
        ? clinical(`${answer.answer} ${added}`, answer.extensions)
        : clinical(answer.answer, `${answer.extensions} ${added}`),
    );
  }
  const filterFields = createRecordFilter(toTokens(row.answer));
  const filterExtensions = createExtensionFilter(toTokens(row.extensions));
  return (value, hasNulls) => filterExtensions(filterFields(value, hasNulls));
}
