import { act, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { openSession, startApplication } from '../../../../testing/application';
import { renderScreens } from '../../../../testing/renderScreens';
import { deliverTo } from '../logic/deliverTo';
import { useZone } from './useZone';

const Rail = () => <Text>{`brought in ${useZone() || 'no zone'}`}</Text>;

test('what stands on a screen follows the address, within its own market', async () => {
  await startApplication();
  await openSession();
  await renderScreens([{ name: 'TabBar', component: Rail }]);

  await act(() => deliverTo({ latLong: '25.08,55.14' }));
  await screen.findByText('brought in DXB');
  await act(() => deliverTo({ latLong: '24.45,54.38' }));
  await screen.findByText('brought in AUH');
  // Riyadh, which the pharmacies of the Emirates don't reach.
  await act(() => deliverTo({ latLong: '24.69,46.68' }));
  expect(screen.queryByText('brought in RUH')).toBeNull();
});
