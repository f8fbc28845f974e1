import { act, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { openSession, startApplication } from '../../../../testing/application';
import { renderScreens } from '../../../../testing/renderScreens';
import { setDeliveryAddress } from '../logic/setDeliveryAddress';
import { useZone } from './useZone';

const DeliveryZone = () => <Text>{`brought in ${useZone() || 'no zone'}`}</Text>;

test('a screen shows the zone of the current address, but never one of the other market', async () => {
  await startApplication();
  await openSession();
  await renderScreens([{ name: 'TabBar', component: DeliveryZone }]);

  await act(() => setDeliveryAddress({ latLong: '25.08,55.14' }));
  await screen.findByText('brought in DXB');
  await act(() => setDeliveryAddress({ latLong: '24.45,54.38' }));
  await screen.findByText('brought in AUH');
  // Riyadh, where the pharmacies of the Emirates don't deliver.
  await act(() => setDeliveryAddress({ latLong: '24.69,46.68' }));
  expect(screen.queryByText('brought in RUH')).toBeNull();
});
