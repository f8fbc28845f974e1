import { act, fireEvent, screen } from '@testing-library/react-native';
import { signIn, startApplication } from '../../../../../testing/application';
import { press, type, hasFocusedError } from '../../../../../testing/userActions';
import { advanceClock } from '../../../../../testing/clock';
import { renderScreens } from '../../../../../testing/renderScreens';
import type { ScreenEntry } from '@/base/navigation/createStack';
import { navigationRef } from '@/base/navigation/ref';
import { shopScreens } from '../routes';

const Elsewhere = () => null;
const others = ['TabBar', 'LoginSSO'].map(name => ({ name, component: Elsewhere })) as ScreenEntry[];
const bought = { sku: '33211', productId: '33211', name: 'Sun spray' };

let application: Awaited<ReturnType<typeof startApplication>>;

async function open(sku: string) {
  application = await startApplication();
  await renderScreens([...others, ...shopScreens]);
  await signIn('501000007');
  navigationRef.navigate('RatingReviewScreen', { productData: { ...bought, sku } });
  await advanceClock(1000);
}
const here = () => navigationRef.getCurrentRoute()?.name;

test('who has bought a product reviews it; what got lost on the way is still written down', async () => {
  await open(bought.sku);
  await press('Write a review');
  await press('Send');
  expect(hasFocusedError()).toBe(true);
  screen.getByText('Please choose a star rating');
  expect(application.sent.some(line => line.startsWith('POST') && line.includes('review'))).toBe(false);

  await press('4 stars', 'radio');
  await type('Title', 'Light and dry');
  await act(() => navigationRef.goBack());
  await press('Stay');
  application.gateway.troubles.push({ path: 'reviews', mode: 'fail', status: 500, times: 1, ms: 0 });
  await press('Send');
  await advanceClock(500);
  expect(here()).toBe('AddEditReviewScreen');
  expect(screen.getByLabelText('Title').props.value).toBe('Light and dry');

  await press('Send');
  await advanceClock(500);
  screen.getByRole('header', { name: 'Thank you for your review' });
  expect(application.gateway.state.reviews).toMatchObject([{ sku: bought.sku, stars: 4, text: null }]);
});

test('who hasn’t bought it hears that', async () => {
  await open('21311');
  await press('Write a review');
  await press('5 stars', 'radio');
  await type('Title', 'Good');
  await press('Send');
  await advanceClock(500);
  expect(screen.getByRole('header', { name: 'Have you tried it?' })).toBeOnTheScreen();
});

test('each like counts once it is known, whatever else is liked meanwhile', async () => {
  await open('21311');
  // Without a role a browser would read the numbers, and not what they mean.
  expect(screen.getByRole('image', { name: /^5 stars: \d+%$/ })).toBeOnTheScreen();
  application.gateway.troubles.push({ path: 'likes', mode: 'late', status: 0, times: 2, ms: 1000 });
  const likes = () => screen.getAllByRole('button', { name: /^Helpful/ }).slice(0, 2);
  const counts = () => likes().map(({ props }) => Number(/\d+/.exec(props.accessibilityLabel)));
  const before = counts();
  for (const like of likes()) await fireEvent.press(like);
  expect(counts()).toEqual(before);
  await advanceClock(1500);
  expect(counts()).toEqual(before.map(count => count + 1));
  for (const like of likes()) expect(like).toBeSelected();
});
