import * as Location from 'expo-location';
import { askForPosition, latestPosition } from '.';

jest.mock('expo-location');
const { DENIED, GRANTED, UNDETERMINED } = Location.PermissionStatus;
const coords = { latitude: 25.08, longitude: 55.14 };

const toAnswer = (status: Location.PermissionStatus) =>
  ({ status, granted: status === GRANTED, canAskAgain: true, expires: 'never' }) as const;
const reportStatus = (status: Location.PermissionStatus) =>
  jest.mocked(Location.getForegroundPermissionsAsync).mockResolvedValue(toAnswer(status));

beforeEach(() => {
  jest.mocked(Location.requestForegroundPermissionsAsync).mockResolvedValue(toAnswer(GRANTED));
  jest.mocked(Location.getCurrentPositionAsync).mockResolvedValue({ coords } as never);
});

test('Safari returns the position after the user has allowed access, although it reports that it has to ask', async () => {
  reportStatus(UNDETERMINED);
  expect(await latestPosition()).toBeUndefined();
  await askForPosition();
  expect(await latestPosition()).toMatchObject(coords);
  reportStatus(DENIED);
  expect(await latestPosition()).toBeUndefined();
});

test('when a permission has expired, the browser doesn’t ask again until the user presses a button', async () => {
  reportStatus(GRANTED);
  await askForPosition();
  reportStatus(UNDETERMINED);
  expect(await latestPosition()).toBeUndefined();
});
