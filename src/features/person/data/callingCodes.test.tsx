import { fireEvent, render, screen } from '@testing-library/react-native';
import { CountryPickerBottomSheet } from '@/components/sheets/CountryPickerBottomSheet';
import { ensureGuestToken } from '@/server/session/guestToken';
import { startApplication } from '../../../../testing/application';
import { readCallingCodes } from './callingCodes';

test('the list of calling codes finds short names of countries', async () => {
  await startApplication();
  await ensureGuestToken();
  const sheet = { visible: true, onSelect: () => {}, onClose: () => {} };
  await render(<CountryPickerBottomSheet {...sheet} countryData={await readCallingCodes()} />);
  for (const [typed, country] of [
    ['uk', /^United Kingdom/],
    ['USA', /^United States/],
  ] as const) {
    await fireEvent.changeText(screen.getByPlaceholderText(/./), typed);
    expect(screen.getAllByRole('radio')[0]).toHaveAccessibleName(country);
  }
});
