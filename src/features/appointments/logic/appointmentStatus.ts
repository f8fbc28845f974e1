import {
  APPOINTMENT_COMPLETE,
  APPOINTMENT_STATUS,
  APPOINTMENT_STATUS_FULFILLED,
  APPOINTMENT_STATUS_INPROGRESS,
  APPOINTMENT_TYPE,
} from '@/base/constants/appointments';
import type { LegacyTheme } from '@/base/theme/legacy';
import { getLocalizedText } from '@/base/texts/text';

type Text = string | null | undefined;

const isOneOf = (text: Text, ...states: string[]) =>
  states.some(state => state.toLowerCase() === text?.toLowerCase());

const titled = (statusTitle: Text) => (statusBGColor: string, statusTxtColor: string) => ({
  statusTitle,
  statusBGColor,
  statusTxtColor,
});

/** A booking's state as a title on its colours. `highlight` asks for the stronger ones. */
export function getAppointmentStatusData(
  statusText: Text,
  { colors }: LegacyTheme,
  statusTitle: Text,
  highlight = false,
) {
  const on = titled(statusTitle);
  const good = on(colors.verifiedBg, colors.text.addressText);
  const waiting = on(colors.backgroundseashell, colors.text.pendingText);
  const otherwise = isOneOf(statusTitle, APPOINTMENT_COMPLETE)
    ? good
    : on(colors.backgroundwhiteSmoke, colors.errorColor);

  if (statusText === getLocalizedText('BookingConfirmation.feesUnderProcess'))
    return highlight ? on(colors.backgroundseashell, colors.pendingText) : otherwise;
  if (isOneOf(statusText, APPOINTMENT_STATUS.NOSHOW) || isOneOf(statusTitle, APPOINTMENT_STATUS.MISSED))
    return waiting;
  if (
    isOneOf(statusText, APPOINTMENT_STATUS_FULFILLED) ||
    isOneOf(statusTitle, APPOINTMENT_STATUS.COMPLETED, APPOINTMENT_STATUS.CONFIRMED)
  )
    return highlight ? on(colors.greendarklight, colors.japaneseLaurel) : good;
  if (isOneOf(statusTitle, APPOINTMENT_STATUS_INPROGRESS)) return good;
  return isOneOf(statusTitle, APPOINTMENT_STATUS.PENDING_PAYMENT) ? waiting : otherwise;
}

/** The same for a booking whose fee ("-" while it is worked out) decides. Online it also takes the confirmed flag. */
export function getBookingStatus(
  fee: Text,
  isConfirmed: boolean | null | undefined,
  appointmentType: Text,
  { colors }: LegacyTheme,
  statusTitle: Text,
) {
  const on = titled(statusTitle);
  if (statusTitle === getLocalizedText('BookingConfirmation.cancelled'))
    return on(colors.backgroundwhiteSmoke, colors.errorColor);
  const hasFee = Boolean(fee) && fee !== '-';
  if (hasFee && (isConfirmed === true || !isOneOf(appointmentType, APPOINTMENT_TYPE.ONLINE)))
    return on(colors.verifiedBg, colors.japaneseLaurel);
  return on(colors.lightTreePoppy, colors.text.pendingText);
}

/** Tells the partner clinics' packages from the other rows of my appointments. */
export const checkCareviaPackageType = (type: Text) => type === 'careviaPackage';

/** My appointments in reports, by the chosen tab and filter. */
export function getApptListingScreenName(tab?: Text, filter?: Text) {
  const page = 'appointments';
  if (!tab || !filter) return page;
  const names = tab.toLowerCase() === 'all' ? [page, filter] : [page, filter, tab];
  return names.join(' ').toLowerCase();
}
