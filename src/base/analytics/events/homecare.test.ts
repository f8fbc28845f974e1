/*
 * Checks what is reported about care at home, from the catalogue and the wish list to checkout,
 * visit slots and prescriptions. The constants at the top are shared inputs, such as `nurse` and
 * `order`, and the pieces of reports expected from them, such as `nurseItem`, so a change to an
 * input must be carried over to its counterpart. The big table gives `checkEvents` an action, an
 * event name and the expected fields per case. The tests after it cover a call that must send
 * nothing, price arithmetic and the service type of a list.
 */
import { checkEvents, captureEvents, type EventCase } from '../../../../testing/events';
import { getGenericHCItemsArray, listedServiceTypes } from '../items/homecareItems';
import * as catalogue from './homecare';
import * as booking from './homecareBooking';
import * as slots from './homecareSlots';
import { analyticsAddToWishlistHC, analyticsRemoveToWishlistHC } from './homecareWishList';
import * as rx from './prescriptionUpload';

/**
 * Spread into cases that report both fields. Where a report has just one of them, the case spells
 * it out: 'view_item_list' has `product_type` alone, 'payment_cancelled_failed' `purchase_type`
 * alone.
 */
const productTypeFields = { purchase_type: 'Homecare', product_type: 'Homecare' };

/**
 * The second category has no name, which checks that the gap becomes '' and isn't dropped.
 * `isRxNeeded` is reported as the text 'true' in the catalogue's events, but as the boolean true
 * in those of the wish list.
 */
const nurse = {
  hisid: 'h1',
  name: 'Nurse visit',
  dataType: 'Services',
  price: { salesPrice: 80, base: 100 },
  ServiceCategories: [{ name: 'Care' }, {}],
  isRxNeeded: true,
};
/**
 * What `nurse` must become in `items`: the id comes from `hisid`, the price is the sales price 80,
 * and the discount is 100 - 80 = 20. `express_availability` is a text, expected as 'false'
 * although `nurse` says nothing about it.
 */
const nurseItem = {
  item_category1: 'Care',
  item_category2: '',
  item_id: 'h1',
  item_name: 'Nurse visit',
  currency: 'AED',
  price: 80,
  discount: 20,
  express_availability: 'false',
  item_product_type: 'Homecare',
};
/**
 * The capitals in `pageType` show which events lower it: 'view_item', 'select_item', 'add_to_cart'
 * and 'remove_from_cart' expect 'service detail', while 'view_item_list' expects 'Service Detail'
 * unchanged. The list event takes an array, so its case replaces `item` with `[nurse]`.
 */
const nurseArguments = {
  item: nurse,
  pageType: 'Service Detail',
  screenName: 'Nurse visit',
  sectionName: 'top',
};

/**
 * Cart entries have another shape than `nurse`: the id is in `productId`, and type and price lie
 * in `additionalDetails`. The price is empty here, so amounts in the reports can't come from the
 * entries.
 */
const makeCartEntry = (dataType?: string) => ({
  productId: 'p1',
  additionalDetails: { dataType, price: {} },
});
/**
 * The expected item for `makeCartEntry`, whatever its `dataType`. A missing name or price becomes
 * '', and without prices the discount is 0. Unlike `nurseItem`, it has no category fields, since
 * the entry has no categories.
 */
const cartItem = {
  item_id: 'p1',
  item_name: '',
  currency: 'AED',
  price: '',
  discount: 0,
  express_availability: 'false',
  item_product_type: 'Homecare',
};
/**
 * The total of 90 comes back as the `value` of payment events and in the loyalty points, at four
 * per unit: 90 * 4 = 360. A change here must be repeated in `paymentCase` and in the
 * 'add_payment_info' case.
 */
const order = { bookingId: 'b1', totalAmountOfAllServices: 90 };
/**
 * The page type stays the same whether a case passes the screen name 'checkout' or ''.
 */
const checkoutPage = { page_type: 'checkout page' };

/**
 * Taken from the function's own signature, so the cases follow its type. `NonNullable` removes
 * undefined, which an optional parameter would add and which would forbid the lookup of `outcome`.
 */
type Payment = NonNullable<Parameters<typeof booking.analyticsPaymentHCEvent>[0]>;
/**
 * Builds a case for a purchase from its outcome. `expectedFields` is spread last, so it replaces
 * the defaults above it. For payment by card, `reference` 'R1' wins over `transactionId` 'T1', and
 * the amount 150 replaces the booking's 90, which makes 150 * 4 = 600 points. The empty screen
 * name must become 'Checkout - Homecare', the entry without a type 'Service Only', and absent
 * extras such as the coupon a single space.
 */
const paymentCase = (outcome: Payment['outcome'], expectedFields: object): EventCase => [
  () =>
    booking.analyticsPaymentHCEvent({
      booking: order,
      entries: [makeCartEntry()],
      screenName: '',
      outcome,
      bookingId: 'b1',
      paymentType: 'card',
    }),
  'purchase',
  {
    items: [cartItem],
    currency: 'AED',
    transaction_id: '',
    booking_id: 'b1',
    value: 90,
    coupon: ' ',
    shipping: ' ',
    tax: ' ',
    loyalty_points_used: 360,
    ...productTypeFields,
    service_type: 'Service Only',
    screen_name: 'Checkout - Homecare',
    ...checkoutPage,
    secure_points_used: ' ',
    payment_type: 'card',
    ...expectedFields,
  },
];

// Several cases check fallbacks: a cart with both types gives 'Packages and services', a refused
// booking with no entries 'Service Only', and an upload for an entry without a type ''. Amounts
// differ by event: the checkout of an empty booking reports 0, while a reschedule with 0 reports
// ''. A saved service removed on a list takes its page and product name from the route ('List',
// 'Nurses'), but on the wish list from the screen name and the service itself.
checkEvents({
  'the user sees a service': [
    () => catalogue.analyticsViewItemHCEvent(nurseArguments),
    'view_item',
    {
      items: [nurseItem],
      currency: 'AED',
      service_type: 'Services',
      ...productTypeFields,
      page_type: 'service detail',
      screen_name: 'Nurse visit',
      rx_required: 'true',
    },
  ],
  'the user sees a list of services': [
    () => catalogue.analyticsViewItemListHCEvent({ ...nurseArguments, item: [nurse] }),
    'view_item_list',
    {
      items: [nurseItem],
      page_type: 'Service Detail',
      screen_name: 'Nurse visit',
      section_name: 'top',
      service_type: 'Services',
      product_type: 'Homecare',
    },
  ],
  'the user presses the share button of a service': [
    () => catalogue.analyticsClickShareHCEvent({ ...nurse, dataType: 'services' }, 'service detail'),
    'click_share',
    {
      product_name: 'Nurse visit',
      currency: 'AED',
      price: 80,
      service_type: 'Packages',
      ...productTypeFields,
      page_type: 'service detail',
      screen_name: 'service detail',
      rx_required: 'true',
    },
  ],
  'the user has shared a service': [
    () => catalogue.analyticsShareService(nurse, 'service detail', 'mail'),
    'share_product_detail',
    {
      product_name: 'Nurse visit',
      currency: 'AED',
      price: 80,
      service_type: 'Services',
      ...productTypeFields,
      page_type: 'service detail',
      screen_name: 'service detail',
      rx_required: 'true',
      Share_by: 'mail',
    },
  ],
  'the user opens a service from a list': [
    () => catalogue.analyticsSearchSelectItemEvent(nurseArguments),
    'select_item',
    {
      items: [nurseItem],
      screen_name: 'Nurse visit',
      section_name: 'top',
      service_type: 'Services',
      product_type: 'Homecare',
      page_type: 'service detail',
      currency: 'AED',
    },
  ],
  'the user adds a service to the cart': [
    () => catalogue.analyticsAddtoCartEvent(nurseArguments),
    'add_to_cart',
    {
      items: [nurseItem],
      screen_name: 'Nurse visit',
      section_name: 'top',
      service_type: 'Services',
      currency: 'AED',
      value: 80,
      product_type: 'Homecare',
      page_type: 'service detail',
      rx_required: 'true',
    },
  ],
  'the user removes a service from the cart': [
    () => catalogue.analyticsRemoveFromCartEvent(nurseArguments),
    'remove_from_cart',
    {
      items: [nurseItem],
      screen_name: 'Nurse visit',
      section_name: 'top',
      service_type: 'Services',
      currency: 'AED',
      price: 80,
      product_type: 'Homecare',
      page_type: 'service detail',
      rx_required: 'true',
    },
  ],
  'the user answers the sheet that asks for a prescription': [
    () =>
      catalogue.analyticsBottomSheetEvent({
        item: nurse,
        section: 'listing',
        screenName: 'Nurse visit',
        option: 'have prescription',
      }),
    'rx_bottom_sheet',
    {
      screen_name: 'Nurse visit',
      section_name: 'listing',
      service_type: 'Services',
      option: 'have prescription',
      product_type: 'Homecare',
      page_type: 'listing',
    },
  ],
  'the user filters services': [
    () => catalogue.analyticsFilterEvent('search'),
    'filter_click',
    {
      page_type: 'Search',
      screen_name: 'search',
      sort_by: '',
      filter_minprice: 'e.g. 50',
      filter_maxprice: 'e.g. 800',
      filter_nurse_visit: 'e.g. Vaccinations',
      filter_packages: 'e.g., Packages only',
    },
  ],
  'the user sees a screen of care at home': [
    () => catalogue.analyticsHCScreenView('cart'),
    'screen_view',
    { screen_name: 'cart', onevelmo_category: 'Homecare', page_type: 'Homecare', referrer_page: 'zeko' },
  ],
  'the user sees a page of care at home': [
    () => catalogue.analyticsHomeCarePage('home', 'landing page'),
    'screen_view',
    {
      page_type: 'landing page',
      screen_name: 'home',
      referrer_page: 'homecare cart',
      onevelmo_category: 'homecare cart',
    },
  ],
  'the user saves a service': [
    () => analyticsAddToWishlistHC({ ...nurse, screenName: 'listing' }),
    'add_to_wishlist',
    {
      items: [nurseItem],
      page_type: 'listing',
      screen_name: 'listing',
      section_name: 'homecare cart',
      service_type: 'Services',
      product_type: 'Homecare',
      rx_required: true,
      currency: 'AED',
      Value: 80,
    },
  ],
  'the user removes a saved service on a list': [
    () =>
      analyticsRemoveToWishlistHC({
        ...nurse,
        screenName: 'listing',
        listing: 'services',
        route: { name: 'List', params: { title: 'Nurses' } },
      }),
    'remove_from_wishlist',
    {
      page_type: 'List',
      screen_name: 'Nurses',
      section_name: 'List',
      service_type: 'Services',
      currency: 'AED',
      Value: 80,
      product_type: 'Homecare',
      rx_required: true,
      product_name: 'Nurses',
    },
  ],
  'the user removes a saved service on the wish list': [
    () => analyticsRemoveToWishlistHC({ ...nurse, screenName: 'homecare wishlist', homecare: true }),
    'remove_from_wishlist',
    {
      page_type: 'homecare wishlist',
      screen_name: 'homecare wishlist',
      section_name: 'homecare wishlist',
      service_type: 'Services',
      currency: 'AED',
      Value: 80,
      product_type: 'Homecare',
      rx_required: true,
      product_name: 'Nurse visit',
    },
  ],
  'the buyer opens the checkout with services and packages': [
    () => booking.analyticsCheckoutHCEvent({}, [makeCartEntry('Services'), makeCartEntry('Packages')]),
    'begin_checkout',
    {
      items: [cartItem, cartItem],
      currency: 'AED',
      value: 0,
      coupon: ' ',
      screen_name: '',
      ...checkoutPage,
      referrer_page: 'homecare cart',
      ...productTypeFields,
      service_type: 'Packages and services',
    },
  ],
  'care at home is booked': [
    () =>
      booking.analyticsHCBookingEvent({
        entries: [nurse],
        screenName: '',
        bookingId: 'b1',
        paymentType: 'card',
      }),
    'homecare_booking',
    {
      ...productTypeFields,
      screen_name: 'Checkout - Homecare',
      ...checkoutPage,
      service_type: 'Services',
      payment_amount: '',
      booking_id: 'b1',
      payment_type: 'card',
    },
  ],
  'a booking of care at home is refused': [
    () =>
      booking.analyticsHCBookingErrorEvent({
        entries: [],
        screenName: 'checkout',
        error: 'Full',
        paymentType: 'card',
      }),
    'homecare_booking_error',
    {
      error: 'Full',
      ...productTypeFields,
      screen_name: 'checkout',
      ...checkoutPage,
      Service_type: 'Service Only',
      payment_amount: 0,
      payment_type: 'card',
    },
  ],
  'the buyer adds payment information': [
    () =>
      booking.analyticsAddpaymentInfoHCEvent({
        booking: order,
        entries: [makeCartEntry('Packages')],
        screenName: 'checkout',
        error: '',
        status: '',
      }),
    'add_payment_info',
    {
      error: ' ',
      items: [cartItem],
      currency: 'AED',
      value: 90,
      screen_name: 'checkout',
      ...checkoutPage,
      referrer_page: 'homecare checkout',
      service_type: 'Packages',
      ...productTypeFields,
      payment_status: '',
      payment_type: ' ',
      coupon: ' ',
    },
  ],
  'the buyer pays on delivery': paymentCase({ transactionId: 'T1' }, { transaction_id: 'T1' }),
  'the buyer pays by card': paymentCase(
    { reference: 'R1', transactionId: 'T1', amount: { value: 150 } },
    { transaction_id: 'R1', value: 150, loyalty_points_used: 600 },
  ),
  'the buyer cancels a payment': [
    () =>
      booking.analyticsPaymentCancelOrFailHCEvent({
        booking: order,
        entries: [{ type: 'Packages' }],
        screenName: 'checkout',
        paymentType: 'card',
      }),
    'payment_cancelled_failed',
    {
      screen_name: 'checkout',
      purchase_type: 'Homecare',
      service_type: 'Packages',
      payment_type: 'card',
      booking_id: 'b1',
    },
  ],
  'the buyer presses the button to pay': [
    () => booking.analyticsCheckoutPayHCEvent(),
    'checkout_pay',
    { ...productTypeFields, screen_name: '', ...checkoutPage },
  ],
  'the patient chooses the gender of the nurse': [
    () => booking.analyticsGenderPrefHCEvent('Female', 'checkout'),
    'gender_preference',
    { gender: 'Female', screen_name: 'checkout', ...checkoutPage, ...productTypeFields },
  ],
  'the patient adds documents for a visit': [
    () => booking.analyticsUploadDocumentHCEvent(order, [{}], 'checkout'),
    'upload_documents',
    { screen_name: 'checkout', ...checkoutPage, ...productTypeFields, service_type: '' },
  ],
  'documents for a visit are refused': [
    () => booking.analyticsUploadDocumentHCEventError([nurse], 'checkout', 'Too large'),
    'upload_documents_error',
    {
      screen_name: 'checkout',
      ...checkoutPage,
      ...productTypeFields,
      service_type: 'Services',
      error: 'Too large',
    },
  ],
  'the patient moves a visit': [
    () => booking.analyticsHcReschedule([{ type: 'Services' }], 'b1', 0),
    'reschedule_appointment',
    {
      screen_name: 'Reschedule appointment',
      page_type: 'Reschedule appointment',
      ...productTypeFields,
      service_type: 'Services',
      payment_amount: '',
      booking_id: 'b1',
    },
  ],
  'the patient cancels a visit': [
    () => booking.analyticsHcCancelAppointment('b1', 90, 'Well again'),
    'cancel_appointment',
    {
      screen_name: 'Don’t book',
      page_type: 'Don’t book',
      ...productTypeFields,
      payment_amount: 90,
      booking_id: 'b1',
      reason_of_cancel: 'Well again',
    },
  ],
  'the patient chooses a slot for a visit at home': [
    () => slots.analyticsSlotSelection('2026-03-05', 'MORNING', 'Morning'),
    'slot_selection',
    {
      screen_name: 'homecare cart',
      page_type: 'homecare cart',
      appointment_slot: 'MORNING',
      appointment_date: '2026-03-05',
      ...productTypeFields,
    },
  ],
  'the patient continues without a slot for a visit at home': [
    () => slots.analyticsSlotSelectionError(1),
    'slot_selection_error',
    {
      error: 'time and date not selected',
      screen_name: 'homecare cart',
      page_type: 'homecare cart',
      purchase_type: 'Homecare',
    },
  ],
  'the patient opens further slots': [
    () => slots.analyticsViewMoreSlots(),
    'view_more_slots',
    { Screen_name: 'homecare cart', ...productTypeFields, page_type: 'homecare cart' },
  ],
  'the user requests a consultation for a prescription, for care at home': [
    () => rx.analyticsRequestConsulations(true, 'home'),
    'request_consultation',
    { screen_name: 'homecare_home_page', product_type: 'Homecare', page_type: 'homecare_home_page' },
  ],
  'the user requests a consultation for a prescription': [
    () => rx.analyticsRequestConsulations(false, 'home'),
    'request_consultation',
    {
      screen_name: 'rx upload',
      page_type: 'rx page',
      pellio_category: 'epharmacy',
      referrer_page: 'home',
    },
  ],
  'a prescription is ordered for care at home': [
    () => rx.AnalyticEventRxHcCheckout({ isFromUploadHomecare: true, payment: 'Insurance' }),
    'rx_checkout',
    {
      screen_name: 'homecare_home_page',
      page_type: 'homecare_home_page',
      product_type: 'Homecare',
      payment_method: 'Insurance',
    },
  ],
  'a prescription is ordered from the pharmacy': [
    () =>
      rx.AnalyticEventRxHcCheckout({
        txtAreaCity: 'Marina-Dubai-UAE',
        eRxNumber: '',
        payment: 'Self-Pay',
        // A function rather than a number: its result 2 is reported as `rx_document`. Without it,
        // as in the next case, 'none' is reported, as it is for an empty prescription number. The
        // address is split at its first hyphen: 'Marina-Dubai-UAE' gives the area 'Marina' and the
        // city 'Dubai-UAE', while 'Dubai' alone is a city with the area ''.
        countuploadDocuments: () => 2,
      }),
    'rx_checkout',
    {
      delivery_area: 'Marina',
      delivery_city: 'Dubai-UAE',
      rx_payment_method: 'Self-Pay',
      rx_number: 'none',
      rx_document: 2,
    },
  ],
  'a prescription is ordered to a place without an area': [
    () => rx.AnalyticEventRxHcCheckout({ txtAreaCity: 'Dubai', eRxNumber: 'E1' }),
    'rx_checkout',
    { delivery_area: '', delivery_city: 'Dubai', rx_number: 'E1', rx_document: 'none' },
  ],
  'the user adds documents for care at home': [
    () => rx.analyticsToUploadDocuments(),
    'upload_documents',
    { screen_name: 'homecare_home_page', page_type: 'homecare_home_page', product_type: 'Homecare' },
  ],
});

// The order alone isn't enough for this event: `entries` is missing here, so nothing may be sent.
// The refusal of a booking, in contrast, is reported even with an empty list.
it('a booking without services is not reported', () => {
  expect(
    captureEvents(() => booking.analyticsHCBookingEvent({ booking: order, screenName: 'checkout' })),
  ).toEqual([]);
});

// The columns are the given price, the reported price and the discount. The discount is the base
// price minus the sales price, with a missing one counted as 0, so a sales price of 100 without a
// base gives 0 - 100 = -100. `originalPrice` replaces a missing sales price but leaves the
// discount at 0. In the first row, 25 - 19.99 is 5.010000000000002 in floating point, so the
// expected 5.01 needs a rounded result.
it.each([
  [{ salesPrice: 19.99, base: 25 }, 19.99, 5.01],
  [{ originalPrice: 100 }, 100, 0],
  [{ salesPrice: 100 }, 100, -100],
  [{}, '', 0],
])('the price %j is reported as %s, reduced by %s', (price, now, discount) => {
  // `toMatchObject` ignores the item's other fields, but the result must hold exactly one item.
  expect(getGenericHCItemsArray([{ price }])).toMatchObject([{ price: now, discount }]);
});

it('the service type of a list comes from its entries', () => {
  // Turns lists of type names into entries, so that one assertion covers both types, a single type
  // and an empty list.
  const kinds = [['Services', 'Packages'], ['Packages'], []].map(list =>
    listedServiceTypes(list.map(dataType => ({ dataType }))),
  );
  // A single type is reported by its own name. An empty list gives undefined, so a text for that
  // case has to come from elsewhere.
  expect(kinds).toEqual(['Packages and services', 'Packages', undefined]);
});
