import { ActionSheetIOS, Linking, Platform } from 'react-native';
import { ALERT_TOAST, ALERT_TOAST_ERROR } from '@/base/constants/app';
import { openMapViewApplication } from './openMap';

const location = '25.2048,55.2708';
const name = 'Al Noor (Marina) & Sons';
const label = 'Al%20Noor%20%28Marina%29%20%26%20Sons';
const openDialog = jest.fn();

const openURL = jest.spyOn(Linking, 'openURL');
const canOpenURL = jest.spyOn(Linking, 'canOpenURL');
const showOptions = jest.spyOn(ActionSheetIOS, 'showActionSheetWithOptions');

const originalOS = Platform.OS;
const setOS = (system: typeof Platform.OS) => void (Platform.OS = system);

beforeEach(() => {
  jest.clearAllMocks();
  openURL.mockResolvedValue();
  canOpenURL.mockResolvedValue(true);
});
afterAll(() => setOS(originalOS));

it('on an Android phone the map opens without a question', async () => {
  setOS('android');
  await openMapViewApplication(`${location},17`, name, openDialog);
  expect(openURL.mock.calls).toEqual([[`geo:0,0?q=${location}(${label})`]]);
  expect(showOptions).not.toHaveBeenCalled();
});

it.each([
  [0, [[`maps:0,0?q=${label}@${location}`]]],
  [1, [[`comgooglemaps-x-callback://?q=${encodeURIComponent(name)}@${location}`]]],
  [2, []],
])('an iPhone user selects a map app: option %i', async (option, expectedUrls) => {
  setOS('ios');
  showOptions.mockImplementation((_, callback) => callback(option));
  await openMapViewApplication(location, name, openDialog);
  expect(openURL.mock.calls).toEqual(expectedUrls);
});

it('a missing location shows a message, and an invalid one opens nothing', async () => {
  await openMapViewApplication(undefined, name, openDialog);
  expect(openDialog).toHaveBeenCalledWith({
    type: ALERT_TOAST,
    messageType: ALERT_TOAST_ERROR,
    message: 'Location is not available',
  });
  await openMapViewApplication('undefined,undefined', name, openDialog);
  expect(openURL).not.toHaveBeenCalled();
});
