import type { Context, Hono } from 'hono';
import type { Endpoints } from '../src/server/network/endpoints/endpoints.ts';
import { patientIdsOf } from './accounts.ts';
import { getRequestCheck, getAnswerFilter } from './contracts.ts';
import { toAlternativeFormat, toAlternativeStatus } from './contracts/alternativeFormats.ts';
import type { Account, Message } from './records.ts';
import { incomplete, notYours, Refusal, refuse, type LocalizedText } from './refusals.ts';
import type { State } from './state.ts';
import { readToken } from './tokens.ts';

/** The lifetimes of the tokens. */
export interface TokenSeconds {
  guest: number;
  access: number;
  refresh: number;
}

/** A request to the gateway, with everything a service needs to answer it. */
export interface Call {
  state: State;
  now: number;
  tokenSeconds: TokenSeconds;
  /** Whether answers use other number formats, status words and empty values that the services are free to choose. */
  usesAlternativeFormats: boolean;
  /** Each market has its own login service. */
  realm: string;
  country: 'AE' | 'SA';
  url: URL;
  /** The parameters in the path of the URL, such as `:id`. */
  pathParams: Record<string, string>;
  query: Record<string, string>;
  /** The fields that were sent. Services read them with `getBody`. */
  body: Record<string, unknown>;
  header: (name: string) => string | undefined;
  translate: (text: LocalizedText) => string;
  /** The address of the app's own pages, for links in e-mails. */
  appUrl: string;
  sendMessage: (message: Message) => void;
  delay: (ms: number) => Promise<void>;
}

export interface VisitorCall extends Call {
  /** Missing for a guest. */
  account?: Account;
  /** The id of a guest's phone. */
  guestId?: string;
}

export interface PatientCall extends Call {
  account: Account;
  sessionId: string;
}

/** The body of a request, typed with the fields that the service reads. `oddBodies.test.ts` sends unexpected bodies. */
export const getBody = <Fields extends object>({ body }: Pick<Call, 'body'>) => body as object as Fields;

/** An answer with its own status. A plain object is answered with 200. */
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
type Router<C> = Record<Method, (address: string, handler: Handler<C>) => void>;

/** Who may send a request: anyone, anyone with a guest's or a user's token, or only users who are signed in. */
export interface Routers {
  anyone: Router<Call>;
  visitors: Router<VisitorCall>;
  patients: Router<PatientCall>;
}

/** Defines the routes of one service. */
export type Service = (routers: Routers, endpoints: Endpoints) => void;

/** The path of a URL without its query, double slashes or a slash at the end. */
export const normalizePath = (address: string) =>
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

// An access token stays valid until it expires, even after its session has ended: the last requests of a sign-out need it.
function patientCall(call: Call): PatientCall {
  const { typ, sid = '', sub = '' } = claimsOf(call);
  const account = call.state.accounts[sub];
  if (typ === 'guest' || !account) {
    throw refuse(401, { en: 'Please log in first.', ar: 'يرجى تسجيل الدخول أولًا.' });
  }
  // Refuse other people's patient ids here: a service that forgets this check would hide that a screen sends the wrong id.
  const idsInUrl = [...Object.values(call.pathParams), ...Object.values(call.query)];
  if (idsInUrl.some(id => Object.hasOwn(call.state.patients, id) && !patientIdsOf(account).includes(id)))
    throw notYours();
  return { ...call, account, sessionId: sid };
}

function visitorCall(call: Call): VisitorCall {
  const { typ, sub } = claimsOf(call);
  return typ === 'access' ? patientCall(call) : { ...call, guestId: sub };
}

/** The signed-in account, if there is one, for services that answer `anyone`. */
export const getSignedInAccount = (call: Call) =>
  call.header('authorization') ? visitorCall(call).account : undefined;

const json = (status: number, body: unknown) =>
  new Response(body === null ? null : JSON.stringify(body), {
    status,
    headers: { 'content-type': 'application/json; charset=utf-8', 'cache-control': 'no-store' },
  });

/** All fields of a request: from its headers, its URL and its body. A body that is a list is returned unchanged. */
function allFieldsOf({ req }: Context, { query, body }: Call) {
  const headers = Object.entries(req.header()).filter(([name]) => name.startsWith('x-'));
  return Array.isArray(body) ? body : { ...Object.fromEntries(headers), ...query, ...body };
}

export function createRouters(app: Hono, toCall: (context: Context) => Promise<Call>): Routers {
  const createRouter = <C extends Call>(authorize: (call: Call) => C): Router<C> => {
    const routeFor = (method: Method) => (address: string, handler: Handler<C>) => {
      const filterAnswer = getAnswerFilter(method.toUpperCase(), normalizePath(address));
      const findMissingFields = getRequestCheck(method.toUpperCase(), normalizePath(address));
      app.on(method.toUpperCase(), normalizePath(address), async context => {
        let translate: Call['translate'] = ({ en }) => en;
        let usesAlternativeFormats = false;
        try {
          const call = await toCall(context);
          if (call.pathParams.realm && call.pathParams.realm !== call.realm) return context.notFound();
          ({ translate, usesAlternativeFormats } = call);
          const authorizedCall = authorize(call);
          const missing = findMissingFields(allFieldsOf(context, call));
          if (missing.length) throw incomplete(missing);
          const answer = await handler(authorizedCall);
          if (answer instanceof Response) return answer;
          const { status, body } = answer instanceof Answer ? answer : new Answer(200, answer);
          if (status >= 300) return json(status, body);
          const filteredBody = filterAnswer(body, usesAlternativeFormats) ?? null;
          return json(status, usesAlternativeFormats ? toAlternativeFormat(filteredBody) : filteredBody);
        } catch (error) {
          if (error instanceof Refusal)
            return json(
              usesAlternativeFormats ? toAlternativeStatus(error.status) : error.status,
              error.body(translate),
            );
          throw error;
        }
      });
    };
    return { get: routeFor('get'), post: routeFor('post'), put: routeFor('put'), delete: routeFor('delete') };
  };
  return {
    anyone: createRouter(call => call),
    visitors: createRouter(visitorCall),
    patients: createRouter(patientCall),
  };
}
