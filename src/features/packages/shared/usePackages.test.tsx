import { act, waitFor } from '@testing-library/react-native';
import { startApplication } from '../../../../testing/application';
import { advanceClock } from '../../../../testing/clock';
import { renderScreens } from '../../../../testing/renderScreens';
import { navigationRef } from '@/base/navigation/ref';
import { closeDialog } from '@/base/store/slices/commonUI';
import { ensureGuestToken } from '@/server/session/guestToken';
import { usePackages } from './usePackages';

jest.mock('@react-native-community/netinfo', () =>
  jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
);

function Row() {
  usePackages({ facilityId: 'DHA-101' });
  return null;
}
const Elsewhere = () => null;

test('it is said once that the packages of a clinic couldn’t be read', async () => {
  const { gateway, store } = await startApplication();
  await ensureGuestToken();
  gateway.simulatedFailures.push({ path: 'packages/facility', mode: 'fail', status: 500, times: 9, ms: 0 });
  await renderScreens([
    { name: 'TabBar', component: Row },
    { name: 'ContactUs', component: Elsewhere },
  ]);
  const ui = () => store.getState().app.CommonUIReducer;
  await waitFor(() => expect(ui().dialogData.message).toBe('Out of order'));
  store.dispatch(closeDialog());
  await act(() => navigationRef.navigate('ContactUs'));
  await act(() => navigationRef.goBack());
  await advanceClock(3000);
  expect(ui().isVisible).toBe('false');
});
