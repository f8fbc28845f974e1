/*
 * Tries out token renewal under a wrong device clock, the store with odd entries, and the query
 * builder, and writes the outcomes to a notes file instead of comparing them. The clock tests
 * share `now`, `wrong` and one started application, so they depend on their order.
 */
import { openSession, startApplication } from '../../../testing/application';
import { store, persistor } from '@/App/store/handle';
import { createAppStore } from '@/App/store/create';
import { userPreferencesPart } from '@/App/store/slices/userPreferences';
import { commonUIPart, openDialog } from '@/App/store/slices/commonUI';
import { EndpointConst } from './endpoints/endpoints';
import { get } from './send';
import { getQuery } from './address';
import { authorizeRequest } from './tokenCheck';
import { accessTokenOf, refreshTokenOf } from './tokenSelectors';

const note = (...all: unknown[]) => void require('fs').appendFileSync('/tmp/rev/notes.txt', all.join(' ') + '\n');
let now = Date.now();
let wrong = 0;
let application: Awaited<ReturnType<typeof startApplication>>;
const readEmail = async () => get(EndpointConst.BASE_URL + EndpointConst.GET_EMAIL_DATA, await authorizeRequest());
beforeAll(async () => {
  // The device's clock is off by `wrong` seconds, while the application below is given plain
  // `now`. With 86400 the device is a day ahead. Time moves only when `now` is raised.
  jest.spyOn(Date, 'now').mockImplementation(() => now + wrong * 1000);
  application = await startApplication({ clock: () => now, tokenSeconds: { access: 60 } });
});
const grants = () => application.sent.filter(line => line.includes('refreshToken')).length;
test.each([['ahead', 86400], ['behind', -86400]])('clock %s', async (_, seconds) => {
  wrong = seconds;
  await openSession();
  // Emptied after the sign-in, so that `grants` counts only what the reads cause.
  application.sent.length = 0;
  const outcome = async () => (await Promise.allSettled([readEmail()])).map(o => o.status === 'fulfilled' ? 'ok' : (o.reason.errorCode));
  const first = [await outcome(), await outcome(), await outcome(), grants()];
  // 61 seconds outlast the access token's 60. `now` isn't set back, so the second case starts 61
  // seconds later.
  now += 61000;
  const later = [await outcome(), grants()];
  note(_, JSON.stringify([first, later]));
  wrong = 0;
});
test('store: undeclared and damaged entries after a logout, circular values', async () => {
  // The second text breaks off inside a string, so it can't be parsed as JSON.
  const m = new Map<string, string>([['velmocore.gone', '{"data":"health"}'], ['userReducer', '{"loggedInUser":{"userId":"7"},"tok":"ey']]);
  const file = { keys: () => [...m.keys()], get: (k: string) => m.get(k), set: (k: string, t: string) => void m.set(k, t), remove: (k: string) => void m.delete(k) };
  const { store: s, persistor: p } = createAppStore({ parts: [userPreferencesPart, commonUIPart], workers: [], open: async () => file });
  await new Promise(r => setTimeout(r, 20));
  s.dispatch({ type: 'SESSION_ENDED' });
  await p.flush();
  note(JSON.stringify([...m]));
  // An object that holds itself makes `JSON.stringify` throw; either outcome of the flush is
  // noted.
  const circular: any = {}; circular.me = circular;
  s.dispatch(openDialog({ message: 'x', messageImage: circular }));
  await p.flush().then(() => note('fine'), e => note('flush throws', String(e).slice(0, 60)));
});
test('query', () => note(getQuery({ a: undefined, b: null })));
