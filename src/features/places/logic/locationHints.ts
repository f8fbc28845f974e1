import type { TextKey } from '@/base/texts/text';
import { deviceEvents } from '@/platform/events';

/** What a hint offers to do. */
export const LocationViewToolTipActions = {
  OPEN_LOCATION_SETTINGS: 'OPEN_LOCATION_SETTINGS',
  CHANGE_ADDRESS: 'CHANGE_ADDRESS',
} as const;

export interface LocationHint {
  message: TextKey;
  action: keyof typeof LocationViewToolTipActions;
  actionText: TextKey;
}

const hints = {
  farAway: {
    message: 'EpharmacyAddress.farAway',
    action: LocationViewToolTipActions.CHANGE_ADDRESS,
    actionText: 'Prescription_eRx.changeAddress',
  },
  positionIsOff: {
    message: 'EpharmacyAddress.enableLocationTooltip',
    action: LocationViewToolTipActions.OPEN_LOCATION_SETTINGS,
    actionText: 'EpharmacyAddress.settings',
  },
} satisfies Record<string, LocationHint>;

/** Shown by the line that names the area, if that is on the screen. */
export const showHint = (name: keyof typeof hints) => deviceEvents.emit('ShowTooltipAndToast', hints[name]);
export const hideHint = () => deviceEvents.emit('ShowTooltipAndToast');
export const onHint = (listener: (hint?: LocationHint) => void) =>
  deviceEvents.on('ShowTooltipAndToast', listener);
