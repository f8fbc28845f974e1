/*
 * Checks what pages do when the server answers a request successfully but leaves out what they
 * need. Each test starts the application, draws the screens, signs a user in and only then
 * replaces the global fetch, so the sign-in itself gets undamaged answers. The first group answers
 * one address with an empty object, expects the error text, puts the real fetch back and retries.
 * The second group lets the real answer through after removing some of its fields, and expects the
 * page to show the rest.
 */
import { act, screen } from '@testing-library/react-native';
import { navigationRef } from '@/base/navigation/ref';
import { accountPage } from '@/features/account/overview/routes';
import { recordsPage } from '@/features/health/records/routes';
import { careScreens } from '@/features/homecare/routes';
import { loyaltyScreens, pointsPage } from '@/features/loyalty/routes';
import { packageScreens } from '@/features/packages/routes';
import { productScreens } from '@/features/pharmacy/routes';
import { signIn, startApplication } from '../../../testing/application';
import { renderScreens } from '../../../testing/renderScreens';
import { press } from '../../../testing/userActions';
import { doctorScreens } from './doctorScreens';

/**
 * Looks for one or more matches, because a text such as "Prescription" may stand on a page several
 * times. It waits up to five seconds for the page to load.
 */
const findText = (text: string | RegExp) => screen.findAllByText(text, {}, { timeout: 5000 });
const Home = () => null;
const screens = [
  recordsPage,
  ...doctorScreens,
  ...productScreens,
  { name: 'TabBar', component: Home } as const,
  accountPage,
  pointsPage,
  ...careScreens,
  ...loyaltyScreens,
  ...packageScreens,
];

test.each<[string, object | undefined, string, string | RegExp]>([
  ['Explore', undefined, 'v1/categories', 'Nursing'],
  ['PackageDetails', { packageId: 'HP1' }, 'packages/details', 'Heart check'],
  ['MyPackageDetails', { bookingId: 'PB800001' }, 'booked/PB800001', 'Booking number'],
  ['LoyaltyDashboard', undefined, 'v1/coupons', '420 points'],
  ['SecureQuestionner', undefined, 'secure/questions', 'Earn extra points'],
  ['Account', undefined, 'NATIVE_ACCOUNT_PAGE', 'Settings and help'],
])(
  '%s shows an error for an empty answer, and a retry shows the data',
  async (route, params, address, content) => {
    await startApplication();
    await renderScreens(screens);
    await signIn('501000000');
    const originalFetch = globalThis.fetch;
    // The empty object comes with status 200, so the page has to notice the missing data itself;
    // no request fails.
    globalThis.fetch = async (url, init) =>
      String(url).includes(address) ? Response.json({}) : originalFetch(url, init);
    await act(() => navigationRef.navigate(route as 'TabBar', params as never));
    await findText('We couldn’t load this');
    globalThis.fetch = originalFetch;
    await press('Try again');
    await findText(content);
    expect(screen.queryByText('We couldn’t load this')).toBeNull();
  },
);

// The last function of a case edits the raw JSON text. For example, "languages":["en","ar"]
// becomes "languages":null. The review case uses replace without the g flag, so only the first
// review is damaged.
test.each<[string, string, object | undefined, string, (text: string) => string, string | RegExp]>([
  [
    'null counts as missing',
    'DoctorListing',
    { symptom: 'cardiology' },
    'api/speciality',
    text => text.replaceAll(/"(languages|consultation|facilityDetails)":\[.*?\]/g, '"$1":null'),
    /^Dr\. /,
  ],
  [
    'a medical record is shown without its missing fields',
    'MyRecords',
    undefined,
    'records/',
    text => text.replaceAll(/"doctorDetails":\{.*?\}/g, '"doctorDetails":null'),
    'Prescription',
  ],
  [
    'an entry that can’t be shown is omitted',
    'ProductDetails',
    { item: { sku: '21311' } },
    'reviews/products',
    text => text.replace(/"ratingReview":\{.*?\}/, '"ratingReview":null'),
    /^Reviewed on/,
  ],
  [
    'a price without a currency uses the market’s currency',
    'ProductDetails',
    { item: { sku: '11111' } },
    'products/11111',
    text => text.replaceAll(/"currency":"\w+"/g, '"currency":null'),
    /^AED \d/,
  ],
])('an answer with gaps, %s: %s', async (_, route, params, address, damage, content) => {
  await startApplication();
  await renderScreens(screens);
  await signIn('501000000');
  const originalFetch = globalThis.fetch;
  globalThis.fetch = async (url, init) => {
    const answer = await originalFetch(url, init);
    // Passing the old answer as the second argument keeps its status and headers, so only the body
    // differs.
    return String(url).includes(address) ? new Response(damage(await answer.text()), answer) : answer;
  };
  await act(() => navigationRef.navigate(route as 'TabBar', params as never));
  expect((await findText(content))[0]).toBeOnTheScreen();
});
