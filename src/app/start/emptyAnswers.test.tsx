import { act, screen } from '@testing-library/react-native';
import { signIn, startApplication } from '../../../testing/application';
import { press } from '../../../testing/userActions';
import { renderScreens } from '../../../testing/renderScreens';
import { navigationRef } from '@/base/navigation/ref';
import { accountPage } from '@/features/account/overview/routes';
import { careScreens } from '@/features/homecare/routes';
import { loyaltyScreens, pointsPage } from '@/features/loyalty/routes';
import { recordsPage } from '@/features/health/records/routes';
import { packageScreens } from '@/features/packages/routes';
import { productScreens } from '@/features/pharmacy/routes';
import { doctorScreens } from './doctorScreens';

const says = (text: string | RegExp) => screen.findAllByText(text, {}, { timeout: 5000 });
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
])('%s says that there was no answer, and another try brings it', async (route, params, address, content) => {
  await startApplication();
  await renderScreens(screens);
  await signIn('501000000');
  const send = globalThis.fetch;
  globalThis.fetch = async (to, init) => (String(to).includes(address) ? Response.json({}) : send(to, init));
  await act(() => navigationRef.navigate(route as 'TabBar', params as never));
  await says('We couldn’t load this');
  globalThis.fetch = send;
  await press('Try again');
  await says(content);
  expect(screen.queryByText('We couldn’t load this')).toBeNull();
});

test.each<[string, string, object | undefined, string, (text: string) => string, string | RegExp]>([
  [
    'null is missing',
    'DoctorListing',
    { symptom: 'cardiology' },
    'api/speciality',
    text => text.replaceAll(/"(languages|consultation|facilityDetails)":\[.*?\]/g, '"$1":null'),
    /^Dr\. /,
  ],
  [
    'what nobody may lose is shown without what it lacks',
    'MyRecords',
    undefined,
    'records/',
    text => text.replaceAll(/"doctorDetails":\{.*?\}/g, '"doctorDetails":null'),
    'Prescription',
  ],
  [
    'an entry that can’t be shown is left out',
    'ProductDetails',
    { item: { sku: '21311' } },
    'reviews/products',
    text => text.replace(/"ratingReview":\{.*?\}/, '"ratingReview":null'),
    /^Reviewed on/,
  ],
  [
    'a price without a currency is in the market’s',
    'ProductDetails',
    { item: { sku: '11111' } },
    'products/11111',
    text => text.replaceAll(/"currency":"\w+"/g, '"currency":null'),
    /^AED \d/,
  ],
])('in an answer with gaps %s: %s', async (_, route, params, address, damage, content) => {
  await startApplication();
  await renderScreens(screens);
  await signIn('501000000');
  const send = globalThis.fetch;
  globalThis.fetch = async (to, init) => {
    const answer = await send(to, init);
    return String(to).includes(address) ? new Response(damage(await answer.text()), answer) : answer;
  };
  await act(() => navigationRef.navigate(route as 'TabBar', params as never));
  expect((await says(content))[0]).toBeOnTheScreen();
});
