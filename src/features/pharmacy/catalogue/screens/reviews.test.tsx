import { act, fireEvent, screen } from '@testing-library/react-native';
import type { ScreenEntry } from '@/base/navigation/createStack';
import { navigationRef } from '@/base/navigation/ref';
import { signIn, startApplication } from '../../../../../testing/application';
import { advanceClock } from '../../../../../testing/clock';
import { renderScreens } from '../../../../../testing/renderScreens';
import { press, type, hasFocusedError } from '../../../../../testing/userActions';
import { shopScreens } from '../routes';

const OtherScreen = () => null;
const otherScreens = ['TabBar', 'LoginSSO'].map(name => ({ name, component: OtherScreen })) as ScreenEntry[];
const boughtProduct = { sku: '33211', productId: '33211', name: 'Sun spray' };

let application: Awaited<ReturnType<typeof startApplication>>;

async function open(sku: string) {
  application = await startApplication();
  await renderScreens([...otherScreens, ...shopScreens]);
  await signIn('501000007');
  navigationRef.navigate('RatingReviewScreen', { productData: { ...boughtProduct, sku } });
  await advanceClock(1000);
}
const getRouteName = () => navigationRef.getCurrentRoute()?.name;

test('a buyer reviews a product, and the form keeps its texts after a failure', async () => {
  await open(boughtProduct.sku);
  await press('Write a review');
  await press('Send');
  expect(hasFocusedError()).toBe(true);
  screen.getByText('Please choose a star rating');
  expect(application.sent.some(line => line.startsWith('POST') && line.includes('review'))).toBe(false);

  await press('4 stars', 'radio');
  await type('Title', 'Light and dry');
  await act(() => navigationRef.goBack());
  await press('Stay');
  application.gateway.simulatedFailures.push({ path: 'reviews', mode: 'fail', status: 500, times: 1, ms: 0 });
  await press('Send');
  await advanceClock(500);
  expect(getRouteName()).toBe('AddEditReviewScreen');
  expect(screen.getByLabelText('Title').props.value).toBe('Light and dry');

  await press('Send');
  await advanceClock(500);
  screen.getByRole('header', { name: 'Thank you for your review' });
  expect(application.gateway.state.reviews).toMatchObject([
    { sku: boughtProduct.sku, stars: 4, text: null, isAnonymous: true },
  ]);
});

test("a user who hasn't bought the product is told why there can't be a review", async () => {
  await open('21311');
  await press('Write a review');
  await press('5 stars', 'radio');
  await type('Title', 'Good');
  await press('Send');
  await advanceClock(500);
  expect(screen.getByRole('header', { name: 'Have you tried it?' })).toBeOnTheScreen();
});

test('each like counts as soon as it is confirmed, even if there are several at the same time', async () => {
  await open('21311');
  // Without a role, a screen reader in a browser would read the numbers without their meaning.
  expect(screen.getByRole('image', { name: /^5 stars: \d+%$/ })).toBeOnTheScreen();
  application.gateway.simulatedFailures.push({ path: 'likes', mode: 'late', status: 0, times: 2, ms: 1000 });
  const getLikeButtons = () => screen.getAllByRole('button', { name: /^Helpful/ }).slice(0, 2);
  const getCounts = () => getLikeButtons().map(({ props }) => Number(/\d+/.exec(props.accessibilityLabel)));
  const previousCounts = getCounts();
  for (const like of getLikeButtons()) await fireEvent.press(like);
  expect(getCounts()).toEqual(previousCounts);
  await advanceClock(1500);
  expect(getCounts()).toEqual(previousCounts.map(count => count + 1));
  for (const like of getLikeButtons()) expect(like).toBeSelected();
});
