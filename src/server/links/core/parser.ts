import { encode, lastMatch, lastSegment, queryPart, withLastSegment, type Pattern } from '../routeString';

export const VELMO_HOME = 'VELMO_HOME';

const redirectToAppointments = (screen: string, type: string) =>
  `APPOINTMENT_LISTING?screen=${screen}&type=${type}`;

/** The route for adding an insurance card. The second parameter of the link is the kind of card. */
const redirectToAddInsurance = (link: string) => `ADD_INSURANCE?${lastSegment(link).split('&')[1] ?? ''}`;

const patterns: Pattern[] = [
  ['/home', VELMO_HOME],
  ['/myProfile', 'MY_PROFILE'],
  ['/lp/', withLastSegment('ZEKO_LANDING_PAGE?lp=', 'DynamicLandingPageContainer', encode)],
  ['insurance', 'MY_INSURANCE'],
  ['insurance?screenName=addInsurance', redirectToAddInsurance],
  ['profile/completeprofile', 'COMPLETE_PROFILE'],
  ['profile/editprofile', 'EDIT_PROFILE'],
  ['profile/addnewfamilymember', 'ADD_FAMILY_MEMBER'],
  ['/pastVideoAppt', redirectToAppointments('Video+Consultation', 'PAST')],
  ['/upcomingHomecareAppt', redirectToAppointments('HOME', 'Upcoming')],
  ['/pastHomecareAppt', redirectToAppointments('HOME', 'PAST')],
  ['profile/myprofile?moremenu=true', 'MORE_MENU'],
  ['/rx/', withLastSegment('FIND_RX?sku=', 'EPHARMACY_HOME_PAGE')],
  ['/home-delivery', 'WEB_VEW_HOME_DELIVERY'],
  ['/pastInpersonAppt', redirectToAppointments('In-Person', 'PAST')],
  ['/reset-password', link => `RESET_PASSWORD?${queryPart(link)}`],
  ['faq/generic', 'HelpCenterView'],
  ['/login', 'LOGIN'],
  ['lists', 'MyDoctor'],
  ['profile/managefamilymembers', 'FAMILY_MEMBER'],
  ['mypackage', 'MyPackages'],
  // The ids of the booking and its patient are in the link's own query.
  ['mypackage?bookingId=', 'MyPackageDetails'],
  ['settings', 'MySettings'],
  ['managepayment', 'MyPayments'],
  ['manageaddress', 'EpharmChangeAddress'],
  ['velmosecure', 'LoyaltyDashboard'],
  ['promotion-leaflet', 'LeafLedWebView'],
  ['/html/lp', 'ZEKO_HTML_LANDING_PAGE'],
  ['skinAi', 'SkinAI'],
  // The id of the exercise is in the link's own query.
  ['/breathingExercise?exerciseId=', 'BreathingExercise'],
  ['/search', 'GLOBAL_SEARCH_VIEW'],
  ['verify?', 'VerifyEmailViaDeeplink'],
];

export const parseVelmoDeepLinks = (link: string) => lastMatch(patterns, link, VELMO_HOME);
