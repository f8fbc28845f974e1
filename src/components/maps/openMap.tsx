import type { ComponentType } from 'react';
import { ActionSheetIOS, Linking, Platform } from 'react-native';
import type { DialogData } from '@/base/store/slices/commonUI';
import { ALERT_TOAST, ALERT_TOAST_ERROR } from '@/base/constants/app';
import { openDefaultMap } from '@/base/helpers/linksOpen';
import { getLocalizedText } from '@/base/texts/text';
import { openAddress } from '@/platform/openAddress';

/**
 * Opens the device's map at a place; on an iPhone its owner chooses the map. What the device can't open stays without
 * a message.
 *
 * @param location Latitude and longitude with a comma between them.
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

  const [place, label] = [`${latitude},${longitude}`, encodeURIComponent(name)];
  try {
    if (!(await Linking.canOpenURL('maps:'))) return openDeviceMap();
  } catch {
    return void openAddress(`comgooglemapsurl://www.google.com/maps?f=d&daddr=${label}&sll=${place}`);
  }
  const maps = [openDeviceMap, () => openAddress(`comgooglemaps-x-callback://?q=${label}@${place}`)];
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
    chosen => void maps[chosen]?.(),
  );
}

/** @public Makes a wrapper that hands a screen, beside all its properties, the way to the device's map. */
export const OpenMap =
  () =>
  <Props extends object>(
    Screen: ComponentType<Props & { openMapViewApplication: typeof openMapViewApplication }>,
  ) =>
    function WithMap(given: Props) {
      return <Screen {...given} openMapViewApplication={openMapViewApplication} />;
    };
