/*
 * Checks the texts for pages that aren't in this repository, whose keys no search of the source
 * can find. They are listed by section above the tests, with the values that some of them need.
 * The tests look each one up in both languages, join some of them as those pages do, and check
 * that the bundles are loaded for a page that the app doesn't know.
 */
import { renderHook, waitFor } from '@testing-library/react-native';
import { getClinicsText } from '@/base/constants/doctors';
import { markets } from '@/base/constants/markets';
import { getLocalizedText, showTexts, useText, type TextKey } from '@/base/texts/text';
import { setTestLanguage } from '../../../../testing/setTestLanguage';
import { startOutsideTexts } from '../languages';
import { featureTexts, getTextBundles } from './features';

/** The keys that only pages outside this repository use, or that they use with other values. */
const keysBySection: Record<string, string> = {
  AddInsurance: 'InsuranceIDPlaceholder',
  AnalyticsPageType: 'productListingPage searchResultPage',
  BiometricModal: 'faceDesc faceTitle',
  BookAppointment: 'calendarHeader Default',
  BookingConfirmation:
    'AED cancelled feesUnderProcess inPerson kidsNotAllow moreInsurance singleInsurance teleConsult',
  BundleDeal: 'itemSubTitleAr pack packItemsOFF',
  Button: 'Clear',
  CancellationRequest: 'CancellationPolicy ItemSelected',
  CDM: 'body_text cdmInfo cta servicesOffered',
  Checkout: 'ExpectedDelivery free PayAt txtOnlinePAyment txtPayLater',
  CompleteProfile: 'AddYourFamilyMember',
  currency: 'paymentCard paymentCards',
  DeleteAccount: 'note',
  DoctorCard: 'at speaks today tomorrow',
  DoctorDetails: 'away in_Person locationDistanceText more toCheckDetails',
  DoctorFilter: 'result show txtSortBy',
  DoctorListing: 'kms txtAt txtAvailable txtDoctor txtDoctors txtOn',
  DocumentUpload: 'only txtDocumentsNumber uploaded uploadSuccessMsg uploadSuccessPluralMsg',
  EpharmacyAddress: 'CountryUAE',
  EPharmacyCheckout:
    'applyCouponCode applyedCouponCodeBtn availableCoupons deliveryInstruction free home items more noOffer otherCoupons recent wishListItems',
  EpharmacyComponents: 'deliverMsg',
  EpharmacyFilter: 'clearFilter fetch Filter more noResultsFound result results show showLess',
  EpharmacyHome: 'AED loginRegDesc loginRegisteBtnTitle loginRegister modalTitle',
  EpharmacySearch: 'Epharmacy',
  FamilyMembers: 'Cancel change removeFamilyMemberDescription',
  GaTeleconsultation: 'failureVideoMessage guest instantGPBooking loggedIn',
  HCLLandingPage: 'homeCare homecareCart',
  HealthProfile: 'bodyMeasureMessage entriesText errorMsgHbA1c headerHW syncedAt',
  Homecare: 'completeProfileDesc patientDetails',
  HomecareCart: 'addMember address beforeChangeDesc cartType item items',
  HomecareCheckout: 'confirmedMsg confirmedMsgs failedPayment paymentOptions points tncPay willBeEarned',
  HomecareSearch: 'showingResultsFor',
  homeScreen: 'Dotors Viewall',
  InstantGP: 'completeProfileMessage',
  LoginFlow: 'loginHelpNumber',
  LoyaltySecure: 'successLinking',
  Menu: 'txtLicenseNumber',
  MounjaroAppointmentSummary: 'appointmentStatus yourConsultationWith',
  MultiDateCart: 'item items',
  MyAppointments: 'btnExploreATPackages btnExploreHomeCarePackages',
  MyCart:
    'confirmationBoxHeading confirmationBoxSubHeading freeCap points remove TopSellingProducts updatedCart willBeEarned',
  MyInsurance: 'insurances insuranceVerification linked',
  MyOrderDetails: 'allPricesInclude invoicePermission items Items Refund',
  MyShoppingList: 'MyCartHeader points viewAll',
  Notification: 'ago Notification',
  OrderConfirmation: 'appointmentsCount headerRightBtn noSlotMessage',
  orderStatusLabel: 'deliver outDeliver processing',
  PackageDetails:
    'AED extra offerText onOnlinePayment optForOnline percentDiscount savesAED service serviceCount services servicesCount',
  PackageListing: 'day hours minutes',
  packageOrderConfirmation: 'contactCallCenter',
  PatientDetails: 'address patient',
  Prescription_eRx: 'change insuranceAdd',
  ProductDetail: 'free leftExclaim off offerTxt Only percentage Pts searchPlaceholder stockLeft',
  quickBooking: 'InsuranceProvider InsuranceProviderTitle',
  Reschedule: 'locationDistanceText',
  rxpreorder: 'after30mins',
  SelectInsuranceProvider: 'insuranceLinked',
  ServiceAndPackage:
    'AED anotation1 available hour hours minute minutes packagesAvailable servicesAndPackages servicesAvailable',
  servicePageCheckout:
    'orderFailed.description orderFailed.noteMsg orderFailed.title orderFailed.tryAgain patientDetails.guestTitle patientDetails.patientTitle paymentSummary.discount paymentSummary.title paymentSummary.toBePaid',
  Services: 'download fileName',
  WaitingRoom: 'Documents',
};

/** The values that these pages pass. */
const values: Record<string, object> = {
  'BundleDeal.itemSubTitleAr': { amountSaved: '5' },
  'BundleDeal.pack': { quantity: 3 },
  'BundleDeal.packItemsOFF': { quantity: 3, discountPercentage: 15 },
  'CancellationRequest.ItemSelected': { count: 1 },
  'EPharmacyCheckout.availableCoupons': { length: 2 },
  'EpharmacyComponents.deliverMsg': { msg: 'Monday' },
  'EpharmacyFilter.more': { count: 3 },
  'HealthProfile.bodyMeasureMessage': { message: 'Weight' },
  'HealthProfile.entriesText': { message: 4 },
  'HomecareCart.item': { count: 1 },
  'HomecareCart.items': { count: 3 },
  'OrderConfirmation.appointmentsCount': { count: 2 },
  'PackageDetails.serviceCount': { number: 1 },
  'PackageDetails.servicesCount': { number: 5 },
  'ProductDetail.stockLeft': { stock: 2 },
};

/**
 * The casts turn off the check of keys and values, as the keys are plain strings here. A value
 * with a wrong name therefore shows only in the text, as a placeholder that is left over. Keys
 * without an entry in `values` are read without any.
 */
const getText = (key: string) => getLocalizedText(key as TextKey, values[key] as never);
/**
 * A name may have dots itself: "orderFailed.title" in the section `servicePageCheckout` becomes
 * "servicePageCheckout.orderFailed.title".
 */
const keys = Object.entries(keysBySection).flatMap(([section, names]) =>
  names.split(' ').map(name => `${section}.${name}`),
);

test.each(['en', 'ar'] as const)(
  'pages outside this repository get a text for every key that they use (%s)',
  async language => {
    // This changes the shared table of markets, and the number stays there for the later tests of
    // this file.
    Object.assign(markets.AE, { callCentre: '+971 4 000 0000' });
    startOutsideTexts();
    await setTestLanguage(language);
    // Three results count as missing: an empty text, one in which "{{" is left, and one that is
    // nothing but a key, such as "CDM.cta". A sentence that ends in a full stop isn't taken for a
    // key, as the pattern has to fit the whole text and needs letters after each dot.
    const isTranslated = (text: string) => !!text && !/{{|^\w+(\.\w+)+$/.test(text);
    // The list holds the keys that failed, so the message of a failure names them.
    expect(keys.filter(key => !isTranslated(getText(key)))).toEqual([]);
  },
);

test('the texts that these pages join make a sentence', async () => {
  // A function, so that the texts are read anew after each change of language. The parts are
  // joined with the same spaces and in the same order as on the pages, and a text can't be
  // reworded without regard to its neighbours. Non-breaking spaces become plain ones, so the
  // sentences below can be typed as usual.
  const getSentences = () =>
    [
      `1${getText('ServiceAndPackage.hour')}30${getText('ServiceAndPackage.minutes')}`,
      `2 ${getText('DoctorDetails.more')} ${getClinicsText(2)}`,
      getText('MyInsurance.insurances').replace('<x>', '3') + ` ${getText('MyInsurance.linked')}`,
      `${getText('BundleDeal.pack')} ${getLocalizedText('BundleDeal.off', { discountPercentage: 15 })}`,
    ].map(text => text.replaceAll('\u00a0', ' '));
  await setTestLanguage('en');
  // There is no space between the numbers and the units in the template, so the texts bring their
  // own: "1" + " h " + "30" + " min". A text that loses its outer spaces would give "1h30min".
  expect(getSentences()).toEqual([
    '1 h 30 min',
    '2 more clinics',
    'Insurance cards: 3 linked',
    'Pack of 3 15% off',
  ]);
  // The order of the parts is fixed by the pages, so the Arabic words have to fit the same order
  // as the English ones.
  await setTestLanguage('ar');
  expect(getSentences()).toEqual([
    '1 س 30 د',
    '2 أخرى من العيادات',
    'بطاقات التأمين: 3 مرتبطة بحسابك',
    'عبوة من 3 خصم 15%',
  ]);
});

test('a text that isn’t loaded is loaded with all others, and outside pages load all texts from the start', async () => {
  // A name without an entry in `bundlesByReader` gets all bundles, not an empty list. An empty
  // list would leave such a page without its texts, and nothing would report it.
  expect(getTextBundles('PageOfSomebodyElse')).toEqual(Object.values(featureTexts));

  // Begins with an empty English table, so that the text below can't be there from an earlier
  // test.
  showTexts('en', {});
  startOutsideTexts();
  // The hook is tested here, not `getLocalizedText`, because the text arrives after the first
  // render. The component has to render again by itself once the bundles are there, and `waitFor`
  // looks until it has.
  const { result } = await renderHook(() => useText()('CDM.learnMore'));
  await waitFor(() => expect(result.current).toBe('Learn more'));
});
