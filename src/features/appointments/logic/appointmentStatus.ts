import {
  APPOINTMENT_COMPLETE,
  APPOINTMENT_STATUS as states,
  APPOINTMENT_STATUS_FULFILLED,
  APPOINTMENT_STATUS_INPROGRESS,
  APPOINTMENT_TYPE,
} from '@/base/constants/appointments';
import { getLocalizedText } from '@/base/texts/text';
import type { LegacyTheme } from '@/base/theme/legacy';

type Text = string | null | undefined;

/** @public Tells the partner clinics' packages from the other rows of my appointments. */
export const checkCareviaPackageType = (type: Text) => type === 'careviaPackage';

/** My appointments in reports, by the chosen tab and filter. */
export function getApptListingScreenName(tab?: Text, filter?: Text) {
  const page = 'appointments';
  if (!tab || !filter) return page;
  const names = tab.toLowerCase() === 'all' ? [page, filter] : [page, filter, tab];
  return names.join(' ').toLowerCase();
}

const isOneOf = (text: Text, ...names: string[]) =>
  names.some(name => name.toLowerCase() === text?.toLowerCase());

const titled = (statusTitle: Text) => (statusBGColor: string, statusTxtColor: string) => ({
  statusTitle,
  statusBGColor,
  statusTxtColor,
});

/**
 * The state of a booking as a title on its colours. `highlight` asks for the stronger ones.
 * @public
 */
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

  if (
    isOneOf(statusText, states.FEE_UNDER_PROCESS, states.PENDING_FEE, getLocalizedText('VisitStatus.feeOpen'))
  )
    return highlight ? on(colors.backgroundseashell, colors.pendingText) : otherwise;
  if (isOneOf(statusText, states.NOSHOW) || isOneOf(statusTitle, states.MISSED)) return waiting;
  if (
    isOneOf(statusText, APPOINTMENT_STATUS_FULFILLED) ||
    isOneOf(statusTitle, states.COMPLETED, states.CONFIRMED)
  )
    return highlight ? on(colors.greendarklight, colors.japaneseLaurel) : good;
  if (isOneOf(statusTitle, APPOINTMENT_STATUS_INPROGRESS)) return good;
  return isOneOf(statusTitle, states.PENDING_PAYMENT) ? waiting : otherwise;
}

/**
 * The same for a booking whose fee decides, which is "-" while it is worked out. Online it takes the confirmation, too.
 * @public
 */
export function getBookingStatus(
  fee: Text,
  isConfirmed: boolean | null | undefined,
  appointmentType: Text,
  { colors }: LegacyTheme,
  statusTitle: Text,
) {
  const on = titled(statusTitle);
  if (isOneOf(statusTitle, states.CANCELLED, getLocalizedText('VisitStatus.cancelled')))
    return on(colors.backgroundwhiteSmoke, colors.errorColor);
  const hasFee = !!fee && fee !== '-';
  if (hasFee && (isConfirmed === true || !isOneOf(appointmentType, APPOINTMENT_TYPE.ONLINE)))
    return on(colors.verifiedBg, colors.japaneseLaurel);
  return on(colors.lightTreePoppy, colors.text.pendingText);
}
