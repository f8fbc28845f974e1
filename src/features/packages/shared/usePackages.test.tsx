import { act, waitFor } from '@testing-library/react-native';
import { navigationRef } from '@/base/navigation/ref';
import { closeDialog } from '@/base/store/slices/commonUI';
import { ensureGuestToken } from '@/server/session/guestToken';
import { startApplication } from '../../../../testing/application';
import { advanceClock } from '../../../../testing/clock';
import { renderScreens } from '../../../../testing/renderScreens';
import { usePackages } from './usePackages';

jest.mock('@react-native-community/netinfo', () =>
  jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
);

function Row() {
  usePackages({ facilityId: 'DHA-101' });
  return null;
}
const OtherScreen = () => null;

test('the user is told only once that the packages of a clinic couldn’t be read', async () => {
  const { gateway, store } = await startApplication();
  await ensureGuestToken();
  gateway.simulatedFailures.push({ path: 'packages/facility', mode: 'fail', status: 500, times: 9, ms: 0 });
  await renderScreens([
    { name: 'TabBar', component: Row },
    { name: 'ContactUs', component: OtherScreen },
  ]);
  const getUiState = () => store.getState().app.CommonUIReducer;
  await waitFor(() => expect(getUiState().dialogData.message).toBe('Out of order'));
  store.dispatch(closeDialog());
  await act(() => navigationRef.navigate('ContactUs'));
  await act(() => navigationRef.goBack());
  await advanceClock(3000);
  expect(getUiState().isVisible).toBe('false');
});
