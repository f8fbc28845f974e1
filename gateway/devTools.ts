import type { Hono } from 'hono';
import { getShopBooks } from './pharmacy/books.ts';
import type { FlagSetting } from './records.ts';
import type { TokenSeconds } from './routers.ts';
import type { State } from './state.ts';

/** A failure for the next answers of all URLs that contain `path`. */
export interface SimulatedFailure {
  path: string;
  mode: 'fail' | 'hang' | 'late';
  status: number;
  times: number;
  ms: number;
}

interface Gateway {
  state: State;
  now: () => number;
  tokenSeconds: TokenSeconds;
  simulatedFailures: SimulatedFailure[];
  usesAlternativeFormats: boolean;
  reset: () => void;
}

/** URLs for tests and for trying things by hand. */
export function devTools(app: Hono, gateway: Gateway) {
  app.post('/dev/reset', context => {
    gateway.reset();
    return context.json({});
  });

  app.get('/dev/outbox', context => context.json(gateway.state.outbox));

  // Returns all charges and refunds, bookings and orders, and the points and the stock that the orders use.
  app.get('/dev/books', context => {
    const { books, appointments, careBookings, packageBookings, partnerBookings } = gateway.state;
    const bookings = [appointments, careBookings, packageBookings, partnerBookings].flatMap<object>(
      Object.values,
    );
    return context.json({ ...books, bookings, ...getShopBooks(gateway.state, gateway.now()) });
  });

  // { "stock": 0 } sells a product out, { "price": 99 } changes its price. An empty object restores the seed data.
  app.put('/dev/products/:sku', async context => {
    const { productChanges } = gateway.state;
    const change: State['productChanges'][string] = await context.req.json();
    productChanges[context.req.param('sku')] = change;
    return context.json(change);
  });
  app.put('/dev/coupons/:code/end', context => {
    gateway.state.endedCoupons.push(context.req.param('code'));
    return context.json(gateway.state.endedCoupons);
  });
  // { "step": 4 } delivers an order immediately.
  app.put('/dev/orders/:id', async context => {
    const { step }: { step: number } = await context.req.json();
    const id = context.req.param('id');
    gateway.state.orderSteps[id] = step;
    (gateway.state.stepsSet[id] ??= []).push({ step, at: gateway.now() });
    return context.json({ step });
  });

  // `times: 0` removes an earlier failure.
  app.post('/dev/fail', async context => {
    const request: Partial<SimulatedFailure> = await context.req.json();
    const failure = {
      path: '',
      mode: 'fail',
      status: 500,
      times: 1,
      ms: 3000,
      ...request,
    } as SimulatedFailure;
    if (!failure.path) return context.json({ message: 'Which path?' }, 400);
    gateway.simulatedFailures = [
      failure,
      ...gateway.simulatedFailures.filter(({ path }) => path !== failure.path),
    ];
    return context.json(failure);
  });

  // For tokens that are issued from now on: { "access": 5 } lets a session's access token expire after five seconds.
  app.put('/dev/token-seconds', async context => {
    Object.assign(gateway.tokenSeconds, await context.req.json());
    return context.json(gateway.tokenSeconds);
  });

  // { "on": true } lets services answer with other words and formats, as far as they are free to do so.
  app.put('/dev/other-forms', async context => {
    const { on }: { on: boolean } = await context.req.json();
    gateway.usesAlternativeFormats = on;
    return context.json({ on });
  });

  // { "minVersion": "9" } makes each installed app too old.
  app.put('/dev/versions', async context => {
    Object.assign(gateway.state.versions, await context.req.json());
    return context.json(gateway.state.versions);
  });

  app.get('/dev/flags', context => context.json(gateway.state.flags));
  app.put('/dev/flags/:name', async context => {
    const { flags } = gateway.state;
    const name = context.req.param('name');
    const change: Partial<FlagSetting> = await context.req.json();
    flags[name] = { enabled: true, ...flags[name], ...change };
    return context.json(flags[name]);
  });
}
