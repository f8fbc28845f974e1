import { act } from '@testing-library/react-native';
import { startStore } from '@/app/start/store';
import type { ScreenEntry } from '@/base/navigation/createStack';
import { navigationRef } from '@/base/navigation/ref';
import { deviceEvents } from '@/platform/events';
import { renderScreens } from '../../../../testing/renderScreens';
import type { LocationSelectionParams } from './addressScreenParams';
import { leaveMap } from './leaveMap';

const address = { id: '1' };
const routeNames = ['TabBar', 'Checkout', 'AddressList', 'Map'];

beforeAll(startStore);

test.each<[LocationSelectionParams, string]>([
  [{}, 'AddressList'],
  [{ routeToBeNavigated: 'MyCart' }, 'Checkout'],
  [{ routeToBeNavigated: 'EpharmChangeAddress', navigateOnce: true }, 'AddressList'],
  [{ isFromOrderPrescription: true }, 'AddressList'],
  [{ isFromOrderPrescription: true, routeToBeNavigated: 'RegularCheckout' }, 'AddressList'],
  [{ routeToBeNavigated: 'TeleConsult' }, 'Checkout'],
  [{ routeToBeNavigated: 'TeleConsult', isFromOrderPrescriptionSingleBack: true }, 'AddressList'],
  [{ routeToBeNavigated: 'TeleConsult', onAddressSaveCallBack() {} }, 'AddressList'],
])('after a map opened with %j, the user returns to %s', async (params, expected) => {
  const EmptyScreen = () => null;
  await renderScreens(routeNames.map(name => ({ name, component: EmptyScreen })) as unknown as ScreenEntry[]);
  await act(() => navigationRef.reset({ index: 3, routes: routeNames.map(name => ({ name })) }));
  const prescriptions: unknown[] = [];
  const stop = deviceEvents.on('orderPrescriptionIntiated', order => prescriptions.push(order));

  await act(() => leaveMap(address, { ...params, appointmentObject: { appoinmentData: { id: '7' } } }));
  expect(navigationRef.getCurrentRoute()?.name).toBe(expected);
  const isForPrescription = params.isFromOrderPrescription || params.routeToBeNavigated === 'TeleConsult';
  expect(prescriptions).toEqual(isForPrescription ? [{ address, appoinmentData: { id: '7' } }] : []);
  stop();
});
