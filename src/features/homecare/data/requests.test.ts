/*
 * Sends requests for care at home to a started test application, and checks both what goes out and
 * what comes back. Before each test a new application and session are opened, and
 * `application.sent` then collects the URLs that the tests compare. The cases cover ids in URLs,
 * refusals that must become errors with a readable text, and a cart that must stay with its user.
 * Some tests watch or replace the global `fetch` instead.
 */
import { endSession } from '@/base/store/parts';
import { emptyLoggedInUser } from '@/base/store/slices/user';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { sendRequest } from '@/server/network/sendRequest';
import { openSession, startApplication } from '../../../../testing/application';
import { readCareCart } from '../shared/careCart';
import type { BlockSlotRequest } from './bookingRecord';
import { blockSlot, getBookingDetail, rescheduleBooking } from './bookings';
import { careCart, deleteMultipleCartEntryNumber, getHcCart } from './cart';
import { careCartItems, cartRecord } from './cartRecord';
import { getServiceCategoryDetail, getServicesPackages } from './catalogue';
import { deleteCareDocument } from './documents';
import { getFeedbackQuestionaire } from './feedback';

let application: Awaited<ReturnType<typeof startApplication>>;
beforeEach(async () => {
  application = await startApplication();
  await openSession('501000007');
  // Has to come after the session is opened, so that anything sent while opening it can't be taken
  // for a request of the test. The checks of `sent[0]` and of an empty list depend on this.
  application.sent.length = 0;
});

const place = { latitude: 25.2, longitude: 55.27 };

// An empty id would leave the URL of the whole collection. The booking uses ".." because encoding
// doesn't change dots, and as a path segment they would lead to the parent path.
it.each([
  ['a cart', () => sendRequest(careCart.commands.deleteCart, { params: { cartId: '' } })],
  [
    'entries of a cart',
    () => sendRequest(deleteMultipleCartEntryNumber, { params: { cartId: '', itemIDs: [1] } }),
  ],
  ['a document', () => sendRequest(deleteCareDocument, { params: { documentId: '' } })],
  ['a booking', () => sendRequest(getBookingDetail, { params: { id: '..' } })],
  ['a service', () => sendRequest(getServiceCategoryDetail, { params: { HISId: '', queryParam: place } })],
])('without the id of %s nothing is sent', async (_, request) => {
  await expect(request()).rejects.toBeDefined();
  // The rejection alone could also come from an answer of the server. The empty list shows that
  // the request stopped before it was sent.
  expect(application.sent).toEqual([]);
});

it('an id never leads to another URL, and a search text arrives as it was typed', async () => {
  await expect(sendRequest(getBookingDetail, { params: { id: 'HC1/../HC2?x=1' } })).rejects.toMatchObject({
    errorCode: 404,
  });
  // "/" becomes %2F, "?" becomes %3F and "=" becomes %3D, so the whole id stays one path segment
  // and adds no query.
  expect(application.sent[0]).toMatch(/bookings\/HC1%2F\.\.%2FHC2%3Fx%3D1$/);
  // Without encoding, the "&" would end the value, and the search would be for "swabs " alone.
  const query = { ...place, page: 1, limit: 25, dataType: 'services,packages', search: 'swabs & vaccines' };
  const { totalCount } = await sendRequest(getServicesPackages, {
    params: { ...query, sortavailability: 'ASC', type: 'services,non-package' },
  });
  expect(totalCount).toBeGreaterThan(2);
});

it('a request for the questions of another kind of feedback gets these', async () => {
  // The spy only records: the call still reaches the application's own `fetch` and gets its
  // answer.
  const fetch = jest.spyOn(globalThis, 'fetch');
  await sendRequest(getFeedbackQuestionaire, { params: { feedbackfor: 'HC700005', feedbackType: 'CLINIC' } });
  expect(String(fetch.mock.lastCall![0])).toMatch(/feedbackType=CLINIC$/);
});

it('a refused change of time is an error with a reason', async () => {
  const visit = { serviceDateTime: '2020-01-01', schedule: 'MORNING', rescheduledBy: 'user' } as const;
  const request = sendRequest(rescheduleBooking, {
    params: [{ id: 'HC700005', consignmentId: 'HC700005-1', ...visit }],
  });
  await expect(request).rejects.toMatchObject({
    data: { response: { error: 'This time isn’t available. Please choose another.' } },
  });
});

// In the first row `error` is a code, so the readable `message` has to take its place. In the
// second there is no `message`, and the text in `error` is kept.
it.each([
  [
    { message: 'Somebody else has taken this time.', error: 'SLOT_TAKEN' },
    'Somebody else has taken this time.',
  ],
  [{ error: 'This time is taken.' }, 'This time is taken.'],
])('a time that can’t be held is refused with a message, if there is one: %j', async (response, error) => {
  // `Response.json` has status 200 by default, so the refusal has to be recognised from the body.
  // Only the next call to `fetch` gets this answer.
  jest.spyOn(globalThis, 'fetch').mockResolvedValueOnce(Response.json({ response }));
  const request = sendRequest(blockSlot, { params: {} as BlockSlotRequest });
  await expect(request).rejects.toMatchObject({ data: { response: { error } } });
});

it('a new phone finds the cart of its user, and the next user of the phone doesn’t', async () => {
  const khalid = { ...emptyLoggedInUser, userId: '9715010000070' };
  store.dispatch(userPreferencesCreators.setLoggedInUserData(khalid));
  await readCareCart();
  expect(careCartItems(store.getState()).map(({ productId }) => productId)).toEqual(['HC1', 'HC4', 'HC13']);
  // Read before the session ends, because the reset below removes the id from the store.
  const { cartId } = cartRecord().cartInfo;
  store.dispatch(endSession());
  expect(cartRecord()).toEqual({ cartInfo: { count: 0 } });
  await openSession('501000000');
  const params = { cartId: cartId!, userId: '9715010000000' };
  // The second user asks for the first user's cart under their own id, and has to get a 404 rather
  // than its contents.
  await expect(sendRequest(getHcCart, { params })).rejects.toMatchObject({ errorCode: 404 });
});
