import { Hono, type Context } from 'hono';
import { cors } from 'hono/cors';
import { buildEndpoints } from '../src/server/network/endpoints/endpoints.ts';
import { buildBaseUrls } from '../src/server/network/endpoints/environmentDocument.ts';
import { devTools, type SimulatedFailure } from './devTools.ts';
import type { Message } from './records.ts';
import { unreadable } from './refusals.ts';
import { createRouters, normalizePath, type Call, type TokenSeconds } from './routers.ts';
import { serveAppPages } from './serveAppPages.ts';
import { services } from './services.ts';
import { seedState, type State } from './state.ts';

export interface GatewayOptions {
  clock?: () => number;
  tokenSeconds?: Partial<TokenSeconds>;
  /** Gets a line for each message that is sent, and for each URL without a service. */
  log?: (line: string) => void;
  /** The folder of the browser build. */
  pages?: string;
  /** The state from an earlier run. */
  state?: State;
}

const DAY = 24 * 60 * 60;
const defaultTokenSeconds: TokenSeconds = { guest: 365 * DAY, access: 15 * 60, refresh: 60 * DAY };

const marketParam = ':market{ae|sa|ae-uat-01|sa-uat-01}';

const delay = (ms: number) => new Promise<void>(resolve => setTimeout(resolve, ms));

/** The body of a request as a record. The app sends JSON, the gateway's own pages send forms. */
function toBody(text: string, method: string, type = '') {
  if (type.includes('form-urlencoded')) return Object.fromEntries(new URLSearchParams(text));
  if (!text || !type.includes('json')) return {};
  try {
    const body = JSON.parse(text);
    if (typeof body === 'object' && body) return body;
    // The URL says what to delete. Some requests repeat it in the body, which isn't needed.
    if (method === 'DELETE') return {};
  } catch {
    // A text that isn't JSON is refused below, like any other body that isn't a record.
  }
  throw unreadable();
}

/**
 * The address of the app's own pages, for links in e-mails. During development they are served by another port of the same
 * machine. The origin of any other website is ignored, so that it can't get into our e-mails.
 */
function getAppUrl({ hostname, origin }: URL, requestOrigin = '') {
  return URL.parse(requestOrigin)?.hostname === hostname ? requestOrigin : origin;
}

/** Rejects as soon as the caller aborts the request, like a request over a network. */
const rejectOnAbort = ({ signal }: Request) =>
  new Promise<never>((_, reject) => {
    signal.addEventListener('abort', () => reject(signal.reason), { once: true });
  });

export function createGateway(options: GatewayOptions = {}) {
  const { clock = () => Date.now(), log = () => {}, pages } = options;
  const initialSeconds = { ...defaultTokenSeconds, ...options.tokenSeconds };

  const gateway = {
    state: options.state ?? seedState(clock()),
    tokenSeconds: { ...initialSeconds },
    simulatedFailures: [] as SimulatedFailure[],
    usesAlternativeFormats: false,
    now: clock,
    reset() {
      gateway.state = seedState(clock());
      gateway.tokenSeconds = { ...initialSeconds };
      gateway.simulatedFailures = [];
      gateway.usesAlternativeFormats = false;
    },
  };

  function sendMessage(message: Message) {
    gateway.state.outbox.unshift(message);
    log(`${message.channel === 'sms' ? 'SMS' : 'E-mail'} to ${message.to}: ${message.text}`);
  }

  async function toCall(context: Context): Promise<Call> {
    const { req } = context;
    const url = new URL(req.url);
    // A page that needs the camera is opened through a tunnel with https.
    if (req.header('x-forwarded-proto') === 'https') url.protocol = 'https:';
    const country = req.param('market')?.startsWith('sa') ? 'SA' : 'AE';
    // A web view sends the language of the phone, so the URL of a page can contain the language of the app.
    const language = url.searchParams.get('language') ?? req.header('accept-language');
    const inArabic = language?.startsWith('ar');
    const type = req.header('content-type');
    const isUpload = !!type?.includes('multipart');
    const text = req.method === 'GET' || isUpload ? '' : await req.text();
    return {
      state: gateway.state,
      tokenSeconds: gateway.tokenSeconds,
      usesAlternativeFormats: gateway.usesAlternativeFormats,
      now: clock(),
      country,
      realm: `pellio-${country.toLowerCase()}`,
      url,
      pathParams: req.param(),
      query: Object.fromEntries(url.searchParams),
      body: isUpload ? Object.fromEntries(await req.formData()) : toBody(text, req.method, type),
      header: name => req.header(name),
      translate: text => (inArabic ? text.ar : text.en),
      appUrl: getAppUrl(url, req.header('origin')),
      sendMessage,
      delay,
    };
  }

  const app = new Hono({ getPath: request => normalizePath(new URL(request.url).pathname) });
  const application = pages ? serveAppPages(pages) : undefined;
  app.use(cors({ origin: '*', maxAge: 600, exposeHeaders: ['Date'] }));
  if (application) app.use(application.files);

  // Phones with a wrong clock read the time from this header.
  app.use(async (context, next) => {
    await next();
    context.header('date', new Date(clock()).toUTCString());
  });

  app.use(async (context, next) => {
    const failure = gateway.simulatedFailures.find(
      ({ path, times }) => times > 0 && context.req.path.includes(path),
    );
    if (!failure) return next();
    failure.times -= 1;
    if (failure.mode === 'fail') return Response.json({ message: 'Out of order' }, failure);
    if (failure.mode === 'hang') await new Promise<void>(() => {});
    await next();
    await delay(failure.ms);
  });

  devTools(app, gateway);
  const routers = createRouters(app, toCall);
  const endpoints = buildEndpoints(buildBaseUrls(`/${marketParam}`, ':realm'));
  for (const service of services) service(routers, endpoints);

  app.notFound(async context => {
    // The user opens or reloads a page of the app, or follows a link from an e-mail. A frame contains a page of the website:
    // if that page doesn't exist, the app must not open inside itself.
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
    // The body doesn't have the structure that the service expects.
    if (error instanceof TypeError && context.req.method !== 'GET')
      return context.json({ message: 'We can’t read this request.' }, 400);
    return context.json({ message: 'The gateway failed' }, 500);
  });

  return Object.assign(gateway, {
    /** The method and path of each request that has a service. */
    routes: app.routes as readonly { method: string; path: string }[],
    fetch: (request: Request) => Promise.race([app.fetch(request), rejectOnAbort(request)]),
  });
}
