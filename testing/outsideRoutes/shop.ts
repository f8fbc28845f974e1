/*
 * Lists the cases in which an outside page opens a screen of the pharmacy: search, review,
 * delivery, cancellation and prescriptions. The parameters copy the shapes that such pages pass,
 * including nulls, empty lists and flags given as text, and the cases check that the screens cope
 * with them. Most cases sign in the same patient, whose order 700102 comes back in several of
 * them. Where a screen hands a result back, a mock among the parameters records the call.
 */
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { navigationRef } from '@/base/navigation/ref';
import { press, type } from '../userActions';
import type { OutsideRouteCase } from './routeCase';

const KHALID = '501000007';
/**
 * Each of the two mocks belongs to a single case, so its recorded calls come from that case alone.
 */
const callReview = jest.fn();
const setSelectedUserFromPrescriptionPage = jest.fn();

/** The order's record at the order service, before a pharmacist has checked the order. */
const orderDetail = { order_id: '700102', order_status: 'Open', package_details: [{ track_id: 'T1' }] };

export const shop: readonly OutsideRouteCase[] = [
  {
    route: 'EpharmacySearchResult',
    description: 'a search in a category',
    // The search term and the category arrive together in `item`. The path '/2/' and the id '2'
    // name the same category.
    getParams: () => ({
      item: { matching: 'vitamin c', categoryPath: '/2/', isFromAutoSuggestionClick: true, categoryId: '2' },
    }),
    expectedTexts: /Vitamin C 1000 mg/,
    // The serum would match the words "vitamin c" too. Its absence shows that the search stayed
    // within the category.
    continueTest: async () => expect(screen.queryByText(/Vitamin C serum/)).toBeNull(),
  },
  {
    route: 'AddEditReviewScreen',
    patientPhone: KHALID,
    // The patient has bought the product and has no review yet, so the screen starts with an empty
    // form.
    getParams: () => ({
      productData: { sku: '33211', productId: '33211', productName: 'Sun spray' },
      response: { bought: true, reviews: null },
      callReview,
    }),
    expectedTexts: 'Sun spray',
    async continueTest() {
      await press('4 stars', 'radio');
      await type('Title', 'Light and dry');
      await press('Send');
      // Comparing the whole list of calls checks two things at once: the callback ran exactly
      // once, and its only argument was `false`. The check waits, because sending the review takes
      // a request.
      await waitFor(() => expect(callReview.mock.calls).toEqual([[false]]));
    },
  },
  {
    route: 'Webview',
    description: 'a delivery from the home screen',
    patientPhone: KHALID,
    // In this shape `orderId` holds the id of the package, 'T1', the same as `trackId`. The number
    // of the order is in `runOrderId`.
    getParams: () => ({
      item: {
        qmxId: 'D700102',
        runOrderId: '700102',
        orderId: 'T1',
        trackId: 'T1',
        address: 'Villa 12, Nad Al Sheba',
        deliveryMethod: 'Express',
        count: '1',
        payments: [],
      },
      trackingInfo: {},
      from: 'track',
      isOrderdetail: false,
    }),
    expectedTexts: /Nad Al Sheba/,
    async continueTest() {
      await press('View details');
      // The details must open with '700102' from `runOrderId`, and not with 'T1' from `orderId`.
      expect(navigationRef.getCurrentRoute()?.params).toMatchObject({ order_id: '700102' });
    },
  },
  {
    route: 'Webview',
    description: 'without a delivery',
    // The same route and origin as above, but without an `item`. The screen has to show its error
    // text instead of failing on the missing delivery.
    getParams: () => ({ from: 'track' }),
    expectedTexts: 'We couldn’t load this',
  },
  {
    route: 'CancelMyOrder',
    patientPhone: KHALID,
    // `isRxOrder` is the text 'true', not a boolean, and the empty `package_details` beside the
    // order differs from the list inside it.
    getParams: () => ({
      orderDetail,
      orderId: '700102',
      package_details: [],
      isRxOrder: 'true',
      isFlash: false,
    }),
    expectedTexts: 'Choose a reason',
    // The text flag has to end up as the boolean `rxOrder` inside the order. `toMatchObject`
    // ignores the order's other fields.
    continueTest: async () =>
      expect(navigationRef.getCurrentRoute()?.params).toMatchObject({ orderDetail: { rxOrder: true } }),
  },
  {
    route: 'Cancellation',
    patientPhone: KHALID,
    // Spreads the shared record into a new object, so `payments: null` applies to this case only.
    getParams: () => ({
      orderDetail: { ...orderDetail, payments: null },
      items: [{ sku_id: '32221', name: 'Hand cream', qty: 1, list_price: 20, price: 20 }],
      section: 'Package 1',
      isFlash: true,
    }),
    expectedTexts: 'Hand cream',
  },
  {
    route: 'PrescriptionErx',
    patientPhone: KHALID,
    // One group contains a document and the other has null instead of a list. The screen must skip
    // the second, so that the single document becomes "Document 1".
    getParams: () => ({
      erxID: '',
      uploadedDocumentDetails: [
        {
          key: 'PRESCRIPTION',
          documents: [
            {
              name: 'from-the-doctor.jpg',
              type: 'jpg',
              apiResponse: { erxId: 'ERX1', files: [{ fileId: 'F1', uri: 'https://files/F1' }] },
            },
          ],
        },
        { key: 'CLAIM_FORM', documents: null },
      ],
      selectedUserProfileData: { resource: { id: '9715010000073' } },
      additionalComments: 'For my sister',
      setSelectedUserFromPrescriptionPage,
    }),
    expectedTexts: 'For my sister',
    async continueTest() {
      expect(screen.getByRole('button', { name: 'Document 1' })).toBeOnTheScreen();
      // The name may stand on the screen more than once, so the first match is enough.
      expect(screen.getAllByText(/^Latifa/)[0]).toBeOnTheScreen();
      expect(screen.getByRole('button', { name: 'Send' })).toBeEnabled();
      await fireEvent.press(screen.getAllByText('Change')[0]!);
      await fireEvent.press(await screen.findByText('Noura Al Marri'));
      // The prescription was opened for the patient ending in 73; after the change, the outside
      // page must be told about the one ending in 71. The profile is passed in the same `resource`
      // wrapper in which it arrived.
      expect(setSelectedUserFromPrescriptionPage).toHaveBeenCalledWith({
        resource: expect.objectContaining({ id: '9715010000071' }),
      });
    },
  },
  {
    route: 'RxSuccessful',
    patientPhone: KHALID,
    getParams: () => ({
      paymentType: 'Insurance',
      selectedProfile: { resource: { id: '9715010000073', name: [{ text: 'Latifa Al Marri' }] } },
      insuranceDetails: { resource: { policyHolder: { display: 'Daman' } } },
      apiResponse: { orderId: '700102' },
    }),
    expectedTexts: 'Latifa Al Marri',
    async continueTest() {
      expect(screen.getByText('Daman')).toBeOnTheScreen();
      await press('See the order');
      // The number comes from `apiResponse.orderId` and is passed on under the name `order_id`.
      expect(navigationRef.getCurrentRoute()?.params).toMatchObject({ order_id: '700102' });
    },
  },
];
