import { render, screen, userEvent } from '@testing-library/react-native';
import { openAddress } from '@/platform/openAddress';
import { AmbulanceLink } from './AmbulanceLink';

jest.mock('@/platform/openAddress', () => ({ openAddress: jest.fn(async () => true) }));

test.each([
  ['Dubai', '998'],
  ['Riyadh', '997'],
  ['Muscat', '112'],
  ['Bahrain', '112'],
])('calls the ambulance of the country where the phone is: %s', async (city, number) => {
  const resolvedOptions = () => ({ timeZone: `Asia/${city}` });
  jest.spyOn(Intl, 'DateTimeFormat').mockReturnValue({ resolvedOptions } as never);
  await render(<AmbulanceLink />);
  await userEvent.press(screen.getByRole('link', { name: `Call an ambulance: ${number}` }));
  expect(openAddress).toHaveBeenLastCalledWith(`tel:${number}`);
});
