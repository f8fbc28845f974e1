import { act, screen } from '@testing-library/react-native';
import { useEffect } from 'react';
import { Text } from 'react-native';
import type { ScreenEntry } from '@/base/navigation/createStack';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/store';
import { signIn, startApplication } from '../../../../testing/application';
import { renderScreens } from '../../../../testing/renderScreens';
import type { SavedAddress } from '../data/addressDetails';
import { preferredAddress } from '../data/savedAddresses';
import { setDeliveryAddress } from '../logic/setDeliveryAddress';
import { useDeliveryAddress } from './useDeliveryAddress';

const KHALID = '9715010000070';
const RIYADH = '24.69,46.68';

let delivery: ReturnType<typeof useDeliveryAddress>;
let options: Parameters<typeof useDeliveryAddress>[0];
function DeliveryScreen() {
  const state = useDeliveryAddress(options);
  useEffect(() => void (delivery = state));
  const { address, unavailableText, isLoaded } = state;
  return (
    <Text>
      {isLoaded ? `${address?.addressType}, ${address?.flatNumber}: ${unavailableText ?? 'yes'}` : 'unread'}
    </Text>
  );
}

const EmptyScreen = () => null;

let application: Awaited<ReturnType<typeof startApplication>>;
const savedAddresses = () => application.gateway.state.addresses[KHALID]!;
const getAddressInUse = (): SavedAddress => store.getState().userReducer.epharmacyUserAddress;

async function open(newOptions: typeof options) {
  application = await startApplication();
  await renderScreens([
    { name: 'TabBar', component: EmptyScreen },
    { name: 'LoginSSO', component: DeliveryScreen },
  ] as ScreenEntry[]);
  await signIn('501000007');
  options = newOptions;
  // Another phone uses the office.
  Object.assign(savedAddresses()[0]!, { addressType: 'Home', flatNumber: '12', selected: false });
  Object.assign(savedAddresses()[1]!, { addressType: 'Office', flatNumber: '3', selected: true });
  await act(() => setDeliveryAddress({ ...savedAddresses()[0]! }));
}
const showScreen = () => act(() => navigationRef.navigate('LoginSSO'));

test.each([
  ['follows the address in use on this phone', undefined],
  ['begins with the address in use on this phone', { selectInitialAddress: preferredAddress }],
])(
  'a screen that %s ignores which address another phone uses, but shows corrections made there',
  async (_, newOptions) => {
    await open(newOptions);
    await showScreen();
    await screen.findByText('Home, 12: yes');
    savedAddresses()[0]!.flatNumber = '21';
    await act(async () => delivery.refetch());
    await screen.findByText('Home, 21: yes');
    expect(getAddressInUse()).toMatchObject({ id: savedAddresses()[0]!.id, flatNumber: '21' });
    await act(async () => newOptions && delivery.selectAddress({ ...savedAddresses()[1]! }));
    await screen.findByText(newOptions ? 'Office, 3: yes' : 'Home, 21: yes');
  },
);

test('if the address in use was deleted on another device, another flat in the same house doesn’t replace it', async () => {
  await open(undefined);
  const [home, office] = savedAddresses();
  office!.latLong = home!.latLong;
  await showScreen();
  await screen.findByText('Home, 12: yes');
  savedAddresses().shift();
  await act(async () => delivery.refetch());
  expect(await screen.findByText('undefined, undefined: yes')).toBeOnTheScreen();
});

test.each([
  ['pharmacy', 'We don’t deliver to this address yet'],
  ['visits', 'We don’t visit this address yet'],
] as const)(
  'a screen promises nothing for an address in the other country: %s',
  async (service, expectedText) => {
    await open({ service });
    savedAddresses()[0]!.latLong = RIYADH;
    await showScreen();
    expect(await screen.findByText(`Home, 12: ${expectedText}`)).toBeOnTheScreen();
  },
);

test('without a network the addresses count as unknown, not as empty, and are read again when they are needed', async () => {
  await open(undefined);
  application.setOnline(false);
  await showScreen();
  await act(async () => expect(await delivery.ensureAddress().catch(() => 'no answer')).toBe('no answer'));
  application.setOnline(true);
  await act(async () => expect(await delivery.ensureAddress()).toMatchObject({ flatNumber: '12' }));
  expect(screen.getByText('Home, 12: yes')).toBeOnTheScreen();
});
