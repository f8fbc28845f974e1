import { deferredToast } from '@/server/network/toasts';
import { CommonImages } from '@/base/pictures/commonImages';
import type { Picture } from '@/base/pictures/picture';
import { getLocalizedText } from '@/base/texts/text';
import { deviceEvents } from '@/platform/events';

/** What a hint offers to do. */
export const LocationViewToolTipActions = {
  OPEN_LOCATION_SETTINGS: 'OPEN_LOCATION_SETTINGS',
  CHANGE_ADDRESS: 'CHANGE_ADDRESS',
} as const;

/** What is said about the address: in a toast, and in a hint at the line that names the area. */
export interface LocationRemark {
  toastIcon?: Picture;
  toastMessage?: string;
  tooltipMessage?: string;
  tooltipAction?: { action: keyof typeof LocationViewToolTipActions; text: string };
  /** Takes the hint away. */
  hideTooltip?: boolean;
}

const remark = (said: LocationRemark) => deviceEvents.emit('ShowTooltipAndToast', said);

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
} satisfies Record<string, () => LocationRemark>;

/** Shown by the line that names the area, if that is on the screen. */
export const showHint = (name: keyof typeof hints) => remark(hints[name]());
export const hideHint = () => remark({ hideTooltip: true });

/** Says to which of the saved addresses things go from now on. */
export function tellAddress(addressType: string, isFarAway = false) {
  const toastMessage = getLocalizedText('EpharmacyAddress.locationSetTo', { addressType });
  deferredToast(toastMessage);
  remark({ toastIcon: CommonImages.WHITE_LOCATION, toastMessage, ...(isFarAway && hints.farAway()) });
}
