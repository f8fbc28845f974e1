import { CommonImages } from '@/base/pictures/commonImages';
import type { Picture } from '@/base/pictures/picture';
import { getLocalizedText } from '@/base/texts/text';
import { deviceEvents } from '@/platform/events';
import { deferredToast } from '@/server/network/toasts';

/** The action that a hint offers. */
export const LocationViewToolTipActions = {
  OPEN_LOCATION_SETTINGS: 'OPEN_LOCATION_SETTINGS',
  CHANGE_ADDRESS: 'CHANGE_ADDRESS',
} as const;

/** A message about the delivery address: a toast, a hint below the name of the area, or both. */
export interface LocationMessage {
  toastIcon?: Picture;
  toastMessage?: string;
  tooltipMessage?: string;
  tooltipAction?: { action: keyof typeof LocationViewToolTipActions; text: string };
  /** Closes the hint. */
  hideTooltip?: boolean;
}

const sendMessage = (message: LocationMessage) => deviceEvents.emit('ShowTooltipAndToast', message);

const hints = {
  farAway: () => ({
    tooltipMessage: getLocalizedText('EpharmacyAddress.farAway'),
    tooltipAction: {
      action: LocationViewToolTipActions.CHANGE_ADDRESS,
      text: getLocalizedText('Prescription_eRx.changeAddress'),
    },
  }),
  positionIsOff: () => ({
    tooltipMessage: getLocalizedText('EpharmacyAddress.enableLocationTooltip'),
    tooltipAction: {
      action: LocationViewToolTipActions.OPEN_LOCATION_SETTINGS,
      text: getLocalizedText('EpharmacyAddress.settings'),
    },
  }),
} satisfies Record<string, () => LocationMessage>;

/** Shows a hint below the name of the area, if the screen contains `LocationView`. */
export const showHint = (name: keyof typeof hints) => sendMessage(hints[name]());
export const hideHint = () => sendMessage({ hideTooltip: true });

/** Tells the user which saved address is now used for deliveries. */
export function announceAddress(addressType: string, isFarAway = false) {
  const toastMessage = getLocalizedText('EpharmacyAddress.locationSetTo', { addressType });
  deferredToast(toastMessage);
  sendMessage({ toastIcon: CommonImages.WHITE_LOCATION, toastMessage, ...(isFarAway && hints.farAway()) });
}
