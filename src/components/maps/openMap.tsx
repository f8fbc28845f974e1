import type { ComponentType } from 'react';
import { ActionSheetIOS, Linking, Platform } from 'react-native';
import { ALERT_TOAST, ALERT_TOAST_ERROR } from '@/base/constants/app';
import { openDefaultMap } from '@/base/helpers/linksOpen';
import type { DialogData } from '@/base/store/slices/commonUI';
import { getLocalizedText } from '@/base/texts/text';
import { openAddress } from '@/platform/openAddress';

/**
 * Opens a location in the device's map. On an iPhone the user selects the map app. If the device can't open the map, no
 * message is shown.
 *
 * @param location Latitude and longitude, separated by a comma.
 */
export async function openMapViewApplication(
  location: string | null | undefined,
  name: string,
  openDialog: (dialog: DialogData) => void,
) {
  if (!location) {
    openDialog({
      type: ALERT_TOAST,
      messageType: ALERT_TOAST_ERROR,
      message: getLocalizedText('Maps.none'),
    });
    return;
  }
  const [latitude, longitude] = location.split(',').map(parseFloat);
  if (!Number.isFinite(latitude) || !Number.isFinite(longitude)) return;
  const openDeviceMap = () => openDefaultMap({ latitude: latitude!, longitude: longitude! }, name);
  if (Platform.OS !== 'ios') return openDeviceMap();

  const [coordinates, label] = [`${latitude},${longitude}`, encodeURIComponent(name)];
  try {
    if (!(await Linking.canOpenURL('maps:'))) return openDeviceMap();
  } catch {
    return void openAddress(`comgooglemapsurl://www.google.com/maps?f=d&daddr=${label}&sll=${coordinates}`);
  }
  const maps = [openDeviceMap, () => openAddress(`comgooglemaps-x-callback://?q=${label}@${coordinates}`)];
  ActionSheetIOS.showActionSheetWithOptions(
    {
      message: getLocalizedText('Maps.choose'),
      options: [
        getLocalizedText('Maps.apple'),
        getLocalizedText('Maps.google'),
        getLocalizedText('Maps.cancel'),
      ],
      cancelButtonIndex: maps.length,
    },
    index => void maps[index]?.(),
  );
}

/** @public Creates a wrapper that adds the function `openMapViewApplication` to the props of a screen. */
export const OpenMap =
  () =>
  <Props extends object>(
    Screen: ComponentType<Props & { openMapViewApplication: typeof openMapViewApplication }>,
  ) =>
    function WithMap(props: Props) {
      return <Screen {...props} openMapViewApplication={openMapViewApplication} />;
    };
