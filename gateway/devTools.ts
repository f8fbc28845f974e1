import type { Hono } from 'hono';
import type { TokenSeconds } from './doors.ts';
import { shopBooks } from './pharmacy/books.ts';
import type { FlagSetting } from './records.ts';
import type { State } from './state.ts';

/** What is to go wrong with the next answers of the addresses that contain `path`. */
export interface Trouble {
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
  troubles: Trouble[];
  hasOtherForms: boolean;
  reset: () => void;
}

/** For tests and for trying things by hand. */
export function devTools(app: Hono, gateway: Gateway) {
  app.post('/dev/reset', context => {
    gateway.reset();
    return context.json({});
  });

  app.get('/dev/outbox', context => context.json(gateway.state.outbox));

  // What was charged and given back, which appointments and orders stand, and what these have taken of points and stock.
  app.get('/dev/books', context => {
    const { books, appointments, careBookings, packageBookings, partnerBookings } = gateway.state;
    const bookings = [appointments, careBookings, packageBookings, partnerBookings].flatMap<object>(
      Object.values,
    );
    return context.json({ ...books, bookings, ...shopBooks(gateway.state, gateway.now()) });
  });

  // { "stock": 0 } sells a product out, { "price": 99 } makes it dearer. Without anything it is as it was.
  app.put('/dev/products/:sku', async context => {
    const { wareChanges } = gateway.state;
    const wanted: State['wareChanges'][string] = await context.req.json();
    wareChanges[context.req.param('sku')] = wanted;
    return context.json(wanted);
  });
  app.put('/dev/coupons/:code/end', context => {
    gateway.state.endedCoupons.push(context.req.param('code'));
    return context.json(gateway.state.endedCoupons);
  });
  // { "step": 4 } delivers an order at once.
  app.put('/dev/orders/:id', async context => {
    const { step }: { step: number } = await context.req.json();
    const id = context.req.param('id');
    gateway.state.orderSteps[id] = step;
    (gateway.state.stepsSet[id] ??= []).push({ step, at: gateway.now() });
    return context.json({ step });
  });

  // `times: 0` ends what was asked for before.
  app.post('/dev/fail', async context => {
    const wanted: Partial<Trouble> = await context.req.json();
    const trouble = { path: '', mode: 'fail', status: 500, times: 1, ms: 3000, ...wanted } as Trouble;
    if (!trouble.path) return context.json({ message: 'Which path?' }, 400);
    gateway.troubles = [trouble, ...gateway.troubles.filter(({ path }) => path !== trouble.path)];
    return context.json(trouble);
  });

  // For tokens issued from now on: { "access": 5 } makes a session that needs refreshing after five seconds.
  app.put('/dev/token-seconds', async context => {
    Object.assign(gateway.tokenSeconds, await context.req.json());
    return context.json(gateway.tokenSeconds);
  });

  // { "on": true } lets services answer in other words and forms, as far as their promises leave them free.
  app.put('/dev/other-forms', async context => {
    const { on }: { on: boolean } = await context.req.json();
    gateway.hasOtherForms = on;
    return context.json({ on });
  });

  // { "minVersion": "9" } makes every installed application too old.
  app.put('/dev/versions', async context => {
    Object.assign(gateway.state.versions, await context.req.json());
    return context.json(gateway.state.versions);
  });

  app.get('/dev/flags', context => context.json(gateway.state.flags));
  app.put('/dev/flags/:name', async context => {
    const { flags } = gateway.state;
    const name = context.req.param('name');
    const wanted: Partial<FlagSetting> = await context.req.json();
    flags[name] = { enabled: true, ...flags[name], ...wanted };
    return context.json(flags[name]);
  });
}
