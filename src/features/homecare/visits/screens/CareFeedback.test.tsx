/*
 * Rates visits at home through the real screens and checks what the simulated gateway has stored.
 * One test submits incomplete, failing and successful ratings in turn, then changes them; the
 * other opens the form for a patient without visits.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { navigationRef } from '@/base/navigation/ref';
import { ensureGuestToken } from '@/server/session/guestToken';
import { signIn, startApplication } from '../../../../../testing/application';
import { homecareScreens } from '../../../../../testing/care';
import { renderScreens } from '../../../../../testing/renderScreens';
import { hasFocusedError, press } from '../../../../../testing/userActions';

const waitOptions = { timeout: 5000 };
const says = (text: string | RegExp) => screen.findByText(text, {}, waitOptions);

let application: Awaited<ReturnType<typeof startApplication>>;
beforeEach(async () => {
  application = await startApplication();
  await ensureGuestToken();
  await renderScreens(homecareScreens);
});
/**
 * Read anew at each call, since the feedback doesn't exist until the first successful submission.
 */
const getFeedback = () => application.gateway.state.careBookings.HC700004!.feedback;

test('a patient finds a past visit and rates it; without a given visit, the feedback about the last one is changed', async () => {
  await signIn('501000000');
  await act(() => navigationRef.navigate('PastCareVisits'));
  await press(/Completed$/);
  await press('Rate this visit');
  await press('Submit');
  // Two ratings are required, so an empty form shows the message twice.
  expect(await screen.findAllByText('Please choose a star rating', {}, waitOptions)).toHaveLength(2);
  // Gives all ratings on the page the same number of stars.
  const stars = async (count: number) => {
    const starButtons = await screen.findAllByRole('radio', { name: `${count} stars` }, waitOptions);
    for (const star of starButtons) await fireEvent.press(star);
  };
  expect(hasFocusedError()).toBe(true);
  await stars(4);
  // Leaving with unsent ratings asks first, and “Stay” must keep them for the submission below.
  await act(() => navigationRef.goBack());
  await press('Stay');
  application.gateway.simulatedFailures.push({
    path: 'feedback',
    mode: 'fail',
    status: 500,
    times: 1,
    ms: 0,
  });
  await press('Submit');
  // The refused attempt has stored nothing; the next one sends the same ratings without choosing
  // them again.
  expect(getFeedback()).toBeUndefined();
  await press('Submit');
  await says('Book again');
  // The third answer has no rating, which doesn't prevent submitting.
  expect(getFeedback()?.map(({ rating }) => rating)).toEqual([4, 4, undefined]);

  // Opened without a booking, the form has to find the last visit and show its stored stars as
  // chosen.
  await act(() => navigationRef.navigate('CareFeedback'));
  const selectedStars = await screen.findAllByRole('radio', { name: '4 stars', checked: true }, waitOptions);
  expect(selectedStars).toHaveLength(2);
  await stars(2);
  await press('Submit');
  // Still three answers: the new ratings replace the old ones.
  await waitFor(() => expect(getFeedback()?.map(({ rating }) => rating)).toEqual([2, 2, undefined]));
});

test('a patient who hasn’t had a visit yet has nothing to rate', async () => {
  await signIn('501000040');
  await act(() => navigationRef.navigate('CareFeedback'));
  expect(await says('There’s no visit to rate yet')).toBeOnTheScreen();
});
