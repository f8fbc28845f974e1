import type { Context, Hono } from 'hono';
import type { Endpoints } from '../src/server/network/endpoints/endpoints.ts';
import { patientIdsOf } from './accounts.ts';
import { incomplete, notYours, Refusal, refuse, type Words } from './refusals.ts';
import type { Account, Message } from './records.ts';
import { askedOf, promisedOf } from './promises.ts';
import { inOtherForms, inOtherNumbers } from './promises/otherForms.ts';
import type { State } from './state.ts';
import { readToken } from './tokens.ts';

/** How long tokens live. */
export interface TokenSeconds {
  guest: number;
  access: number;
  refresh: number;
}

/** A request, with what a service needs to answer it. */
export interface Call {
  state: State;
  now: number;
  tokenSeconds: TokenSeconds;
  /** Answers come in other forms, wherever services are free to choose. */
  hasOtherForms: boolean;
  /** Each market has a login service of its own. */
  realm: string;
  country: 'AE' | 'SA';
  url: URL;
  /** Identifiers inside the address. */
  path: Record<string, string>;
  query: Record<string, string>;
  /** What was sent; `sentIn` reads it. */
  body: Record<string, unknown>;
  header: (name: string) => string | undefined;
  say: (words: Words) => string;
  /** Where the application's own pages lie, for links in e-mails. */
  site: string;
  send: (message: Message) => void;
  pause: (ms: number) => Promise<void>;
}

export interface VisitorCall extends Call {
  /** Absent for a guest. */
  account?: Account;
  /** The phone of a guest. */
  guestId?: string;
}

export interface PatientCall extends Call {
  account: Account;
  sessionId: string;
}

/** What was sent, by the fields that a service reads. Odd ones are refused or ignored (`oddBodies.test.ts`). */
export const sentIn = <Sent extends object>({ body }: Pick<Call, 'body'>) => body as object as Sent;

/** An answer with a status of its own; a plain record is answered with 200. */
export class Answer {
  status: number;
  body: object | null;

  constructor(status: number, body: object | null = null) {
    this.status = status;
    this.body = body;
  }
}

type Handler<C> = (call: C) => object | Promise<object>;
type Method = 'get' | 'post' | 'put' | 'delete';
type Door<C> = Record<Method, (address: string, handler: Handler<C>) => void>;

/** Who may come in: anyone, whoever holds a guest or an access token, or signed-in people only. */
export interface Doors {
  anyone: Door<Call>;
  visitors: Door<VisitorCall>;
  patients: Door<PatientCall>;
}

/** One family of addresses, and what answers them. */
export type Service = (doors: Doors, at: Endpoints) => void;

/** The path of an address, however its parts were joined. */
export const pathOf = (address: string) =>
  address
    .split('?')[0]!
    .replace(/\/{2,}/g, '/')
    .replace(/(?<=.)\/$/, '');

function claimsOf(call: Call) {
  const [scheme, token = ''] = (call.header('authorization') ?? '').split(' ');
  const claims = readToken(token);
  const expected = scheme === 'Bearer' ? 'access' : 'guest';
  if (claims?.typ !== expected || claims.iss !== call.realm || claims.exp * 1000 <= call.now) {
    throw refuse(401, { en: 'Please log in again.', ar: 'يرجى تسجيل الدخول مرة أخرى.' });
  }
  return claims;
}

// An access token opens until it expires, even when its session has ended: the last requests of a logout need it.
function patientCall(call: Call): PatientCall {
  const { typ, sid = '', sub = '' } = claimsOf(call);
  const account = call.state.accounts[sub];
  if (typ === 'guest' || !account) {
    throw refuse(401, { en: 'Please log in first.', ar: 'يرجى تسجيل الدخول أولًا.' });
  }
  // A service that forgets to check would hide that a page asks for the wrong patient.
  const named = [...Object.values(call.path), ...Object.values(call.query)];
  if (named.some(id => Object.hasOwn(call.state.patients, id) && !patientIdsOf(account).includes(id)))
    throw notYours();
  return { ...call, account, sessionId: sid };
}

function visitorCall(call: Call): VisitorCall {
  const { typ, sub } = claimsOf(call);
  return typ === 'access' ? patientCall(call) : { ...call, guestId: sub };
}

/** Who is signed in, for services that answer `anyone`. */
export const accountOf = (call: Call) =>
  call.header('authorization') ? visitorCall(call).account : undefined;

const json = (status: number, body: unknown) =>
  new Response(body === null ? null : JSON.stringify(body), {
    status,
    headers: { 'content-type': 'application/json; charset=utf-8', 'cache-control': 'no-store' },
  });

/** All fields of a request: from its headers, its address and its body. A list in the body is taken as it is. */
function sentWith({ req }: Context, { query, body }: Call) {
  const headers = Object.entries(req.header()).filter(([name]) => name.startsWith('x-'));
  return Array.isArray(body) ? body : { ...Object.fromEntries(headers), ...query, ...body };
}

export function openDoors(app: Hono, toCall: (context: Context) => Promise<Call>): Doors {
  const door = <C extends Call>(admit: (call: Call) => C): Door<C> => {
    const on = (method: Method) => (address: string, handler: Handler<C>) => {
      const promised = promisedOf(method.toUpperCase(), pathOf(address));
      const missingIn = askedOf(method.toUpperCase(), pathOf(address));
      app.on(method.toUpperCase(), pathOf(address), async context => {
        let say: Call['say'] = ({ en }) => en;
        let hasOtherForms = false;
        try {
          const call = await toCall(context);
          if (call.path.realm && call.path.realm !== call.realm) return context.notFound();
          ({ say, hasOtherForms } = call);
          const admitted = admit(call);
          const missing = missingIn(sentWith(context, call));
          if (missing.length) throw incomplete(missing);
          const answer = await handler(admitted);
          if (answer instanceof Response) return answer;
          const { status, body } = answer instanceof Answer ? answer : new Answer(200, answer);
          if (status >= 300) return json(status, body);
          const kept = promised(body, hasOtherForms) ?? null;
          return json(status, hasOtherForms ? inOtherForms(kept) : kept);
        } catch (error) {
          if (error instanceof Refusal)
            return json(hasOtherForms ? inOtherNumbers(error.status) : error.status, error.body(say));
          throw error;
        }
      });
    };
    return { get: on('get'), post: on('post'), put: on('put'), delete: on('delete') };
  };
  return { anyone: door(call => call), visitors: door(visitorCall), patients: door(patientCall) };
}
