import { waitFor } from '@testing-library/react-native';
import { userZone } from '@/base/helpers/zones';
import { emptyLoggedInUser } from '@/base/store/slices/user';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { serviceDataReducerSelector } from '@/server/network/commonService';
import { sendRequest } from '@/server/network/sendRequest';
import { openSession, startApplication } from '../../../../testing/application';
import { changeResponses } from '../../../../testing/changeResponses';
import { settleWithClock } from '../../../../testing/clock';
import { addresses } from './addresses';
import { getUserZone } from './locations';
import { readAddresses } from './savedAddresses';

const userId = '9715010000000';
const { getUserAddress, addUserAddress, removeUserAddress } = addresses.commands;
const { getZonesForLatLong, updateZone } = addresses.commands;

const newAddress = {
  userId,
  addressType: 'Gym',
  formattedAddress: 'Al Quoz, Dubai',
  latLong: '25.2,55.3',
  selected: false,
};
const savedAddressTypes = () =>
  (serviceDataReducerSelector(store.getState()).addresses ?? []).map(({ addressType }) => addressType);
let application: Awaited<ReturnType<typeof startApplication>>;
/** The methods of all requests that changed something. */
const changeMethods = () =>
  application.sent.filter(line => !line.startsWith('GET')).map(line => line.split(' ')[0]);

beforeAll(async () => {
  application = await startApplication();
  await openSession('501000000');
  store.dispatch(userPreferencesCreators.setLoggedInUserData({ ...emptyLoggedInUser, userId }));
});
beforeEach(() => void (application.sent.length = 0));

test('the stored addresses are up to date after every change', async () => {
  await sendRequest(getUserAddress);
  expect(savedAddressTypes()).toEqual(['Home', 'Parents']);

  const { data } = await sendRequest(addUserAddress, { params: newAddress });
  await waitFor(() => expect(savedAddressTypes()).toEqual(['Home', 'Parents', 'Gym']));
  const id = data!.addressId!;
  await sendRequest(addUserAddress, { params: { ...newAddress, id, addressType: 'Club' } });
  await waitFor(() => expect(savedAddressTypes()).toEqual(['Home', 'Parents', 'Club']));
  await sendRequest(removeUserAddress, { id, params: { userId } });
  await waitFor(() => expect(savedAddressTypes()).toEqual(['Home', 'Parents']));
  expect(changeMethods()).toEqual(['POST', 'PUT', 'DELETE']);
});

test.each([{ data: null }, {}])('the answer %j means that there are no addresses', async answer => {
  const restoreResponses = changeResponses('address-service', () => answer);
  const saved = await readAddresses().finally(restoreResponses);
  expect(saved).toEqual([]);
});

test('if a zone can’t be read, the previous one stays', async () => {
  await sendRequest(updateZone, { params: { lat: 25.2, long: 55.3 } });
  expect(userZone()).toEqual(['DXB']);
  application.setOnline(false);
  await sendRequest(updateZone, { params: { lat: 24.45, long: 54.35 } }).catch(() => {});
  application.setOnline(true);
  expect(userZone()).toEqual(['DXB']);
  await sendRequest(getUserZone);
  expect(userZone()).toEqual(['DXB']);
});

test('the zone of the newest position applies, even if the answer for an earlier one arrives later', async () => {
  const { simulatedFailures } = application.gateway;
  simulatedFailures.push({ path: 'zone-service/v1/zones', mode: 'late', status: 0, times: 1, ms: 100 });
  const requests = [
    sendRequest(updateZone, { params: { lat: 25.2, long: 55.3 } }),
    sendRequest(updateZone, { params: { lat: 24.45, long: 54.35 } }),
  ];
  const [dubai, abuDhabi] = await settleWithClock(Promise.all(requests));
  expect([dubai!.data, abuDhabi!.data, userZone()]).toEqual([['DXB'], ['AUH'], ['AUH']]);
});

test('one request finds the zones of several positions', async () => {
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
