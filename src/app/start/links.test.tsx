/*
 * Opens every listed link in a running application, once per market, and checks which screen is
 * visible at the end. A first round is made as a guest: a link that leads to the login is followed
 * by a sign-in, has to continue to its screen, and is followed by a sign-out. A second round is
 * made by a signed-in user, and after it come the links that were found in the server's answers
 * along the way. Problems are collected in one list, which has to be empty at the end.
 */
import { act, screen } from '@testing-library/react-native';
import { resetToHome } from '@/base/navigation/home';
import { navigationRef } from '@/base/navigation/ref';
import { DeepLink } from '@/server/links/deepLink';
import { DEEPLINK_FROM } from '@/server/links/origins';
import { logoutProcess } from '@/server/session/logout';
import { signIn, startApplication } from '../../../testing/application';
import { settleWithClock, advanceClock } from '../../../testing/clock';
import { chooseMarket, currentRouteName, startRun } from '../../../testing/startRun';

// The links on the pages are taken from the answers, so the pages needn’t be rendered.
jest.mock('@/features/content/components/CMSContentRenderer', () => ({ CMSContentRenderer: () => null }));
// Documents and web pages draw nothing, since only the name of the screen and its error texts are
// checked.
jest.mock('@/platform/documentViews', () => ({
  PdfView: () => null,
  PageView: () => null,
  showsPdf: true,
}));
jest.mock('@react-native-community/netinfo', () =>
  jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
);

/** Every kind of link from outside, and the screen that it opens. */
const screensByLink = {
  'core/home': 'home',
  'core/myProfile': 'ProfileDetails',
  'core/lp/check-ups': 'DynamicLandingPageContainer',
  'core/insurance': 'MyInsurance',
  'core/insurance?screenName=addInsurance&type=new': 'AddNewInsurance',
  'core/profile/completeprofile': 'CompleteProfile',
  'core/profile/editprofile': 'CompleteProfile',
  'core/profile/addnewfamilymember': 'AddEditFamilyMember',
  'core/profile/managefamilymembers': 'FamilyMemberView',
  'core/profile/myprofile?moremenu=true': 'Account',
  'core/pastVideoAppt': 'Appointments',
  'core/pastInpersonAppt': 'Appointments',
  'core/pastHomecareAppt': 'Appointments',
  'core/upcomingHomecareAppt': 'Appointments',
  'core/rx/14111': 'ProductDetails',
  'core/home-delivery': 'Webview',
  'core/faq/generic': 'HelpCenterView',
  'core/lists': 'MyDoctor',
  'core/mypackage': 'MyPackages',
  'core/mypackage?bookingId={package}': 'MyPackageDetails',
  'core/settings': 'MySettings',
  'core/managepayment': 'MyPayments',
  'core/manageaddress': 'EpharmChangeAddress',
  'core/velmosecure': 'LoyaltyDashboard',
  'core/promotion-leaflet': 'LeafLedWebView',
  'core/skinAi': 'SkinAI',
  'core/breathingExercise?exerciseId=': 'BreathingExercise',
  'core/search?text=heart': 'GlobalSearchView',
  'online-pharmacy/home': 'Pharmacy',
  'online-pharmacy/home?referral=AB12': 'Pharmacy',
  'online-pharmacy/p/21311': 'ProductDetails',
  'online-pharmacy/rx/14111': 'ProductDetails',
  'online-pharmacy/mycart': 'Cart',
  'online-pharmacy/freeconsult?itemids=14411': 'MounjaroLanding',
  'online-pharmacy/myorders': 'MyOrders',
  'online-pharmacy/myorders/{order}?isFlash=false': 'MyOrderDetails',
  'online-pharmacy/c/21': 'EpharmacySearchResult',
  'online-pharmacy/brand/501': 'EpharmacySearchResult',
  'online-pharmacy/searchresult?text=vitamin+c': 'EpharmacySearchResult',
  'online-pharmacy/searchresult?category=21': 'EpharmacySearchResult',
  'online-pharmacy/landing/deals': 'EpharmacyLandingPage',
  'online-pharmacy/lp/heart': 'DynamicLandingPageContainer',
  'online-pharmacy/lp/deals': 'DynamicLandingPageContainer',
  'online-pharmacy/rxupload': 'UploadRx',
  'online-pharmacy/referrals': 'ReferralLanding',
  'online-pharmacy/referrals/my-referrals': 'MyReferral',
  'online-pharmacy/promotion-leaflet': 'LeafLedWebView',
  'doctor-consultation/d/{doctor}': 'DoctorBookAppointment',
  'doctor-consultation/s/cardiology': 'DoctorListing',
  'doctor-consultation/f/{clinic}': 'ClinicDetails',
  'doctor-consultation/f/clinic/{clinic}/list?type=doctors': 'DoctorListing',
  'doctor-consultation/clinic-list': 'ClinicListing',
  'doctor-consultation/clinic-list?facilityType=Hospital': 'ClinicListing',
  'doctor-consultation/speciality-list': 'Specialities',
  'doctor-consultation/appointments/list?screen=All': 'Appointments',
  'doctor-consultation/appointments/detail/{visit}': 'MyAppointmentsDetails',
  'doctor-consultation/quickbooking': 'QuickBooking',
  'doctor-consultation/instantgp/details': 'InformationView',
  'doctor-consultation/lp/teleconsultation': 'DynamicLandingPageContainer',
  'doctor-consultation/packages': 'PackageList',
  'doctor-consultation/packages?category=heart&name=Heart': 'PackageList',
  'doctor-consultation/packages/details/HP1': 'PackageDetails',
  'doctor-consultation/records?screen=lab': 'MyRecords',
  'doctor-consultation/records/{record}': 'ReportsView',
  'doctor-consultation/records?screen=lab&lnk=open': 'ReportsView',
  carevia: 'DynamicLandingPageContainer',
  'carevia/packages': 'PackageListing',
  'carevia/packages/p/general-check-up/503': 'PackageDetail',
  'home-care': 'HCLandingPage',
  'home-care/services': 'Explore',
  'home-care/services/blood': 'ServiceAndPackageList',
  'home-care/services/blood/blood-test-at-home/HC1': 'ServiceDetails',
  'home-care/services/searchresult/blood-test-at-home/HC1': 'ServiceDetails',
  'home-care/my-cart': 'HCCart',
  'home-care/appointments/detail/{care}': 'HomecareAppointmentDetails',
  'home-care/lp/homecare': 'DynamicLandingPageContainer',
  'health-profile/dashboard': '{health}',
  'health-profile/lp': 'HealthProfileLandingPage',
};
/**
 * The values replace the placeholders of the same name in the links and in the expected screens.
 * In the UAE, {order} becomes 700102 and {health} becomes HealthProfileLandingPage; in Saudi
 * Arabia they become 700201 and HealthProfileDashboard. A placeholder without a value here would
 * turn into the word "undefined".
 */
const markets = {
  AE: {
    person: ['501000007', '+971'],
    doctor: '1001',
    clinic: '101',
    visit: '400001',
    record: 'R3001',
    order: '700102',
    care: 'HC700005',
    package: 'PB800005',
    // He has entered no health data yet.
    health: 'HealthProfileLandingPage',
  },
  SA: {
    person: ['551000000', '+966'],
    doctor: '2001',
    clinic: '201',
    visit: '400003',
    record: 'R3004',
    order: '700201',
    care: 'HC700007',
    package: 'PB800006',
    health: 'HealthProfileDashboard',
  },
} as const;

/**
 * A link can reach the right screen and still show nothing useful, so these texts count as a
 * failure too.
 */
const errorText = /We couldn’t load this|Something went wrong|We can’t show|This page couldn’t be shown/;

// One test follows all links of a market in a single run of the application, hence the limit of
// ten minutes.
test.each(['AE', 'SA'] as const)(
  'every link opens its screen, if necessary after a guest has signed in: %s',
  async market => {
    const {
      person: [mobile, code],
      ...ids
    } = markets[market];
    const insertIds = (text: string) => text.replace(/\{(\w+)\}/, (_, name) => ids[name as keyof typeof ids]);
    const expectedScreens = new Map(
      Object.entries(screensByLink).map(entry => entry.map(insertIds) as [string, string]),
    );

    // Every line that the application logs here counts as a fault, except those about text
    // messages and e-mails, which belong to signing in.
    const unansweredRequests: string[] = [];
    await startApplication({ log: line => void (/SMS|E-mail/.test(line) || unansweredRequests.push(line)) });
    chooseMarket(market);
    // All links that users can press are in the answers of the server.
    const originalFetch = globalThis.fetch;
    const linksInAnswers = new Set<string>();
    // The body of an answer can be read only once, so a clone is searched and the original goes on
    // to the app. A match ends at a quote or a backslash, because links may sit in HTML that is
    // itself escaped inside JSON. The set keeps a link once, however often it occurs.
    globalThis.fetch = async (...request) => {
      const answer = await originalFetch(...request);
      const text = await answer.clone().text();
      for (const [, link] of text.matchAll(/onevelmo:\/\/([^"'\\]+)/g)) linksInAnswers.add(link!);
      return answer;
    };
    // The run starts after fetch has been wrapped, so that links in the very first answers are
    // collected as well.
    await startRun();
    // Without this, React would warn about each update that the advancing clock causes outside
    // act.
    Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false });
    await advanceClock(3000);

    const faults: string[] = [];
    /** Opens a link, and returns the name of the screen that is visible then. */
    async function openLink(path: string) {
      // Emptying the array in place keeps the one that the log function writes to. Lines from
      // before this link are dropped, so that they aren't blamed on it.
      unansweredRequests.length = 0;
      const link = `onevelmo://${path}`;
      // The clock has to move while the link is handled, because the handling may itself wait for
      // timers.
      await settleWithClock(
        DeepLink.getInstance().handleDeeplinks(DEEPLINK_FROM.ANY_DEEPLINK_OUTSIDE_APP, { link }),
      );
      await advanceClock(200);
      return currentRouteName();
    }
    // The default is read at the moment of the call, which suits a link that went on after a
    // sign-in. Otherwise the caller passes the name that openLink returned.
    async function checkScreen(path: string, end = currentRouteName()) {
      const expectedScreen = expectedScreens.get(path);
      // A listed link must end at exactly its screen. For a link that was found in an answer no
      // screen is known, so it only has to lead away from home.
      const isRight = expectedScreen ? end === expectedScreen : end !== 'home';
      if (!isRight) faults.push(`${path} ends at ${end}`);
      // The address of the leaflet is in a feature flag that tests don’t have.
      if (end !== 'LeafLedWebView' && screen.queryAllByText(errorText).length)
        faults.push(`${path}: ${end} fails`);
      faults.push(...unansweredRequests.map(address => `${path}: ${address}`));
      // Each link starts from the home page. Otherwise a link that does nothing would seem to end
      // at the screen of the one before.
      await act(resetToHome);
      await advanceClock(50);
    }

    // Links in this set have been checked with a signed-in user in the first round, so the second
    // round skips them.
    const linksWithSignIn = new Set<string>();
    for (const path of expectedScreens.keys()) {
      if ((await openLink(path)) === 'LoginScreen') {
        linksWithSignIn.add(path);
        await signIn(mobile, code);
        await advanceClock(1000);
        await checkScreen(path);
        // Makes the user a guest again, so that the next link that needs an account also meets the
        // login.
        await logoutProcess();
      } else await checkScreen(path);
    }
    await signIn(mobile, code);
    await advanceClock(1000);
    // The notifications are opened only for their answer, whose links join the set.
    await act(() => navigationRef.navigate('Notification'));
    await advanceClock(1000);
    // Each page that is opened adds links to the set.
    for (const path of expectedScreens.keys())
      if (!linksWithSignIn.has(path)) await checkScreen(path, await openLink(path));
    // A loop over a Set also visits entries that are added while it runs, so links on the pages
    // opened here are followed in turn. It ends because each link is in the set only once.
    for (const path of linksInAnswers)
      if (!expectedScreens.has(path)) await checkScreen(path, await openLink(path));
    // Comparing the whole list at the end shows all broken links of a market after one run, not
    // just the first.
    expect(faults).toEqual([]);
  },
  600_000,
);
