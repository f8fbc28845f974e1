import { render, screen, userEvent } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { startApplication } from '../../../testing/application';
import { isOnMarketTime } from '@/base/helpers/marketTime';
import { store } from '@/base/store/handle';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { openAddress } from '@/platform/openAddress';
import { AmbulanceLink } from './AmbulanceLink';

jest.mock('@/platform/openAddress', () => ({ openAddress: jest.fn(async () => true) }));
jest.mock('@/base/helpers/marketTime', () => ({
  ...jest.requireActual('@/base/helpers/marketTime'),
  isOnMarketTime: jest.fn(),
}));

test.each([
  ['in the Emirates', 'AE', true, '998'],
  ['in Saudi Arabia', 'SA', true, '997'],
  ['across the border', 'AE', false, '112'],
])('an ambulance is called %s', async (_, country, isHere, number) => {
  await startApplication();
  store.dispatch(userPreferencesCreators.setReduxCountryCode(country));
  jest.mocked(isOnMarketTime).mockReturnValue(isHere);
  await render(
    <Provider store={store as never}>
      <AmbulanceLink />
    </Provider>,
  );
  await userEvent.press(screen.getByRole('link', { name: `Call an ambulance: ${number}` }));
  expect(openAddress).toHaveBeenLastCalledWith(`tel:${number}`);
});
