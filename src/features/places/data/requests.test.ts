import { waitFor } from '@testing-library/react-native';
import { openSession, startApplication } from '../../../../testing/application';
import { settleWithClock } from '../../../../testing/clock';
import { serviceDataReducerSelector } from '@/server/network/commonService';
import { sendRequest } from '@/server/network/wrapper';
import { userZone } from '@/base/helpers/zones';
import { store } from '@/base/store/handle';
import { emptyLoggedInUser } from '@/base/store/slices/user';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { addresses } from './addresses';
import { getUserZone } from './locations';

const userId = '9715010000000';
const { getUserAddress, addUserAddress, removeUserAddress } = addresses.commands;
const { getZonesForLatLong, updateZone } = addresses.commands;

const place = {
  userId,
  addressType: 'Gym',
  formattedAddress: 'Al Quoz, Dubai',
  latLong: '25.2,55.3',
  selected: false,
};
const saved = () =>
  (serviceDataReducerSelector(store.getState()).addresses ?? []).map(({ addressType }) => addressType);
let application: Awaited<ReturnType<typeof startApplication>>;
/** What was sent to change something. */
const changes = () =>
  application.sent.filter(line => !line.startsWith('GET')).map(line => line.split(' ')[0]);

beforeAll(async () => {
  application = await startApplication();
  await openSession('501000000');
  store.dispatch(userPreferencesCreators.setLoggedInUserData({ ...emptyLoggedInUser, userId }));
});
beforeEach(() => void (application.sent.length = 0));

test('every change of an address reaches all who show them', async () => {
  await sendRequest(getUserAddress);
  expect(saved()).toEqual(['Home', 'Parents']);

  const { data } = await sendRequest(addUserAddress, { params: place });
  await waitFor(() => expect(saved()).toEqual(['Home', 'Parents', 'Gym']));
  const id = data!.addressId!;
  await sendRequest(addUserAddress, { params: { ...place, id, addressType: 'Club' } });
  await waitFor(() => expect(saved()).toEqual(['Home', 'Parents', 'Club']));
  await sendRequest(removeUserAddress, { id, params: { userId } });
  await waitFor(() => expect(saved()).toEqual(['Home', 'Parents']));
  expect(changes()).toEqual(['POST', 'PUT', 'DELETE']);
});

test('a zone that can’t be had leaves the last one standing', async () => {
  await sendRequest(updateZone, { params: { lat: 25.2, long: 55.3 } });
  expect(userZone()).toEqual(['DXB']);
  application.setOnline(false);
  await sendRequest(updateZone, { params: { lat: 24.45, long: 54.35 } }).catch(() => {});
  application.setOnline(true);
  expect(userZone()).toEqual(['DXB']);
  await sendRequest(getUserZone);
  expect(userZone()).toEqual(['DXB']);
});

test('the zone of the last place counts, however late that of an earlier one comes', async () => {
  const { troubles } = application.gateway;
  troubles.push({ path: 'zone-service/v1/zones', mode: 'late', status: 0, times: 1, ms: 100 });
  const asked = [
    sendRequest(updateZone, { params: { lat: 25.2, long: 55.3 } }),
    sendRequest(updateZone, { params: { lat: 24.45, long: 54.35 } }),
  ];
  const [dubai, abuDhabi] = await settleWithClock(Promise.all(asked));
  expect([dubai!.data, abuDhabi!.data, userZone()]).toEqual([['DXB'], ['AUH'], ['AUH']]);
});

test('places are looked up, several at a time where it concerns zones', async () => {
  const latlong = [
    { lat: 25.2, long: 55.3 },
    { lat: '25.13', long: '56.34' },
  ];
  const { body } = await sendRequest(getZonesForLatLong, { params: { latlong } });
  expect(body).toEqual([
    { ...latlong[0], zone: ['DXB'] },
    { ...latlong[1], zone: [] },
  ]);
});
