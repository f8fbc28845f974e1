import { act, screen } from '@testing-library/react-native';
import { useEffect } from 'react';
import { Text } from 'react-native';
import { signIn, startApplication } from '../../../../testing/application';
import { renderScreens } from '../../../../testing/renderScreens';
import { navigationRef } from '@/base/navigation/ref';
import type { ScreenEntry } from '@/base/navigation/createStack';
import { store } from '@/base/store/handle';
import type { SavedAddress } from '../data/addressDetails';
import { preferredAddress } from '../data/savedAddresses';
import { deliverTo } from '../logic/deliverTo';
import { useDeliveryAddress } from './useDeliveryAddress';

const KHALID = '9715010000070';
const RIYADH = '24.69,46.68';

let delivery: ReturnType<typeof useDeliveryAddress>;
let wanted: Parameters<typeof useDeliveryAddress>[0];
function Brought() {
  const now = useDeliveryAddress(wanted);
  useEffect(() => void (delivery = now));
  const { address, obstacle, isKnown } = now;
  return (
    <Text>
      {isKnown ? `${address?.addressType}, ${address?.flatNumber}: ${obstacle ?? 'yes'}` : 'unread'}
    </Text>
  );
}

const Empty = () => null;

let application: Awaited<ReturnType<typeof startApplication>>;
const saved = () => application.gateway.state.addresses[KHALID]!;
const inUse = (): SavedAddress => store.getState().userReducer.epharmacyUserAddress;

async function open(how: typeof wanted) {
  application = await startApplication();
  await renderScreens([
    { name: 'TabBar', component: Empty },
    { name: 'LoginSSO', component: Brought },
  ] as ScreenEntry[]);
  await signIn('501000007');
  wanted = how;
  Object.assign(saved()[0]!, { addressType: 'Home', flatNumber: '12', selected: true });
  Object.assign(saved()[1]!, { addressType: 'Office', flatNumber: '3', selected: false });
  await act(() => deliverTo({ ...saved()[0]! }));
}
const show = () => act(() => navigationRef.navigate('LoginSSO'));

test.each([
  ['the phone’s own', undefined],
  ['the one marked on the server', { find: preferredAddress }],
])('%s stays when another phone uses another, and its corrected door counts here, too', async (_, how) => {
  await open(how);
  await show();
  await screen.findByText('Home, 12: yes');
  Object.assign(saved()[0]!, { flatNumber: '21', selected: false });
  saved()[1]!.selected = true;
  await act(async () => delivery.refetch());
  await screen.findByText('Home, 21: yes');
  expect(inUse()).toMatchObject({ id: saved()[0]!.id, flatNumber: '21' });
  await act(async () => how && delivery.choose({ ...saved()[1]! }));
  await screen.findByText(how ? 'Office, 3: yes' : 'Home, 21: yes');
});

test('when the phone’s own was removed elsewhere, another flat of the house doesn’t take its place', async () => {
  await open(undefined);
  const [home, office] = saved();
  office!.latLong = home!.latLong;
  await show();
  await screen.findByText('Home, 12: yes');
  saved().shift();
  await act(async () => delivery.refetch());
  expect(await screen.findByText('undefined, undefined: yes')).toBeOnTheScreen();
});

test.each([
  ['pharmacy', 'We don’t deliver to this address yet'],
  ['visits', 'We don’t visit this address yet'],
] as const)('nothing is promised across the border: %s', async (by, obstacle) => {
  await open({ by });
  saved()[0]!.latLong = RIYADH;
  await show();
  expect(await screen.findByText(`Home, 12: ${obstacle}`)).toBeOnTheScreen();
});

test('unread isn’t none: whoever needs the address reads it once more', async () => {
  await open(undefined);
  application.setOnline(false);
  await show();
  await act(async () => expect(await delivery.makeSure().catch(() => 'no answer')).toBe('no answer'));
  application.setOnline(true);
  await act(async () => expect(await delivery.makeSure()).toMatchObject({ flatNumber: '12' }));
  expect(screen.getByText('Home, 12: yes')).toBeOnTheScreen();
});
