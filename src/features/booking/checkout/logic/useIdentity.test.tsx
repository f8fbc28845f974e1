import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { navigationRef } from '@/base/navigation/ref';
import { profileScreens } from '@/features/person/profile/routes';
import { signIn, startApplication } from '../../../../../testing/application';
import { bookingScreens, getCheckoutParams } from '../../../../../testing/booking';
import { renderScreens } from '../../../../../testing/renderScreens';
import { press } from '../../../../../testing/userActions';

jest.mock('@/platform/payments/PageView', () => ({ PageView: () => null }));

const MARIAM = '9715010000000';
const waitOptions = { timeout: 5000 };

test('a patient who renews a document returns to the checkout, even after entering a code for another number', async () => {
  const { gateway } = await startApplication();
  const { patients, outbox } = gateway.state;
  // The hospital has stored another mobile number for her.
  patients[MARIAM] = { ...patients['emiratesId-1']!, id: MARIAM, telecom: patients[MARIAM]!.telecom };

  await renderScreens([...bookingScreens, ...profileScreens]);
  await signIn('501000000');
  const params = await getCheckoutParams(gateway);
  await act(() => navigationRef.navigate('RegularBookingCheckout', { ...params, idExpired: true }));
  await press(/new card/, 'radio');
  await press('Book appointment');
  await press('Update now');
  await screen.findByDisplayValue(/^784-/, {}, waitOptions);
  outbox.length = 0;
  await press('Update');
  await screen.findByText('xx-xxx-6543', {}, waitOptions);
  await waitFor(() => expect(outbox).toHaveLength(1), waitOptions);
  await fireEvent.changeText(screen.getByLabelText('One-time code, 6 digits'), outbox[0]!.code!);
  await waitFor(
    () => expect(navigationRef.getCurrentRoute()?.name).toBe('RegularBookingCheckout'),
    waitOptions,
  );
});
