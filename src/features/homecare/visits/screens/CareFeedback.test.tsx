import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { signIn, startApplication } from '../../../../../testing/application';
import { careAtHome } from '../../../../../testing/care';
import { hasFocusedError, press } from '../../../../../testing/person';
import { drawScreens } from '../../../../../testing/screens';
import { navigationRef } from '@/base/navigation/ref';
import { ensureGuestToken } from '@/server/session/guestToken';

const patience = { timeout: 5000 };
const says = (text: string | RegExp) => screen.findByText(text, {}, patience);

let application: Awaited<ReturnType<typeof startApplication>>;
beforeEach(async () => {
  application = await startApplication();
  await ensureGuestToken();
  await drawScreens(careAtHome);
});
const said = () => application.gateway.state.careBookings.HC700004!.feedback;

test('a visit is found again and rated; whoever asks for no visit in particular changes what they said of the last one', async () => {
  await signIn('501000000');
  await act(() => navigationRef.navigate('PastCareVisits'));
  await press(/Completed$/);
  await press('Rate this visit');
  await press('Submit');
  expect(await screen.findAllByText('Please choose a star rating', {}, patience)).toHaveLength(2);
  const stars = async (count: number) => {
    const wanted = await screen.findAllByRole('radio', { name: `${count} stars` }, patience);
    for (const star of wanted) await fireEvent.press(star);
  };
  expect(hasFocusedError()).toBe(true);
  await stars(4);
  await act(() => navigationRef.goBack());
  await press('Stay');
  application.gateway.troubles.push({ path: 'feedback', mode: 'fail', status: 500, times: 1, ms: 0 });
  await press('Submit');
  expect(said()).toBeUndefined();
  await press('Submit');
  await says('Book again');
  expect(said()?.map(({ rating }) => rating)).toEqual([4, 4, undefined]);

  await act(() => navigationRef.navigate('CareFeedback'));
  const chosen = await screen.findAllByRole('radio', { name: '4 stars', checked: true }, patience);
  expect(chosen).toHaveLength(2);
  await stars(2);
  await press('Submit');
  await waitFor(() => expect(said()?.map(({ rating }) => rating)).toEqual([2, 2, undefined]));
});

test('whoever hasn’t had a visit yet has nothing to rate', async () => {
  await signIn('501000040');
  await act(() => navigationRef.navigate('CareFeedback'));
  expect(await says('There’s no visit to rate yet')).toBeOnTheScreen();
});
