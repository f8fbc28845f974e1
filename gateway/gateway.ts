import { Hono, type Context } from 'hono';
import { cors } from 'hono/cors';
import { buildEndpoints } from '../src/server/network/endpoints/endpoints.ts';
import { basesAt } from '../src/server/network/endpoints/environmentDocument.ts';
import { applicationPages } from './applicationPages.ts';
import { devTools, type Trouble } from './devTools.ts';
import { openDoors, pathOf, type Call, type TokenSeconds } from './doors.ts';
import { services } from './services.ts';
import type { Message } from './records.ts';
import { unreadable } from './refusals.ts';
import { seedState, type State } from './state.ts';

export interface GatewayOptions {
  clock?: () => number;
  tokenSeconds?: Partial<TokenSeconds>;
  /** Told of each message sent and of each address that nobody answers. */
  log?: (line: string) => void;
  /** The folder of the browser build. */
  pages?: string;
  /** What the gateway remembers from an earlier run. */
  state?: State;
}

const DAY = 24 * 60 * 60;
const lifetimes: TokenSeconds = { guest: 365 * DAY, access: 15 * 60, refresh: 60 * DAY };

const markets = ':market{ae|sa|ae-uat-01|sa-uat-01}';

const pause = (ms: number) => new Promise<void>(resolve => setTimeout(resolve, ms));

/** Requests send records, the gateway's own pages send forms. */
function toBody(text: string, method: string, type = '') {
  if (type.includes('form-urlencoded')) return Object.fromEntries(new URLSearchParams(text));
  if (!text || !type.includes('json')) return {};
  try {
    const body = JSON.parse(text);
    if (typeof body === 'object' && body) return body;
    // What is to be removed stands in the address. Some requests name it once more.
    if (method === 'DELETE') return {};
  } catch {
    // A text that is no JSON is refused below, like any other body that is no record.
  }
  throw unreadable();
}

/**
 * Where the application's pages lie. While one works on them that is another port of the same machine. Any other website
 * that sends a request would have its own address in our mails.
 */
function siteOf({ hostname, origin }: URL, sentFrom = '') {
  return URL.parse(sentFrom)?.hostname === hostname ? sentFrom : origin;
}

/** Fails as soon as the request is called off, as a request over a network does. */
const callerGone = ({ signal }: Request) =>
  new Promise<never>((_, reject) => {
    signal.addEventListener('abort', () => reject(signal.reason), { once: true });
  });

export function createGateway(options: GatewayOptions = {}) {
  const { clock = () => Date.now(), log = () => {}, pages } = options;
  const initialSeconds = { ...lifetimes, ...options.tokenSeconds };

  const gateway = {
    state: options.state ?? seedState(clock()),
    tokenSeconds: { ...initialSeconds },
    troubles: [] as Trouble[],
    hasOtherForms: false,
    now: clock,
    reset() {
      gateway.state = seedState(clock());
      gateway.tokenSeconds = { ...initialSeconds };
      gateway.troubles = [];
      gateway.hasOtherForms = false;
    },
  };

  function send(message: Message) {
    gateway.state.outbox.unshift(message);
    log(`${message.channel === 'sms' ? 'SMS' : 'E-mail'} to ${message.to}: ${message.text}`);
  }

  async function toCall(context: Context): Promise<Call> {
    const { req } = context;
    const url = new URL(req.url);
    // A phone comes by a tunnel when a page needs its camera.
    if (req.header('x-forwarded-proto') === 'https') url.protocol = 'https:';
    const country = req.param('market')?.startsWith('sa') ? 'SA' : 'AE';
    // A web view asks in the phone's language, so the address of a page may name the application's.
    const language = url.searchParams.get('language') ?? req.header('accept-language');
    const inArabic = language?.startsWith('ar');
    const type = req.header('content-type');
    const isUpload = !!type?.includes('multipart');
    const text = req.method === 'GET' || isUpload ? '' : await req.text();
    return {
      state: gateway.state,
      tokenSeconds: gateway.tokenSeconds,
      hasOtherForms: gateway.hasOtherForms,
      now: clock(),
      country,
      realm: `pellio-${country.toLowerCase()}`,
      url,
      path: req.param(),
      query: Object.fromEntries(url.searchParams),
      body: isUpload ? Object.fromEntries(await req.formData()) : toBody(text, req.method, type),
      header: name => req.header(name),
      say: words => (inArabic ? words.ar : words.en),
      site: siteOf(url, req.header('origin')),
      send,
      pause,
    };
  }

  const app = new Hono({ getPath: request => pathOf(new URL(request.url).pathname) });
  const application = pages ? applicationPages(pages) : undefined;
  app.use(cors({ origin: '*', maxAge: 600, exposeHeaders: ['Date'] }));
  if (application) app.use(application.files);

  // Phones whose own clock is wrong read the time off an answer.
  app.use(async (context, next) => {
    await next();
    context.header('date', new Date(clock()).toUTCString());
  });

  app.use(async (context, next) => {
    const trouble = gateway.troubles.find(({ path, times }) => times > 0 && context.req.path.includes(path));
    if (!trouble) return next();
    trouble.times -= 1;
    if (trouble.mode === 'fail') return Response.json({ message: 'Out of order' }, trouble);
    if (trouble.mode === 'hang') await new Promise<void>(() => {});
    await next();
    await pause(trouble.ms);
  });

  devTools(app, gateway);
  const doors = openDoors(app, toCall);
  const at = buildEndpoints(basesAt(`/${markets}`, ':realm'));
  for (const service of services) service(doors, at);

  app.notFound(async context => {
    // Somebody opens or reloads an address of the application, or follows a link from an e-mail. In a frame there is a
    // page of the website, and where that is missing, the application must not open inside itself.
    const isVisit =
      context.req.header('accept')?.includes('text/html') &&
      context.req.header('sec-fetch-dest') !== 'iframe';
    const page = isVisit && (await application?.start(context));
    if (page) return page;
    log(`Nobody answers ${context.req.method} ${context.req.path}`);
    return context.json({ message: 'Not found' }, 404);
  });
  app.onError((error, context) => {
    log(`${context.req.method} ${context.req.path} failed: ${error.stack}`);
    // What was sent has another shape than the service reads.
    if (error instanceof TypeError && context.req.method !== 'GET')
      return context.json({ message: 'We can’t read this request.' }, 400);
    return context.json({ message: 'The gateway failed' }, 500);
  });

  return Object.assign(gateway, {
    /** What is answered, by method and address. */
    routes: app.routes as readonly { method: string; path: string }[],
    fetch: (request: Request) => Promise.race([app.fetch(request), callerGone(request)]),
  });
}
