import { act, screen } from '@testing-library/react-native';
import { signIn, startApplication } from '../../../testing/application';
import { press } from '../../../testing/person';
import { drawScreens } from '../../../testing/screens';
import { navigationRef } from '@/base/navigation/ref';
import { accountPage } from '@/features/account/overview/routes';
import { careScreens } from '@/features/homecare/routes';
import { loyaltyScreens, pointsPage } from '@/features/loyalty/routes';
import { packageScreens } from '@/features/packages/routes';

const says = (text: string | RegExp) => screen.findAllByText(text, {}, { timeout: 5000 });
const Home = () => null;
const screens = [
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
  await drawScreens(screens);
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
