import { App_Common_Configs, AppDefaultConfigFlags } from '@/base/helpers/flagsAppCommon';
import { parseATDeepLinks } from './consultation/parser';
import { parseVelmoDeepLinks } from './core/parser';
import { parseDynamicDeepLinks, findRedirection } from './families';
import { parseEpharmacyDeepLinks } from './pharmacy/parser';

const enable = (...enabledModules: string[]) => {
  App_Common_Configs.APP_CONFIG_FLAGS = {
    ...AppDefaultConfigFlags.AE!,
    app_common: { enabledModules, isGuestLabEnabled: true },
  };
};
beforeEach(() => enable('ZEKO', 'AE', 'AT', 'Carevia'));

test.each([
  ['p/', 'EPHARMACY_HOME_PAGE'],
  ['p/777?a=1', 'EPHARMACY_PRODUCT_DETAILS?sku=777?a=1'],
  [
    'p/777?notify_src=back%20in%20stock&a=1',
    'EPHARMACY_PRODUCT_DETAILS?sku=777&initiation_source=back in stock',
  ],
  ['freeconsult?itemids=1,2&referrerPage=home', 'MounjaroLanding?itemIds=1,2&referrerPage=home'],
  ['freeconsult?referrerPage=home', 'MounjaroLanding'],
  ['myorders/41?isFlash=true', 'EPHARMACY_MY_ORDER_DETAILS?order_id=41&isFlash=true'],
  ['myorders/41', 'EPHARMACY_MY_ORDER_DETAILS?order_id=41'],
  ['myorders?page=2', 'MY_ORDERS'],
  ['c/12?q=brand:x', 'EPHARMACY_CATEGORY_LISTING?categoryId=12&q=brand:x'],
  ['c/12?utm=x', 'EPHARMACY_CATEGORY_LISTING?categoryId=12?utm=x'],
  ['landing/eid offers', 'EPHARMACY_LANDING_PAGE?landingPageName=eid%20offers'],
  ['lp/summer?utm=x', 'EPHARMACY_DYNAMIC_LANDING_PAGE?lp=summer'],
  ['lp/', 'EPHARMACY_DYNAMIC_LANDING_PAGE'],
  ['lp/deals', 'OFFERS'],
  ['searchresult?text=vitamin+c', 'EPHARMACY_SEARCH_RESULT?search=vitamin%20c'],
  ['searchresult?text=', 'EPHARMACY_HOME_PAGE'],
  ['searchresult?category=3&brand=4', 'EPHARMACY_CATEGORY_LISTING?categoryId=3&brandId=4'],
  ['searchresult?recommendationType=x&id=9', 'EPHARMACY_CATEGORY_LISTING?recommendationType=x&id=9'],
  ['home?referral=AB12&x=1', 'EPHARMACY_HOME_PAGE?referrerCode=AB12'],
  ['referrals', 'ReferralLanding'],
  ['referrals/my-referrals', 'MyReferral'],
  ['anything', 'EPHARMACY_HOME_PAGE'],
])('a pharmacy link %s has the route %s', (link, route) =>
  expect(parseEpharmacyDeepLinks(`online-pharmacy/${link}`)).toBe(route),
);

test.each([
  ['core/home', 'VELMO_HOME'],
  ['core/home-delivery', 'WEB_VEW_HOME_DELIVERY'],
  ['core/myProfile', 'MY_PROFILE'],
  ['core/lp/summer?a=1', 'ZEKO_LANDING_PAGE?lp=summer%3Fa%3D1'],
  ['core/lp/insurance', 'ZEKO_LANDING_PAGE?lp=insurance'],
  ['core/insurance', 'MY_INSURANCE'],
  ['core/insurance?screenName=addInsurance&type=new&x=1', 'ADD_INSURANCE?type=new'],
  ['core/reset-password?tokenId=t&email_id=a%40b.example', 'RESET_PASSWORD?tokenId=t&email_id=a%40b.example'],
  ['core/breathingExercise?exerciseId=3', 'BreathingExercise'],
  ['core/pastInpersonAppt', 'APPOINTMENT_LISTING?screen=In-Person&type=PAST'],
  ['verify?code=1', 'VerifyEmailViaDeeplink'],
  ['anything', 'VELMO_HOME'],
])('a core link %s has the route %s', (link, route) => expect(parseVelmoDeepLinks(link)).toBe(route));

test.each([
  ['d/dr-sara/77', 'AT_DOCTOR_DETAIL?doctor_name=77'],
  [
    's/general-practice?facilitytype=clinic',
    'AT_DOCTOR_LISTING?speciality=General%20Practice&facilitytype=clinic',
  ],
  ['f/marina-clinic/ABC12', 'FACILITY_DETAIL?facilityId=Abc12'],
  ['f/marina-clinic/9/list?type=doctors', 'DOCTOR_FACILITY_LISTING?facilityName=marina clinic&facilityId=9'],
  ['clinic-list', 'FACILITY_LIST'],
  ['clinic-list?facilityType=hospital', 'FACILITY_LIST_TYPE?facilityType=hospital'],
  ['packages', 'ALL_PACKAGELIST'],
  ['packages/details/ABC12', 'ALL_PACKAGEDETAILS?packageId=Abc12'],
  ['packages?category=heart&name=Heart', 'CATEGORY_PACKAGE_LIST?category=heart&name=Heart'],
  [
    'appointments/list?screen=Video+Consultation',
    'APPOINTMENT_LISTING?screen=Video+Consultation&type=Upcoming',
  ],
  ['appointments/list?screen=Elsewhere', 'HOME_VIEW'],
  ['appointments/detail/', 'HOME_VIEW'],
  ['appointments/AB12/waitingroom?isFromMobileApp=true', 'APPOINTMENT_DETAIL?appointmentId=AB12'],
  ['waitingroom?itemids=1&cartId=2', 'HOME_VIEW'],
  ['records?screen=lab&x=1', 'MyRecords?screen=lab&x=1'],
  ['records?screen=lab&lnk=K1', 'RECORD_DETAIL?key=K1'],
  ['records/E1', 'RECORD_DETAIL?encounterId=E1'],
  ['anything', 'HOME_VIEW'],
])('a consultation link %s has the route %s', (link, route) =>
  expect(parseATDeepLinks(`doctor-consultation/${link}`)).toBe(route),
);

test.each([
  [['ZEKO', 'AE'], 'online-pharmacy/myorders', 'MY_ORDERS'],
  [['ZEKO'], 'online-pharmacy/home-delivery', 'WEB_VEW_HOME_DELIVERY'],
  [[], 'online-pharmacy/myorders', 'VELMO_HOME'],
  [['ZEKO', 'AE', 'AT'], 'online-pharmacy/doctor-consultation/packages', 'ALL_PACKAGELIST'],
  [['ZEKO', 'AT'], 'wellness_roadmap', 'CDM_WELLNESS_ROADMAP_DASHBOARD'],
  [['ZEKO', 'AT'], 'https://pellio.example/doctor-consultation/settings', 'MySettings'],
  [['ZEKO', 'Carevia'], 'en/carevia/packages/p/slim/9', 'CAREVIA_PACKAGE_DETAIL?id=9'],
  [['ZEKO', 'Carevia'], 'carevia/packages?id=heart', 'CAREVIA_PACKAGE_LIST?id=heart'],
  [['ZEKO', 'Carevia'], 'core/settings?utm=carevia', 'MySettings'],
  [['AE', 'Carevia'], 'online-pharmacy/p/21311?utm_campaign=carevia', 'EPHARMACY_PRODUCT_DETAILS?sku=21311'],
  [['AE'], 'online-pharmacy/p/21311/', 'EPHARMACY_PRODUCT_DETAILS?sku=21311'],
  [['AE'], 'online-pharmacy/landing/deals?utm_source=mail', 'EPHARMACY_LANDING_PAGE?landingPageName=deals'],
  [
    ['AE'],
    'online-pharmacy/c/12/?utm_source=mail&q=brand:x&UTM_medium=y',
    'EPHARMACY_CATEGORY_LISTING?categoryId=12&q=brand:x',
  ],
])('with the enabled families %j, the link %s has the route %s', (modules, link, route) => {
  enable(...modules);
  expect(parseDynamicDeepLinks(link)).toBe(route);
});

test.each([
  ['services', 'HOMECARE_SERVICES_PAGE'],
  ['services/blood-tests', 'HOMECARE_PRODUCT_CATEGORY_PAGE?category=Blood%20tests'],
  [
    'services/nursing?x=1',
    'HOMECARE_SERVICE_SEARCH_PRODUCT_PAGE?title=Nursing&type=Packages&fromGlobalSearch=true',
  ],
  ['services/nursing/wound-care/77', 'HOMECARE_SERVICE_PRODUCT_DETAIL_PAGE?title=Wound%20care&HISId=77'],
  // The link that the page of a service shares.
  [
    'services/searchresult/wound-care/77?utm=x',
    'HOMECARE_SERVICE_PRODUCT_DETAIL_PAGE?title=Wound%20care&HISId=77',
  ],
  ['services/searchresult?query=physio', 'HOMECARE_SERVICES_PAGE'],
  [
    'searchresult?query=phy%20sio',
    'HOMECARE_SERVICE_SEARCH_PRODUCT_PAGE?query=phy%20sio&fromGlobalSearch=true',
  ],
  ['searchresult/wound-care/77', 'HOMECARE_SERVICE_PRODUCT_DETAIL_PAGE?title=Wound%20care&HISId=77'],
  ['searchresult/a/b/c', 'HOMECARE_SERVICES_PAGE'],
  ['my-cart', 'HOMECARE_SERVICE_CART_PRODUCT_PAGE'],
  ['feedback', 'HOMECARE_FEEDBACK_PAGE'],
  ['appointments/detail/HC700001', 'HOMECARE_APPOINTMENT?id=HC700001'],
  ['services/lp/summer', 'HOME_DYNAMIC_LANDING_PAGE?lp=summer'],
  ['', 'HOMECARE_HOME_PAGE'],
])('a home care link %s has the route %s', (link, route) => {
  expect(parseDynamicDeepLinks(`en/home-care/${link}`)).toBe(route);
  expect(findRedirection(route.split('?')[0]!)).toBeDefined();
});

/** All kinds of links that end with a name or a number. */
const linksWithTarget =
  `online-pharmacy/p/21311 online-pharmacy/c/12 online-pharmacy/brand/502 online-pharmacy/landing/deals
  online-pharmacy/landing/referrals online-pharmacy/lp/deals online-pharmacy/lp/deals-of-june online-pharmacy/lp/
  online-pharmacy/myorders/700102 online-pharmacy/searchresult?text=zinc online-pharmacy/home?referral=AB12
  core/lp/insurance core/lp/checklists core/lp/home-care core/insurance core/mypackage?bookingId=7
  home-care/services/blood-tests home-care/services/nursing/wound-care/77 home-care/searchresult/wound-care/77
  home-care/searchresult?query=physio home-care/lp/summer home-care/appointments/detail/HC700001
  doctor-consultation/d/dr-sara/77 doctor-consultation/s/cardiology doctor-consultation/records?screen=lab
  doctor-consultation/packages/details/HP1 doctor-consultation/lp/heart carevia/packages/p/slim/9`.split(
    /\s+/,
  );

test.each(linksWithTarget)('%s has the same route with the parameters of an advert', link => {
  const separator = link.includes('?') ? '&' : '?';
  for (const trackingParams of ['fbclid=F1', 'gclid=G1', 'srsltid=S1&utm_source=mail'])
    expect(parseDynamicDeepLinks(link + separator + trackingParams)).toBe(parseDynamicDeepLinks(link));
});

test.each([
  ['home-care/services/', 'blood tests'],
  ['home-care/services/', 'فحوصات الدم'],
  ['home-care/lp/', 'عروض العيد'],
  ['online-pharmacy/landing/', 'eid offers'],
  ['online-pharmacy/lp/', 'eid offers'],
  ['core/lp/', 'عروض العيد'],
  ['doctor-consultation/s/', 'طب الأسرة'],
  ['doctor-consultation/lp/', 'eid offers'],
])('%s%s has the same route if a phone has encoded it', (path, name) => {
  expect(parseDynamicDeepLinks(path + encodeURIComponent(name))).toBe(parseDynamicDeepLinks(path + name));
});

test('a link with a name that every object has, such as "constructor", has no route', () =>
  expect(findRedirection('constructor')).toBeUndefined());
