/*
 * Sends cart, order and prescription requests through a started application and checks three
 * things: the answer, the Redux store, and in one case the state of the gateway that answers.
 * Before each test a new application starts and the same user signs in, so the tests share helpers
 * but don't build on each other's steps. Within a test the order of the steps matters, because
 * later requests use ids from earlier answers or expect a refusal that an earlier step has caused.
 */
import { waitFor } from '@testing-library/react-native';
import { PharmacyManager } from '@/base/store/singletons/userManager';
import { store } from '@/base/store/store';
import { fileContent } from '@/platform/fileContent';
import { sendRequest } from '@/server/network/sendRequest';
import { openSession, startApplication } from '../../../../testing/application';
import { resetAfterOrder } from '../checkout/logic/resetAfterOrder';
import { addToCartAPI, addToCart } from '../shared/cart';
import { removeItemsFromCart } from './cart';
import { cartQuantitySelector, quantityInCart } from './localCart';
import { orders } from './orders';
import { otherCartRequests, createRxCart } from './otherCartRequests';
import { prescriptionUpload } from './prescriptionUpload';
import { erxCartDataReducerSelector } from './selectors';

const { commands: order } = orders;
const { commands: rx } = prescriptionUpload;
const magnesium = '21311';

/**
 * Assigned anew before each test. The prescription test reads the gateway's state through it.
 */
let application: Awaited<ReturnType<typeof startApplication>>;
beforeEach(async () => {
  application = await startApplication();
  await openSession('501000007');
});

/**
 * A function, because the id must be read after the test has put products into the cart.
 */
const cartId = () => store.getState().epharmacyReducer.cartReducer.cartId;
test('several products can be removed from the cart with one request', async () => {
  const others = ['22311', '71111'];
  await addToCartAPI([magnesium, ...others].map(sku => ({ sku, quantity: 1 })));
  // The ids travel as one string: join() without an argument gives "22311,71111".
  const params = { cartId: cartId(), skus: others.join(), page: 'CART' };
  await sendRequest(removeItemsFromCart, { params });
  // Magnesium comes first and isn't in the request, so [1, 0, 0] proves that the two named
  // products are gone and the third is untouched.
  const left = [magnesium, ...others].map(sku => quantityInCart(sku)(store.getState()));
  expect(left).toEqual([1, 0, 0]);
});

test('a buyer can return delivered products, but not more than were delivered, and can order them again', async () => {
  // Builds the same return with a different quantity, so the quantity alone decides between the
  // refusal of 2 and the success of 1.
  const sendBack = (quantity: number) => ({
    body: {
      cartOrderId: '700100',
      customerId: '9715010000070',
      partialReturn: true,
      returnList: [
        {
          consignmentId: 'T700100',
          consignmentProducts: [{ sku: '33211', quantity, returnReason: ['damaged'] }],
        },
      ],
    },
  });
  // The refused request comes first. If it left a trace, the exact list of statuses below would
  // have an additional entry.
  await expect(sendRequest(order.createReturnItem, { params: sendBack(2) })).rejects.toMatchObject({
    errorCode: 409,
  });
  await sendRequest(order.createReturnItem, { params: sendBack(1) });
  const { body } = await sendRequest(order.getReturnStatus, { params: { cartOrderId: '700100' } });
  // One return was already picked up before this test. The request for one unit adds the second
  // status.
  expect(body!.returnDetails.map(({ returnStatus }) => returnStatus)).toEqual(['Picked up', 'Requested']);

  const answer = await sendRequest(order.reorder, {
    params: {
      page: 'ORDER_DETAILS',
      cart_type: 'AE',
      order_id: '700100',
      merge_cart: true,
      cart_id: '',
      reorder_items: [
        { sku: '33211', quantity: 1 },
        { sku: '14321', quantity: 1 },
      ],
    },
  });
  // toMatchObject also compares the length of arrays, so exactly one of the two reordered products
  // is reported as sold out.
  expect(answer.body!.productOOSList).toMatchObject([{ name: expect.stringContaining('Azithromycin') }]);
});

test('an invoice is a PDF, and purchases in a pharmacy are found by their dates', async () => {
  const { body } = await sendRequest(order.downloadInvoice, { params: { orderId: '700101' } });
  // The invoice arrives in Base64. [^]* also matches line breaks, which a dot wouldn't, so the
  // product's name may be anywhere after the header.
  expect(atob(body!.invoice)).toMatch(/^%PDF[^]*Digital thermometer/);
  // The range follows the clock: in 2026 it would run from 2025-01-01 to 2026-12-31.
  const year = new Date().getFullYear();
  const params = { mobile: '+971501000007', page: 1, pageSize: 10 };
  const purchasesBetween = async (fromDate: string, toDate: string) =>
    (await sendRequest(order.getMyInStoreOrder, { params: { ...params, fromDate, toDate } })).data!.orders;
  const all = await purchasesBetween(`${year - 1}-01-01`, `${year}-12-31`);
  // Both purchases fit on the first page of 10. The empty result for 2020 shows that the dates
  // really filter.
  expect([all.length, await purchasesBetween('2020-01-01', '2020-12-31')]).toEqual([2, []]);
  const { order_id, names } = all[0]!;
  // This request takes the bare id rather than an object with fields. The answer is already
  // unwrapped by selectForSender, so it can be compared directly with the entry of the list.
  expect(await sendRequest(order.getInStoreOrderDetails, { params: order_id as never })).toMatchObject({
    order_id,
    names,
  });
});

test('a user who has ordered before isn’t a new customer', async () => {
  const isFirst = () => store.getState().userReducer.isFirstOrder;
  expect(isFirst()).toBe(true);
  // The answer isn't used here. What counts is onStored of this request, which clears the flag
  // when the list has at least one order.
  await sendRequest(order.getMyOrderJson, { params: { showLoader: false } });
  expect(isFirst()).toBe(false);
});

test('a patient can add and delete pages of a prescription until it is sent, and nobody else sees them', async () => {
  // The path of the picture is never read. The mock supplies a known text, which can be recognised
  // when the stored file is fetched.
  jest.spyOn(fileContent, 'forForm').mockImplementation(async ({ type }) => new Blob(['picture'], { type }));
  // Without an id, the upload starts a new prescription; with one, it adds a page to it. The
  // spread adds no erxId field when the id is undefined.
  const page = (erxId?: string) => {
    const body = {
      files: { uri: 'file:///a.jpg', name: 'a.jpg', type: 'image/jpeg' },
      request: JSON.stringify({ files: [{ type: 'Prescription' }] }),
      ...(erxId && { erxId }),
    };
    return sendRequest(rx.uploadRXPatientDocumentV1, { params: { body, erxId } });
  };
  const { erxId, files } = await page();
  expect(await (await fetch(files[0]!.uri)).text()).toBe('picture');
  const second = await page(erxId);
  await sendRequest(rx.uploadRXAeDeleteDocument, { params: { erxId, documentId: second.files[0]!.fileId } });
  const details = () => sendRequest(rx.getUploadedRxDetails, { params: { erxId } });
  // Looks into the gateway itself, to show that the second page was deleted there and not just
  // left out of an answer.
  const storedFiles = application.gateway.state.paperPrescriptions[erxId]!.files;
  expect(storedFiles.map(({ fileId }) => fileId)).toEqual([files[0]!.fileId]);
  // Succeeds for the owner. The same call fails with 404 after the change of user, so the user
  // must be the reason.
  await details();

  const customerId = '9715010000070';
  const deliveryAddress = { formattedAddress: 'Downtown Dubai' };
  const head = {
    customerId,
    customerName: 'Khalid Al Marri',
    customerGender: 'male',
    customerMail: '',
    customerPhone: '',
    orderCurrency: 'AED',
    paymentMode: 'Self' as const,
    addresses: { deliveryAddress, billingAddress: deliveryAddress },
  };
  const submission = { source: 'Pellio', uploadedBy: customerId, orderHeads: [head], userComments: '' };
  // This request spells the field erxID, unlike the other prescription requests.
  const { orderId } = await sendRequest(rx.uploadRXV1, { params: { erxID: erxId, body: submission } });
  const kind = { isRxOrder: true, isFlash: false };
  // The order waits until the pharmacists have read the prescription.
  jest.setSystemTime(Date.now() + 60 * 60_000);
  const placed = await sendRequest(order.getOrderDetails, { params: { orderId: orderId!, ...kind } });
  expect(placed.body!.orders).toMatchObject({ erx_id: erxId, rxOrder: true, cancel_order: true });
  expect(placed.body!.orders.package_details[0]!.prescriptionFiles).toMatchObject([{ uri: files[0]!.uri }]);
  // The prescription now belongs to an order, so a further page is refused with 409, although the
  // same call succeeded before.
  await expect(page(erxId)).rejects.toMatchObject({ errorCode: 409 });
  await openSession('501000000');
  await expect(details()).rejects.toMatchObject({ errorCode: 404 });
  const forged = { erxId: '../orders', documentId: '1' };
  await expect(sendRequest(rx.uploadRXAeDeleteDocument, { params: forged })).rejects.toThrow('no such id');
});

test('a form that a page outside this repository has filled is sent unchanged', async () => {
  // The body is a finished form here, not an object with a file's path as in the test above.
  const form = new FormData();
  form.append('files', new Blob(['picture'], { type: 'image/jpeg' }), 'a.jpg');
  form.append('request', JSON.stringify({ files: [{ type: 'Prescription' }] }));
  const { files } = await sendRequest(rx.uploadRXPatientDocumentV1, { params: { body: form } });
  expect(await (await fetch(files[0]!.uri)).text()).toBe('picture');
});

test('a change by an older service is counted while it runs, and appears in the current cart', async () => {
  await addToCart(magnesium);
  const { commands: older } = otherCartRequests;
  const running = () => store.getState().epharmacyNotPersist.cartOperationData.add_to_cart_count;
  // The counter is back at 0 once a request has ended, so only a subscriber sees it rise. The set
  // collects its value after each dispatch.
  const counts = new Set<number>();
  const stop = store.subscribe(() => counts.add(running()));
  await sendRequest(older.addToCartV2, { params: { sku: '21321', qty: 2 } });
  // The refused change must lower the counter too; otherwise the final value below would be 1.
  await expect(sendRequest(older.addToCartV2, { params: { sku: '14321', qty: 1 } })).rejects.toBeTruthy();
  stop();
  // The two requests run one after the other, so the counter never exceeds 1.
  expect([Math.max(...counts), running()]).toEqual([1, 0]);
  // The older request doesn't wait until the current cart has been read again, so the quantity may
  // appear later.
  await waitFor(() => expect(quantityInCart('21321')(store.getState())).toBe(2));
  // One magnesium from the first step and two of 21321; the refused product adds nothing.
  expect(cartQuantitySelector(store.getState())).toBe(3);
});

test('after an order, pages outside this repository no longer get information about its cart', () => {
  const pharmacy = PharmacyManager.getInstance();
  // Each of the three values is first set to something other than its empty state, so the reset
  // has something to clear.
  pharmacy.setIPaperItems({ [magnesium]: true });
  pharmacy.setCouponAnalyticsData({ coupon_type: 'regular coupon' });
  pharmacy.setIsUserOnCheckoutPage(true);
  resetAfterOrder();
  expect([
    pharmacy.getIPaperItems(),
    pharmacy.getCouponAnalyticsData(),
    pharmacy.getIsUserOnCheckoutPage(),
  ]).toEqual([{}, {}, false]);
});

test('the cart of a prescription is empty after the order', async () => {
  await addToCart('14111', 2);
  // Only the product and the cart are named, not a quantity. The total of 2 therefore comes from
  // the cart that was filled just before.
  await sendRequest(createRxCart, { params: { skus: ['14111'], cartId: cartId() } });
  const cart = () => erxCartDataReducerSelector()(store.getState());
  expect(cart()).toMatchObject({ total_quantity: 2 });
  resetAfterOrder();
  expect(cart()).toEqual({});
});
