import { act, screen, waitFor } from '@testing-library/react-native';
import { navigationRef } from '@/base/navigation/ref';
import { signIn, startApplication } from '../../../../../testing/application';
import { tabsWithHomeScreens } from '../../../../../testing/booking';
import { advanceClock } from '../../../../../testing/clock';
import { renderScreens } from '../../../../../testing/renderScreens';
import { press } from '../../../../../testing/userActions';
import { partnerScreens } from '../../routes';

const SAIF = '9715010000001';

let application: Awaited<ReturnType<typeof startApplication>>;
beforeEach(async () => {
  application = await startApplication();
  await renderScreens([tabsWithHomeScreens([]), ...partnerScreens]);
  await signIn('501000000');
});

/** Opens the booking as a link does, without the patient. The next answers from `path` arrive late. */
async function openBooking(booking: object, path: string) {
  const { state, simulatedFailures } = application.gateway;
  Object.assign(state.partnerBookings[7002]!, { patientId: SAIF, ...booking });
  simulatedFailures.push({ path, mode: 'late', status: 200, times: 3, ms: 800 });
  await act(() => navigationRef.navigate('PackageAppointmentDetails', { id: '7002', profileId: undefined }));
}

test('a child’s package is booked again for the child, and only after the app knows the patient', async () => {
  await openBooking({ isCancelled: true }, 'appointments');
  const bookAgainButton = await screen.findByRole('button', { name: 'Book again' }, { timeout: 5000 });
  expect(bookAgainButton).toBeDisabled();
  await waitFor(() => expect(bookAgainButton).toBeEnabled(), { timeout: 5000 });
  await press('Book again');
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'PackageDetail',
    params: { profileId: SAIF },
  });
});

test('the checkout doesn’t open if the user has gone to another screen meanwhile', async () => {
  await openBooking({ paymentMode: 'CARD', bookedAt: Date.now() }, 'packages/502');
  await press('Pay now');
  await act(() => navigationRef.goBack());
  await advanceClock(2000);
  expect(navigationRef.getCurrentRoute()?.name).toBe('home');
});
