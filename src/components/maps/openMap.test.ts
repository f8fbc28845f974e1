import { ActionSheetIOS, Linking, Platform } from 'react-native';
import { ALERT_TOAST, ALERT_TOAST_ERROR } from '@/base/constants/app';
import { openMapViewApplication } from './openMap';

const place = '25.2048,55.2708';
const name = 'Al Noor (Marina) & Sons';
const label = 'Al%20Noor%20%28Marina%29%20%26%20Sons';
const openDialog = jest.fn();

const openURL = jest.spyOn(Linking, 'openURL');
const canOpenURL = jest.spyOn(Linking, 'canOpenURL');
const choose = jest.spyOn(ActionSheetIOS, 'showActionSheetWithOptions');

const device = Platform.OS;
const on = (system: typeof Platform.OS) => void (Platform.OS = system);

beforeEach(() => {
  jest.clearAllMocks();
  openURL.mockResolvedValue();
  canOpenURL.mockResolvedValue(true);
});
afterAll(() => on(device));

it('opens the map of an Android phone, without a question', async () => {
  on('android');
  await openMapViewApplication(`${place},17`, name, openDialog);
  expect(openURL.mock.calls).toEqual([[`geo:0,0?q=${place}(${label})`]]);
  expect(choose).not.toHaveBeenCalled();
});

it.each([
  [0, [[`maps:0,0?q=${label}@${place}`]]],
  [1, [[`comgooglemaps-x-callback://?q=${encodeURIComponent(name)}@${place}`]]],
  [2, []],
])('lets the owner of an iPhone choose: option %i', async (option, opened) => {
  on('ios');
  choose.mockImplementation((_, answer) => answer(option));
  await openMapViewApplication(place, name, openDialog);
  expect(openURL.mock.calls).toEqual(opened);
});

it('says so when there is no location, and opens nothing for one that is no place', async () => {
  await openMapViewApplication(undefined, name, openDialog);
  expect(openDialog).toHaveBeenCalledWith({
    type: ALERT_TOAST,
    messageType: ALERT_TOAST_ERROR,
    message: 'Location is not available',
  });
  await openMapViewApplication('undefined,undefined', name, openDialog);
  expect(openURL).not.toHaveBeenCalled();
});
