import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { navigationRef } from '@/base/navigation/ref';
import { press, type } from '../person';
import type { GivenOutside } from './case';

const KHALID = '501000007';
const callReview = jest.fn();
const setSelectedUserFromPrescriptionPage = jest.fn();

/** As the order service gives it before a pharmacist has seen it. */
const orderDetail = { order_id: '700102', order_status: 'Open', package_details: [{ track_id: 'T1' }] };

export const shop: readonly GivenOutside[] = [
  {
    route: 'EpharmacySearchResult',
    about: 'words in a category',
    given: () => ({
      item: { matching: 'vitamin c', categoryPath: '/2/', isFromAutoSuggestionClick: true, categoryId: '2' },
    }),
    seen: /Vitamin C 1000 mg/,
    next: async () => expect(screen.queryByText(/Vitamin C serum/)).toBeNull(),
  },
  {
    route: 'AddEditReviewScreen',
    by: KHALID,
    given: () => ({
      productData: { sku: '33211', productId: '33211', productName: 'Sun spray' },
      response: { bought: true, reviews: null },
      callReview,
    }),
    seen: 'Sun spray',
    async next() {
      await press('4 stars', 'radio');
      await type('Title', 'Light and dry');
      await press('Send');
      await waitFor(() => expect(callReview.mock.calls).toEqual([[false]]));
    },
  },
  {
    route: 'Webview',
    about: 'a delivery from the home',
    by: KHALID,
    given: () => ({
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
    seen: /Nad Al Sheba/,
    async next() {
      await press('View details');
      expect(navigationRef.getCurrentRoute()?.params).toMatchObject({ order_id: '700102' });
    },
  },
  {
    route: 'Webview',
    about: 'a delivery that isn’t named',
    given: () => ({ from: 'track' }),
    seen: 'We couldn’t load this',
  },
  {
    route: 'CancelMyOrder',
    by: KHALID,
    given: () => ({ orderDetail, orderId: '700102', package_details: [], isRxOrder: 'true', isFlash: false }),
    seen: 'Choose a reason',
    next: async () =>
      expect(navigationRef.getCurrentRoute()?.params).toMatchObject({ orderDetail: { rxOrder: true } }),
  },
  {
    route: 'Cancellation',
    by: KHALID,
    given: () => ({
      orderDetail: { ...orderDetail, payments: null },
      items: [{ sku_id: '32221', name: 'Hand cream', qty: 1, list_price: 20, price: 20 }],
      section: 'Package 1',
      isFlash: true,
    }),
    seen: 'Hand cream',
  },
  {
    route: 'PrescriptionErx',
    by: KHALID,
    given: () => ({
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
    seen: 'For my sister',
    async next() {
      expect(screen.getByRole('button', { name: 'Document 1' })).toBeOnTheScreen();
      expect(screen.getAllByText(/^Latifa/)[0]).toBeOnTheScreen();
      expect(screen.getByRole('button', { name: 'Send' })).toBeEnabled();
      await fireEvent.press(screen.getAllByText('Change')[0]!);
      await fireEvent.press(await screen.findByText('Noura Al Marri'));
      expect(setSelectedUserFromPrescriptionPage).toHaveBeenCalledWith({
        resource: expect.objectContaining({ id: '9715010000071' }),
      });
    },
  },
  {
    route: 'RxSuccessful',
    by: KHALID,
    given: () => ({
      paymentType: 'Insurance',
      selectedProfile: { resource: { id: '9715010000073', name: [{ text: 'Latifa Al Marri' }] } },
      insuranceDetails: { resource: { policyHolder: { display: 'Daman' } } },
      apiResponse: { orderId: '700102' },
    }),
    seen: 'Latifa Al Marri',
    async next() {
      expect(screen.getByText('Daman')).toBeOnTheScreen();
      await press('See the order');
      expect(navigationRef.getCurrentRoute()?.params).toMatchObject({ order_id: '700102' });
    },
  },
];
