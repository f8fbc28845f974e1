/** How a field is damaged: in every entry of a list, or in its first one alone. */
export type Way = 'none' | 'null' | 'missing' | 'missing once';

/** A field of an answer. In lists it is that of every entry: "data.doctors.*.name". */
export interface Gap {
  request: string;
  path: string;
}

/** No page needs as many answers. */
export const ENDLESS = 200;

const read = new Map<string, Gap>();
const requestOf = new Map<string, string>();
let asked = 0;
let way: Way = 'none';
let gaps: readonly Gap[] = [];
let isWatching = true;

/** Which fields the next answers lack. */
export function answersRead(nextWay: Way, nextGaps: readonly Gap[]) {
  [way, gaps, asked] = [nextWay, nextGaps, 0];
  read.clear();
  requestOf.clear();
}

/** The fields that were read since, and how many answers came. */
export const readsOf = () => ({ gaps: [...read.values()], asked });

const isTree = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null;

function damage(value: unknown, [name, ...rest]: readonly string[]) {
  if (!isTree(value)) return;
  const entries = () => Object.values(value).slice(0, way === 'missing once' ? 1 : undefined);
  if (name === '*') for (const entry of entries()) damage(entry, rest);
  else if (rest.length) damage(value[name!], rest);
  else if (!(name! in value)) return;
  else if (way === 'null') value[name!] = null;
  else delete value[name!];
}

/** A network whose answers lack what they are to lack. */
export const damageOf =
  (network: typeof fetch): typeof fetch =>
  async (address, init) => {
    // Whoever asks without end gets no more answers.
    if (++asked > ENDLESS) throw new TypeError('Network request failed');
    const answer = await network(address, init);
    const text = await answer.text();
    const request = `${init?.method ?? 'GET'} ${new URL(String(address)).pathname}`;
    const { status, headers } = answer;
    const respond = (body: string) => new Response(body || null, { status, headers });
    if (way === 'none') requestOf.set(text, request);
    const mine = gaps.filter(gap => gap.request === request);
    if (!mine.length || !answer.ok) return respond(text);
    const body = JSON.parse(text);
    for (const { path } of mine) damage(body, path.split('.'));
    return respond(JSON.stringify(body));
  };

const watched = new WeakMap<object, object>();

/** The same value, which notes what is read of it. */
function watch<Value>(value: Value, request: string, path: string): Value {
  if (!isTree(value)) return value;
  const known = watched.get(value);
  if (known) return known as Value;
  const isList = Array.isArray(value);
  const proxy = new Proxy(value, {
    get(tree, name) {
      const member = Reflect.get(tree, name);
      if (typeof name !== 'string' || !Object.hasOwn(tree, name) || (isList && name === 'length'))
        return member;
      const way = path + (isList ? '*' : name);
      if (isWatching && !isList) read.set(`${request} ${way}`, { request, path: way });
      return watch(member, request, `${way}.`);
    },
  });
  watched.set(value, proxy);
  return proxy;
}

/** Functions that look at the whole of a value don't count as readers. */
const unseen =
  <Args extends unknown[], Result>(call: (...args: Args) => Result) =>
  (...args: Args) => {
    const before = isWatching;
    isWatching = false;
    try {
      return call(...args);
    } finally {
      isWatching = before;
    }
  };

export function watchedJSON() {
  const actual = jest.requireActual('@/base/helpers/json');
  const readJSON = (text: string) => {
    const request = requestOf.get(text);
    const value = actual.readJSON(text);
    return request ? watch(value, request, '') : value;
  };
  return { ...actual, readJSON, asBefore: unseen(actual.asBefore), deepCopy: unseen(actual.deepCopy) };
}

export function watchedNulls() {
  const actual = jest.requireActual('@/base/helpers/withoutNulls');
  return { ...actual, withoutNulls: unseen(actual.withoutNulls) };
}
