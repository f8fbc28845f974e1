/**
 * How a field is damaged: in every entry of a list, or only in its first one. With `'0 or 1'` each boolean is a number, as
 * some services write it. A 0 outside of a text ends the page.
 */
export type Damage = 'none' | 'null' | 'missing' | 'missing once' | '0 or 1';

/** A field of a response. In lists the path means the field of every entry: "data.doctors.*.name". */
export interface DamagedField {
  request: string;
  path: string;
  isBoolean: boolean;
}

/** A page that sends more requests than this repeats them without end. */
export const MAX_REQUESTS = 200;

const readFields = new Map<string, DamagedField>();
const requestByResponse = new Map<string, string>();
let requestCount = 0;
let damageKind: Damage = 'none';
let damagedFields: readonly DamagedField[] = [];
let isWatching = true;

/** Sets which fields are damaged in the next responses, and how. Forgets which fields were read before. */
export function startDamage(nextDamage: Damage, nextFields: readonly DamagedField[]) {
  [damageKind, damagedFields, requestCount] = [nextDamage, nextFields, 0];
  readFields.clear();
  requestByResponse.clear();
}

/** The fields that the app has read since the last `startDamage`, and the number of requests. */
export const getReadFields = () => ({ gaps: [...readFields.values()], requestCount });

const isObject = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null;

const toNumber = (value: unknown) => (typeof value === 'boolean' ? Number(value) : value);

function applyDamage(value: unknown, [name, ...rest]: readonly string[]) {
  if (!isObject(value)) return;
  const entries = () => Object.values(value).slice(0, damageKind === 'missing once' ? 1 : undefined);
  if (name === '*') for (const entry of entries()) applyDamage(entry, rest);
  else if (rest.length) applyDamage(value[name!], rest);
  else if (!(name! in value)) return;
  else if (damageKind === '0 or 1') value[name!] = toNumber(value[name!]);
  else if (damageKind === 'null') value[name!] = null;
  else delete value[name!];
}

/** A network with damaged responses. */
export const damageResponses =
  (network: typeof fetch): typeof fetch =>
  async (address, init) => {
    // An app that repeats its requests without end gets no more responses.
    if (++requestCount > MAX_REQUESTS) throw new TypeError('Network request failed');
    const response = await network(address, init);
    const text = await response.text();
    const request = `${init?.method ?? 'GET'} ${new URL(String(address)).pathname}`;
    const { status, headers } = response;
    const respond = (body: string) => new Response(body || null, { status, headers });
    if (damageKind === 'none') requestByResponse.set(text, request);
    const fields = damagedFields.filter(field => field.request === request);
    if (!fields.length || !response.ok) return respond(text);
    const body = JSON.parse(text);
    for (const { path } of fields) applyDamage(body, path.split('.'));
    return respond(JSON.stringify(body));
  };

const proxies = new WeakMap<object, object>();

/** Wraps a value in a proxy that notes which of its fields are read. */
function watch<Value>(value: Value, request: string, path: string): Value {
  if (!isObject(value)) return value;
  const existing = proxies.get(value);
  if (existing) return existing as Value;
  const isList = Array.isArray(value);
  const proxy = new Proxy(value, {
    get(target, name) {
      const member = Reflect.get(target, name);
      if (typeof name !== 'string' || !Object.hasOwn(target, name) || (isList && name === 'length'))
        return member;
      const memberPath = path + (isList ? '*' : name);
      if (isWatching && !isList) {
        const key = `${request} ${memberPath}`;
        // In a list, some entries may lack the field.
        const isBoolean = typeof member === 'boolean' || !!readFields.get(key)?.isBoolean;
        readFields.set(key, { request, path: memberPath, isBoolean });
      }
      return watch(member, request, `${memberPath}.`);
    },
  });
  proxies.set(value, proxy);
  return proxy;
}

/** Functions that go through the whole value don't count as readers of its fields. */
const withoutWatching = <Call extends (...args: never[]) => unknown>(call: Call) =>
  ((...args) => {
    const wasWatching = isWatching;
    isWatching = false;
    try {
      return call(...args);
    } finally {
      isWatching = wasWatching;
    }
  }) as Call;

export function watchedJSON() {
  const actual = jest.requireActual<typeof import('@/base/helpers/json')>('@/base/helpers/json');
  const changes: Partial<typeof actual> = {
    parseJSONOrThrow(text) {
      const request = requestByResponse.get(text);
      const value = actual.parseJSONOrThrow(text);
      return request ? watch(value, request, '') : value;
    },
    reuseUnchanged: withoutWatching(actual.reuseUnchanged),
    deepCopy: withoutWatching(actual.deepCopy),
  };
  return { ...actual, ...changes };
}

export function watchedNulls() {
  const actual = jest.requireActual<typeof import('@/base/helpers/removeNulls')>(
    '@/base/helpers/removeNulls',
  );
  const changes: Partial<typeof actual> = { removeNulls: withoutWatching(actual.removeNulls) };
  return { ...actual, ...changes };
}
