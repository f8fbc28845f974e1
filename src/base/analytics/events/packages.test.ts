/*
 * Tests the package events of three modules: lists, checkout and booked packages. One sample
 * package and a few shared groups of expected fields feed a table of cases, each of which names a
 * call, the event it sends and the fields of that event. The tests after the table cover what a
 * single expected event can't show: a booking that sends nothing, the discount and price rules,
 * and a list of banners that sends several events.
 */
import { shouldDisplayAEDPrice } from '@/features/packages/logic/bookedPackage';
import { checkEvents, captureEvents, type EventCase } from '../../../../testing/events';
import { getPackageListDataForAnalytics } from '../items/packageItems';
import * as mine from './myPackages';
import * as checkout from './packageCheckout';
import * as lists from './packages';

// Fixes the clinic that stands in when a package has no facility of its own, so the expected ID
// 'L0' and name 'Main clinic' don't depend on the real settings. The other settings are kept by
// spreading the actual ones. Jest moves this call above the imports, so the modules under test
// already see the replaced values, and the factory has to load the actual module itself.
jest.mock('@/platform/settings', () => {
  const { settings } = jest.requireActual('@/platform/settings');
  return { settings: { ...settings, packageClinicId: 'L0', packageClinicName: 'Main clinic' } };
});

/**
 * Kept apart from the page, because nearly all events share this category while their screens
 * differ.
 */
const businessLine = { pellio_category: 'doctor consult' };
/**
 * The page of the checkout, as expected when the buyer confirms the booking.
 */
const page = { screen_name: 'package checkout', page_type: 'package page' };

// Only Pellio sells this package. It belongs to a hospital, and has no sample collection at home.
const item = {
  packageId: 7,
  name: 'Heart Check',
  netPrice: 0,
  patientPayableAmount: 120,
  savedAmount: 30,
  packageContentSize: 12,
  isPellioExclusive: true,
  isHomeSampleCollectionAllowed: false,
  hisSystemName: 'Tavrin',
  speciality: 'Cardiology',
  bookingStatus: 'CONFIRMED',
};
/**
 * The fields expected for the sample package where the list events report it. The price is 120,
 * the payable amount, and not the net price of 0. Cases that expect the net price, such as the
 * start of the checkout, therefore write out `price: 0` themselves and don't spread this group.
 */
const fields = {
  package_id: 7,
  package_name: 'Heart Check',
  price: 120,
  currency: 'AED',
  promotion_discount: 30,
  no_of_services: 12,
  package_type: 'home sample collection package',
};
/**
 * Expected when the user presses the card, sees the row or opens the package. The case of adding
 * to the cart leaves it out.
 */
const exclusive = { promotion_name: 'pellio exclusive' };
/**
 * The clinic from the replaced settings. It is expected where the call names no facility or passes
 * an empty ID; a case with a chosen clinic, such as 'f1', lists its own facility fields.
 */
const facility = { facility_id: 'L0', facility_name: 'Main clinic', facility_type: 'hospital' };
const speciality = { speciality: 'Cardiology' };

/**
 * Shared by opening a package and adding it to the cart. The screen is named after the package in
 * lower case, and the referrer 'Home' is expected as 'home'.
 */
const details = {
  screen_name: 'heart check',
  page_type: 'package details page',
  referrer_page: 'home',
  ...businessLine,
  ...fields,
};

/**
 * Builds a case for the answer to a booking. The call passes the raw key 'payathospital', while
 * `payment_type` is the translated name that the event must contain, so each case also checks the
 * translation. The remaining fields of `booking` are expected unchanged, which is why the same
 * object is spread on both sides.
 */
const bookingCase = (booking: object, event: string, payment_type: string): EventCase => [
  () => checkout.analyticsPackageBookEvent({ payment_type: 'payathospital', ...booking }),
  event,
  { payment_type, ...booking },
];

// Each entry maps a description to a call, the name of the expected event and its fields.
// Functions with `argumentNames` are called with plain arguments, such as the key and then the
// amount, while those made by `withPositionalArguments` are called with one object here. In the
// row of packages, the first item keeps its own index 5, and the second, which has none, gets 1.
// The refused booking uses the error type 'api', because a network error would send no event.
checkEvents({
  "the user presses a package's card": [
    () =>
      lists.analyticsSelectPackageEvent({
        packageItem: item,
        screenName: 'list',
        sectionName: null,
        facilityId: '',
      }),
    'select_package',
    {
      screen_name: 'list',
      ...businessLine,
      section_name: null,
      ...fields,
      ...exclusive,
      ...speciality,
      ...facility,
    },
  ],
  'the user chooses a clinic for a package': [
    () =>
      lists.analyticsSelectFacilityForPackage({
        packageItem: item,
        facilityId: 'f1',
        facilityName: 'Marina',
        referrerPage: 'home',
      }),
    'select_facility',
    {
      screen_name: 'package clinics detail',
      page_type: 'package page',
      referrer_page: 'home',
      ...businessLine,
      ...fields,
      ...speciality,
      facility_id: 'f1',
      facility_name: 'Marina',
      facility_type: 'hospital',
    },
  ],
  'the user opens a package': [
    () => lists.analyticsPackageDetailsViewed({ item, referrerPage: 'Home' }),
    'view_package',
    { ...details, ...exclusive, ...speciality, ...facility },
  ],
  'the user adds a package to the cart': [
    () => lists.analyticsAddPackageToCart({ item, referrerPage: 'Home' }),
    'add_package_to_cart',
    { ...details, ...speciality, ...facility },
  ],
  'the user sees a row of packages': [
    () =>
      lists.analyticsPackageCardViewEvent({
        packages: [{ ...item, index: 5 }, item],
        packageTitle: 'For you',
      }),
    'view_item_list',
    {
      page_type: 'homepage',
      ...businessLine,
      section_name: 'For you',
      items: [5, 1].map(index => ({ ...fields, ...exclusive, ...speciality, index, ...facility })),
    },
  ],
  'the user presses a category of packages': [
    () =>
      lists.analyticsPackageCategoryClick({
        screen_name: 'home',
        category: { categoryName: 'Heart', order: 1, id: 3 },
        section_name: 'Categories',
      }),
    'category_click',
    {
      screen_name: 'home',
      ...businessLine,
      category_name: 'Heart',
      category_position: 1,
      category_id: '3',
      section_name: 'Categories',
      referrer_page: 'zeko homepage',
    },
  ],
  'the user filters the packages': [
    () => lists.analyticsPackagesFilterClick({ referrerPage: 'Home', selection: 'enabled' }),
    'filter_click',
    {
      screen_name: 'package listing',
      page_type: 'package page',
      referrer_page: 'home',
      filter_category: 'health packages',
      filter_value: 'pellio exclusive',
      selection: 'enabled',
      ...businessLine,
    },
  ],
  'the user presses the share button of a package': [
    () => lists.analyticsSharePackageDetailsEvent({ packageData: item, screenName: 'heart check' }),
    'share_package_details',
    {
      screen_name: 'heart check',
      referrer_page: 'heart check',
      ...businessLine,
      section_name: null,
      package_name: 'Heart Check',
      price: 0,
      package_type: 'clinic package',
    },
  ],
  'the user has shared a package': [
    () =>
      lists.analyticsSharePackageDetailsEvent({
        packageData: item,
        screenName: 'heart check',
        shareBy: 'mail',
      }),
    'share_product_details',
    {
      product_name: 'Heart Check',
      share_by: 'mail',
      currency: 'AED',
      value: 0,
      service_type: 'package',
      product_type: 'doctor consult',
      page_type: 'Package Details Page',
      screen_name: 'heart check',
    },
  ],
  'the user opens the note on a package': [
    () => lists.analyticsPackageInfoPopUpViewed(item, 'Home'),
    'info_popup_viewed',
    {
      screen_name: 'heart check',
      page_type: 'package details page',
      referrer_page: 'home',
      package_name: 'Heart Check',
      package_type: 'clinic package',
      ...businessLine,
    },
  ],
  'the buyer opens the checkout of a package': [
    () =>
      checkout.analyticsBeginCheckoutPackage({
        packageDetail: item,
        selectedClinicItem: { id: 'f1' },
        paymentType: 'payviacards',
        finalDiscountedAmount: 90,
      }),
    'begin_checkout_package',
    {
      screen_name: 'Package Listing',
      page_type: 'Package Listing Page',
      ...businessLine,
      package_name: 'Heart Check',
      package_type: 'clinic package',
      price: 0,
      promotion_discount: 30,
      no_of_services: 12,
      package_id: 7,
      facility_id: 'f1',
      facility_type: 'Hospital',
      payment_type: 'payviacards',
      payment_amount: 90,
      order_value: 0,
      currency: 'AED',
      ...speciality,
    },
  ],
  'the payment of a package begins': [
    () => checkout.analyticsPackagePaymentInfoInitiatedEvent('payviannewcards', 90),
    'add_payment_info_initiated',
    {
      currency: 'AED',
      screen_name: 'package checkout',
      ...businessLine,
      payment_type: 'pay via new card',
      page_type: 'package page',
      payment_amount: 90,
    },
  ],
  'the payment of a package fails': [
    () =>
      checkout.analyticsPackageAddPaymentInfoEvent({
        hasFailed: true,
        key: 'payviannewcards',
        amount: 90,
        screenName: 'package checkout',
      }),
    'add_payment_info_status',
    {
      currency: 'AED',
      screen_name: 'package checkout',
      ...businessLine,
      payment_type: 'pay via new card',
      payment_status: 'failure',
      payment_amount: 90,
      error: 'Payment could not be processed',
      err_type: 'API error',
    },
  ],
  'the payment of a package was cancelled or has failed': [
    () => checkout.analyticsPackagePaymentFailed('payviannewcards'),
    'payment_cancelled_or_failed',
    { purchase_type: 'Doctor consult', service_type: 'package', payment_type: 'payviannewcards' },
  ],
  'the buyer sends the booking of a package': [
    () =>
      checkout.analyticsConfirmPackageClickEvent({
        referrer: 'Home',
        item,
        facility: { id: 'f1' },
        key: 'payathospital',
        amount: 120,
        promotion: 0,
      }),
    'confirm_package_click',
    {
      ...page,
      referrer_page: 'home',
      package_name: 'Heart Check',
      package_type: 'clinic package',
      price: 120,
      promotion_discount: 30,
      no_of_services: 12,
      package_id: '7',
      facility_id: 'f1',
      facility_name: 'Main clinic',
      facility_type: 'hospital',
      ...businessLine,
      payment_type: 'pay at hospital',
      payment_amount: 120,
      order_value: 0,
      promotion_applied: 0,
      currency: 'AED',
      ...speciality,
    },
  ],
  'a package is booked': bookingCase({ screen_name: 'x' }, 'package_booking', 'pay at hospital'),
  'the booking of a package is refused': bookingCase(
    { error: 'Full', err_type: 'api' },
    'package_booking_error',
    'pay at hospital',
  ),
  'a package is paid': [
    () =>
      checkout.analyticsPurchasePackageEvent({
        transactionId: 'T1',
        netPrice: 90,
        packageId: 7,
        packageName: 'Heart',
      }),
    'purchase',
    {
      items: [
        {
          item_id: 7,
          item_name: 'Heart',
          coupon: '',
          currency: 'AED',
          discount: 0,
          index: 1,
          item_category: '',
          item_category2: '',
          item_category3: '',
          item_category4: '',
          item_list_id5: '',
          item_list_id: '',
          item_list_name: 'Health Package',
          price: 90,
          quantity: 1,
        },
      ],
      currency: 'AED',
      transaction_id: 'T1',
      value: 90,
      coupon: '',
      shipping: 0,
      tax: 0,
      loyalty_points_used: '',
      purchase_type: 'Doctor consult',
      service_type: 'package',
      secure_points_used: 'False',
    },
  ],
  'the user opens a booked package': [
    () =>
      mine.analyticsViewMyPackageDetails(
        { isHomeSampleCollectionAllowed: true, packageDetail: item },
        'Home',
      ),
    'view_my_package_details',
    {
      screen_name: 'my package details',
      page_type: 'package page',
      referrer_page: 'home',
      package_name: 'Heart Check',
      price: 0,
      package_id: 7,
      no_of_services: 12,
      package_status: 'confirmed',
      ...speciality,
      package_type: 'home sample collection package',
      facility_name: 'Main clinic',
      facility_type: 'hospital',
      ...businessLine,
    },
  ],
  'the user cancels a package': [
    () => mine.analyticsCancelPackage(item, 'Too late'),
    'cancel_package',
    {
      screen_name: 'my package details',
      page_type: 'package page',
      package_name: 'Heart Check',
      package_type: 'clinic package',
      price: 0,
      ...businessLine,
      package_status: 'confirmed',
      payment_amount: 0,
      ...speciality,
      reason_of_cancel: 'Too late',
    },
  ],
  'the user books a package again': [
    () => mine.analyticsRebookPackage(item),
    'rebook_package',
    {
      screen_name: 'my package details',
      page_type: 'package page',
      package_name: 'Heart Check',
      package_type: 'clinic package',
      ...businessLine,
      payment_amount: 0,
    },
  ],
  'the user opens a package from the confirmation': [
    () => mine.analyticsCheckPackagesDetailsClick({ price: 90, package_name: 'Heart Check' }),
    'check_package_details_click',
    { package_name: 'Heart Check', price: 90 },
  ],
  'the user wants another address for a package': [
    () => mine.analyticsChangeLocation({ screenName: 'package checkout', referrerPage: 'package details' }),
    'change_location',
    { screen_name: 'package checkout', referrer_page: 'package details', ...businessLine },
  ],
});

// `captureEvents` returns the events sent during the callback, so the empty list proves that the
// function returned before creating one. Both fields are needed in the input: without `error`, the
// same type would be reported as a booking.
it('a booking that fails because of the network is not reported', () => {
  expect(
    captureEvents(() => checkout.analyticsPackageBookEvent({ error: 'x', err_type: 'network' })),
  ).toEqual([]);
});

// The discount is the base price minus the price: 100 minus 80 gives 20. Equal prices give
// undefined and not 0, so a package without a reduction reports no discount, just like one without
// a base price.
it.each([
  [100, 20],
  [80, undefined],
  [undefined, undefined],
])('a partner’s package at 80 instead of %s is reduced by %s', (base_price, discount) =>
  expect(getPackageListDataForAnalytics({ price: 80, base_price }).discount).toBe(discount),
);

// Null and undefined are told apart. A saving of null or 0 means that the price stands alone,
// whereas a saving that is missing altogether gives false, as a real saving of 25 does.
it.each([
  [null, true],
  [0, true],
  [25, false],
  [undefined, false],
])('a package with a saving of %s shows only its price: %s', (savedAmount, isAlone) =>
  expect(shouldDisplayAEDPrice({ savedAmount })).toBe(isAlone),
);

// Covers the fallback names of a banner, the positions and a call without any banners.
it('each banner gets an event of its own', () => {
  // The first banner uses the preferred names and the second the fallback ones, so both sources of
  // the title are checked. Only the second has an image, and only the first an ID.
  const bannerList = [
    { displayName: 'A', id: 1 },
    { bannerName: 'B', bannerImage: 'b.png' },
  ];
  // The name of the event is passed in, since the function has none of its own.
  const events = captureEvents(() =>
    mine.logAnalyticsForPackageBannerImpression('banner_impression', { bannerList }),
  );
  // The captured fields are pairs of a name and a value, so they are turned into objects before
  // the comparison. `toMatchObject` ignores the fixed fields, such as the page, but still requires
  // exactly two events in the order of the list, with positions 1 and 2.
  expect(events.map(([, fields]) => Object.fromEntries(fields))).toMatchObject([
    { banner_title: 'A', banner_id: 1, banner_position: 1 },
    { banner_title: 'B', banner_url: 'b.png', banner_position: 2 },
  ]);
  // Without the second argument, its default of an empty object applies. The list is then
  // undefined, and the call must neither throw nor send an event.
  expect(captureEvents(() => mine.logAnalyticsForPackageBannerImpression('banner_impression'))).toEqual([]);
});
