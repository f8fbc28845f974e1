import { checkEvents, captureEvents, type EventCase } from '../../../../testing/events';
import { shouldDisplayAEDPrice } from '@/features/packages/logic/bookedPackage';
import { getPackageListDataForAnalytics } from '../items/packageItems';
import * as mine from './myPackages';
import * as checkout from './packageCheckout';
import * as lists from './packages';

jest.mock('@/platform/settings', () => {
  const { settings } = jest.requireActual('@/platform/settings');
  return { settings: { ...settings, packageClinicId: 'L0', packageClinicName: 'Main clinic' } };
});

const line = { pellio_category: 'doctor consult' };
const page = { screen_name: 'package checkout', page_type: 'package page' };

// Sold here alone, at a hospital, and not as a collection at home.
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
const fields = {
  package_id: 7,
  package_name: 'Heart Check',
  price: 120,
  currency: 'AED',
  promotion_discount: 30,
  no_of_services: 12,
  package_type: 'home sample collection package',
};
const exclusive = { promotion_name: 'pellio exclusive' };
const facility = { facility_id: 'L0', facility_name: 'Main clinic', facility_type: 'hospital' };
const speciality = { speciality: 'Cardiology' };

const details = {
  screen_name: 'heart check',
  page_type: 'package details page',
  referrer_page: 'home',
  ...line,
  ...fields,
};

const booked = (booking: object, event: string, payment_type: string): EventCase => [
  () => checkout.analyticsPackageBookEvent({ payment_type: 'payathospital', ...booking }),
  event,
  { payment_type, ...booking },
];

checkEvents({
  "a package's card": [
    () =>
      lists.analyticsSelectPackageEvent({
        packageItem: item,
        screenName: 'list',
        sectionName: null,
        facilityId: '',
      }),
    'select_package',
    { screen_name: 'list', ...line, section_name: null, ...fields, ...exclusive, ...speciality, ...facility },
  ],
  'a clinic for a package': [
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
      ...line,
      ...fields,
      ...speciality,
      facility_id: 'f1',
      facility_name: 'Marina',
      facility_type: 'hospital',
    },
  ],
  "a package's page": [
    () => lists.analyticsPackageDetailsViewed({ item, referrerPage: 'Home' }),
    'view_package',
    { ...details, ...exclusive, ...speciality, ...facility },
  ],
  'a package in the cart': [
    () => lists.analyticsAddPackageToCart({ item, referrerPage: 'Home' }),
    'add_package_to_cart',
    { ...details, ...speciality, ...facility },
  ],
  'a row of packages': [
    () =>
      lists.analyticsPackageCardViewEvent({
        packages: [{ ...item, index: 5 }, item],
        packageTitle: 'For you',
      }),
    'view_item_list',
    {
      page_type: 'homepage',
      ...line,
      section_name: 'For you',
      items: [5, 1].map(index => ({ ...fields, ...exclusive, ...speciality, index, ...facility })),
    },
  ],
  'a category of packages': [
    () =>
      lists.analyticsPackageCategoryClick({
        screen_name: 'home',
        category: { categoryName: 'Heart', order: 1, id: 3 },
        section_name: 'Categories',
      }),
    'category_click',
    {
      screen_name: 'home',
      ...line,
      category_name: 'Heart',
      category_position: 1,
      category_id: '3',
      section_name: 'Categories',
      referrer_page: 'zeko homepage',
    },
  ],
  'the filter of packages': [
    () => lists.analyticsPackagesFilterClick({ referrerPage: 'Home', selection: 'enabled' }),
    'filter_click',
    {
      screen_name: 'package listing',
      page_type: 'package page',
      referrer_page: 'home',
      filter_category: 'health packages',
      filter_value: 'pellio exclusive',
      selection: 'enabled',
      ...line,
    },
  ],
  'a package about to be shared': [
    () => lists.analyticsSharePackageDetailsEvent({ packageData: item, screenName: 'heart check' }),
    'share_package_details',
    {
      screen_name: 'heart check',
      referrer_page: 'heart check',
      ...line,
      section_name: null,
      package_name: 'Heart Check',
      price: 0,
      package_type: 'clinic package',
    },
  ],
  'a package shared': [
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
  'the note on a package': [
    () => lists.analyticsPackageInfoPopUpViewed(item, 'Home'),
    'info_popup_viewed',
    {
      screen_name: 'heart check',
      page_type: 'package details page',
      referrer_page: 'home',
      package_name: 'Heart Check',
      package_type: 'clinic package',
      ...line,
    },
  ],
  'the checkout of a package': [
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
      ...line,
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
      ...line,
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
      ...line,
      payment_type: 'pay via new card',
      payment_status: 'failure',
      payment_amount: 90,
      error: 'Payment could not be processed',
      err_type: 'API error',
    },
  ],
  'the payment of a package is over': [
    () => checkout.analyticsPackagePaymentFailed('payviannewcards'),
    'payment_cancelled_or_failed',
    { purchase_type: 'Doctor consult', service_type: 'package', payment_type: 'payviannewcards' },
  ],
  'a package confirmed': [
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
      ...line,
      payment_type: 'pay at hospital',
      payment_amount: 120,
      order_value: 0,
      promotion_applied: 0,
      currency: 'AED',
      ...speciality,
    },
  ],
  'a package booked': booked({ screen_name: 'x' }, 'package_booking', 'pay at hospital'),
  'a package refused': booked({ error: 'Full', err_type: 'api' }, 'package_booking_error', 'pay at hospital'),
  'a package bought': [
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
  'one of my packages': [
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
      ...line,
    },
  ],
  'a package called off': [
    () => mine.analyticsCancelPackage(item, 'Too late'),
    'cancel_package',
    {
      screen_name: 'my package details',
      page_type: 'package page',
      package_name: 'Heart Check',
      package_type: 'clinic package',
      price: 0,
      ...line,
      package_status: 'confirmed',
      payment_amount: 0,
      ...speciality,
      reason_of_cancel: 'Too late',
    },
  ],
  'a package again': [
    () => mine.analyticsRebookPackage(item),
    'rebook_package',
    {
      screen_name: 'my package details',
      page_type: 'package page',
      package_name: 'Heart Check',
      package_type: 'clinic package',
      ...line,
      payment_amount: 0,
    },
  ],
  'from the confirmation to the package': [
    () => mine.analyticsCheckPackagesDetailsClick({ price: 90, package_name: 'Heart Check' }),
    'check_package_details_click',
    { package_name: 'Heart Check', price: 90 },
  ],
  'another address for a package': [
    () => mine.analyticsChangeLocation({ screenName: 'package checkout', referrerPage: 'package details' }),
    'change_location',
    { screen_name: 'package checkout', referrer_page: 'package details', ...line },
  ],
});

it('reports no booking that failed for want of a network', () => {
  expect(captureEvents(() => checkout.analyticsPackageBookEvent({ error: 'x', err_type: 'network' }))).toEqual([]);
});

it.each([
  [100, 20],
  [80, undefined],
  [undefined, undefined],
])('a partner’s package at 80 instead of %s is reduced by %s', (base_price, discount) =>
  expect(getPackageListDataForAnalytics({ price: 80, base_price }).discount).toBe(discount),
);

it.each([
  [null, true],
  [0, true],
  [25, false],
  [undefined, false],
])('a package that saves %s shows its price alone: %s', (savedAmount, isAlone) =>
  expect(shouldDisplayAEDPrice({ savedAmount })).toBe(isAlone),
);

it('reports each banner by itself', () => {
  const bannerList = [
    { displayName: 'A', id: 1 },
    { bannerName: 'B', bannerImage: 'b.png' },
  ];
  const seen = captureEvents(() =>
    mine.logAnalyticsForPackageBannerImpression('banner_impression', { bannerList }),
  );
  expect(seen.map(([, given]) => Object.fromEntries(given))).toMatchObject([
    { banner_title: 'A', banner_id: 1, banner_position: 1 },
    { banner_title: 'B', banner_url: 'b.png', banner_position: 2 },
  ]);
  expect(captureEvents(() => mine.logAnalyticsForPackageBannerImpression('banner_impression'))).toEqual([]);
});
