/*
 * Checks requests that outside pages send through the app's store and server code. Example
 * requests must fill their slots, commands dispatched as `DELTA/…` actions must reach the service
 * in the expected form, and empty answers must become empty values. The last test reads the source
 * code itself to find requests that neither the code nor an example uses.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { store } from '@/base/store/store';
import { ensureGuestToken } from '@/server/session/guestToken';
import { startApplication, signIn } from '../../../testing/application';
import { settleWithClock } from '../../../testing/clock';
import { care } from '../../../testing/outsideRequests/care';
import { people } from '../../../testing/outsideRequests/people';
import { pharmacy } from '../../../testing/outsideRequests/pharmacy';
import { visits } from '../../../testing/outsideRequests/visits';
import { renderScreens } from '../../../testing/renderScreens';

const EmptyScreen = () => null;
/** Example requests, by the phone number of the patient who sends them. */
const examples = { '501000000': [...care, ...people, ...visits], '501000007': pharmacy };

/** These requests don't set `isFetching`, unless the sender asks for that. */
const requestsWithoutLoadingState = `
  getFacilityById getFeaturedItems getCitiesData enableBiometricSettings deleteBiometricSettings getCategoryBanner
  getAllCategory getBrandsByCategory getCategoryTree getCartInfoV2 velmoOnlineAddToCart getWishListSkuIDs
`.split(/\s+/);

// The application starts once for each patient, so the requests of one list share the session and
// the store, and a request can see what earlier ones have changed.
describe.each(Object.entries(examples))('sent by %s', (number, requests) => {
  beforeAll(async () => {
    await startApplication();
    await renderScreens([{ name: 'TabBar', component: EmptyScreen }]);
    await signIn(number);
  });

  test.each(requests)('$name gets an answer and fills its slot', async ({ name, send, slots }) => {
    // Given to `send` to look at the slots while the request is under way. A slot that doesn't
    // exist yet counts as not fetching.
    const onSent = () => {
      for (const slot of slots())
        expect(!!slot?.isFetching).toBe(!requestsWithoutLoadingState.includes(name));
    };
    await expect(settleWithClock(send(onSent))).resolves.toBeDefined();
    for (const slot of slots()) expect(slot).toMatchObject({ finished: true, error: null });
  });
});

const term = { searchKeyword: 'zinc', categoryName: '', type: '', id: '' };
const answers = [{ questionId: 'Q1', rating: 5 }];
const visitParams = { userId: 'u1', consultationType: 'online', doctorId: 'd1' };
/**
 * An absent facility id is sent as an empty value, `facilityId=`, and the parameter isn't left
 * out.
 */
const getMappingRequest = (facilityId: string) =>
  `GET facility-mapping?userId=u1&facilityId=${facilityId}&consultationType=online&doctorId=d1`;

describe('a page outside', () => {
  let application: Awaited<ReturnType<typeof startApplication>>;
  beforeAll(async () => {
    application = await startApplication();
    await ensureGuestToken();
  });

  test.each<[command: string, data: object, request: string, body?: unknown]>([
    ['GET_SEARCH_TERM', { queryParam: { body: term } }, 'POST terms', term],
    [
      'REBOOK_AND_REFUND_APPOINTMENT',
      { id: '7', params: { status: 'booked' } },
      'PUT 7',
      { status: 'booked' },
    ],
    [
      'GET_FACILITY_INSURANCE_MAPPING',
      { params: { ...visitParams, facilityIds: '31' } },
      getMappingRequest('31'),
      '',
    ],
    ['GET_FACILITY_INSURANCE_MAPPING', { params: visitParams }, getMappingRequest(''), ''],
    ['POST_HOMECARE_FEEDBACK', { queryParam: answers }, 'POST feedback', answers],
    [
      'GET_AUTOSUGGEST_HOMECARE_SEARCH',
      { queryParam: { q: 'blood%20test' } },
      'GET suggestions?q=blood%20test',
      '',
    ],
    ['GET_HC_CART', { params: { cartId: 'c1', zone: '' } }, 'GET c1', ''],
    ['TELE_SEARCH_INSTANTGP_DOCTOR', {}, 'GET gp', ''],
    ['APPLY_COUPON_CODE', { params: { cartId: 'c1' } }, 'PUT coupon', { coupon_code: '' }],
    ['GET_PACKAGE_APPOINTMENT', {}, 'GET ', ''],
    ['DELETE_PROFILE', { params: { id: 'p1' } }, 'DELETE p1', { id: 'p1' }],
    ['GET_SAVED_CARDS_V2', { param: { userId: 'u1', cardId: '' } }, 'GET cards?userId=u1', ''],
  ])('sends %s in the form that its service expects: %#', async (command, data, request, body) => {
    const sent: unknown[] = [];
    const respond = async (request: Request) => {
      // A request without a body gives an empty text, which `&&` keeps as `''`, because
      // `JSON.parse` would throw on it.
      const text = await request.text();
      // Keeps the part after the last slash, with its query. An address that ends in a slash
      // leaves nothing, hence the expected `GET ` with a space at its end.
      sent.push([`${request.method} ${request.url.split('/').at(-1)}`, text && JSON.parse(text)]);
      return Response.json({ data: {} });
    };
    const service = jest.spyOn(application.gateway, 'fetch').mockImplementation(respond);
    // The promise's own `resolve` and `reject` serve as the callbacks of the action, so a command
    // that reports a failure makes the test fail.
    const answer = new Promise((onSuccess, onFailure) =>
      store.dispatch({ type: `DELTA/${command}`, data: { ...data, onSuccess, onFailure } }),
    );
    await settleWithClock(answer);
    service.mockRestore();
    expect(sent).toEqual([[request, body]]);
  });

  test.each([
    ['TELE_SEARCH', {}, []],
    ['SPECIALITY_SEARCH', {}, []],
    ['FACILITY_SEARCH', {}, []],
    ['TELE_SEARCH_SLOTS_COUNT', {}, []],
    ['GET_AUTO_SUGGESTION_SEARCH', { suggestions: null }, []],
    ['GET_APPOINTMENTS', { entry: null }, []],
    ['GET_INSURANCE_PROVIDERS', { data: null }, []],
    ['ADD_REMOVE_DOCTOR', { message: null }, ''],
  ])('gets an empty value from %s if the service answers %j', async (command, answer, expected) => {
    const service = jest
      .spyOn(application.gateway, 'fetch')
      .mockImplementation(async () => Response.json(answer));
    const result = new Promise((onSuccess, onFailure) =>
      store.dispatch({
        type: `DELTA/${command}`,
        data: { params: { q: 'zinc' }, doctorId: 'd1', onSuccess, onFailure },
      }),
    );
    expect(await settleWithClock(result)).toEqual(expected);
    service.mockRestore();
  });
});

test('every request is sent by a screen, or has an example here', () => {
  const source = join(__dirname, '../..');
  const code = readdirSync(source, { recursive: true, encoding: 'utf8' })
    .filter(file => /\.tsx?$/.test(file) && !file.includes('.test.'))
    .map(file => readFileSync(join(source, file), 'utf8'))
    .join('\n');
  // `[^]*?` also matches line breaks and stops at the first line that is exactly `});`. A table
  // that is indented or ends in another way isn't found.
  const tables = /^(?:export )?const \w+ = defineRequests\([^]*?^\}\);$/gm;
  const renamedExports = /^export const \{([^}]*)\} =\s*\w+\.commands;$/gm;
  const names = [...code.matchAll(renamedExports)].flatMap(([, names]) => [
    ...names!.matchAll(/(\w+): (\w+)/g),
  ]);
  // `export const { getCart: fetchCart } = cart.commands;` gives the entry `getCart` →
  // `fetchCart`. The request then counts as used if `fetchCart` occurs elsewhere.
  const otherNames = new Map(names.map(([, name, other]) => [name, other]));
  // The tables and the renaming exports are cut out first, since a definition would otherwise
  // count as a use of its own name.
  const usedNames = new Set(code.replace(tables, '').replace(renamedExports, '').match(/\w+/g));
  for (const { name } of Object.values(examples).flat()) usedNames.add(name);
  const unusedRequests = [...code.matchAll(tables)].flatMap(([table]) =>
    // An earlier layer sends a command by its own name.
    [...table.matchAll(/^ {2}(\w+):[^']*'(\w+)'/gm)]
      .filter(
        ([, name, command]) => !usedNames.has(otherNames.get(name) ?? name!) && !usedNames.has(command!),
      )
      .map(([, name]) => name),
  );
  expect(unusedRequests).toEqual([]);
});
