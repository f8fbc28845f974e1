import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { patientRecord, setDocument } from '../../../../../gateway/patientRecord';
import { signIn, startApplication } from '../../../../../testing/application';
import { bookingScreens, chosenTime } from '../../../../../testing/booking';
import { press } from '../../../../../testing/person';
import { drawScreens } from '../../../../../testing/screens';
import { navigationRef } from '@/base/navigation/ref';
import { profileScreens } from '@/features/person/profile/routes';

jest.mock('@/platform/payments/PageView', () => ({ PageView: () => null }));

const MARIAM = '501000000';
const patience = { timeout: 5000 };

test('whoever renews their document with a code from the hospital is back at the checkout', async () => {
  const { gateway } = await startApplication();
  const { patients, accounts, outbox } = gateway.state;
  const { patientId, email } = Object.values(accounts).find(({ mobile }) => mobile.endsWith(MARIAM))!;
  // The hospital knows her by another mobile number.
  const person = {
    first: 'Layla',
    last: 'Haddad',
    gender: 'female',
    born: '1990-01-01',
    nationality: 'AE',
  } as const;
  patients[patientId] = patientRecord(patientId, person, `+971-${MARIAM}`, email);
  setDocument(patients[patientId], 'emiratesId', '784-1990-0000001-1');

  await drawScreens([...bookingScreens, ...profileScreens]);
  await signIn(MARIAM);
  const params = await chosenTime(gateway);
  await act(() => navigationRef.navigate('RegularBookingCheckout', { ...params, idExpired: true }));
  await press(/new card/, 'radio');
  await press('Book appointment');
  await press('Update now');
  await screen.findByDisplayValue(/^784-/, {}, patience);
  outbox.length = 0;
  await press('Update');
  await screen.findByText('xx-xxx-6543', {}, patience);
  await waitFor(() => expect(outbox).toHaveLength(1), patience);
  await fireEvent.changeText(screen.getByLabelText('One-time code, 6 digits'), outbox[0]!.code!);
  await waitFor(() => expect(navigationRef.getCurrentRoute()?.name).toBe('RegularBookingCheckout'), patience);
});
