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

/** @public Distinguishes the packages of partner clinics from the other rows of the appointment list. */
export const checkCareviaPackageType = (type: Text) => type === 'careviaPackage';

/** The name of the appointment list in reports, by the selected tab and filter. */
export function getApptListingScreenName(tab?: Text, filter?: Text) {
  const page = 'appointments';
  if (!tab || !filter) return page;
  const names = tab.toLowerCase() === 'all' ? [page, filter] : [page, filter, tab];
  return names.join(' ').toLowerCase();
}

const isOneOf = (text: Text, ...names: string[]) =>
  names.some(name => name.toLowerCase() === text?.toLowerCase());

const withTitle = (statusTitle: Text) => (statusBGColor: string, statusTxtColor: string) => ({
  statusTitle,
  statusBGColor,
  statusTxtColor,
});

/**
 * The state of a booking as a title with its colours. `highlight` selects the stronger colours.
 * @public
 */
export function getAppointmentStatusData(
  statusText: Text,
  { colors }: LegacyTheme,
  statusTitle: Text,
  highlight = false,
) {
  const withColors = withTitle(statusTitle);
  const good = withColors(colors.verifiedBg, colors.text.addressText);
  const waiting = withColors(colors.backgroundseashell, colors.text.pendingText);
  const otherwise = isOneOf(statusTitle, APPOINTMENT_COMPLETE)
    ? good
    : withColors(colors.backgroundwhiteSmoke, colors.errorColor);

  if (
    isOneOf(statusText, states.FEE_UNDER_PROCESS, states.PENDING_FEE, getLocalizedText('VisitStatus.feeOpen'))
  )
    return highlight ? withColors(colors.backgroundseashell, colors.pendingText) : otherwise;
  if (isOneOf(statusText, states.NOSHOW) || isOneOf(statusTitle, states.MISSED)) return waiting;
  if (
    isOneOf(statusText, APPOINTMENT_STATUS_FULFILLED) ||
    isOneOf(statusTitle, states.COMPLETED, states.CONFIRMED)
  )
    return highlight ? withColors(colors.greendarklight, colors.japaneseLaurel) : good;
  if (isOneOf(statusTitle, APPOINTMENT_STATUS_INPROGRESS)) return good;
  return isOneOf(statusTitle, states.PENDING_PAYMENT) ? waiting : otherwise;
}

/**
 * The title of a booking with its colours, which depend on the fee. The fee is "-" while the hospital is calculating
 * it. Online visits also have to be confirmed.
 * @public
 */
export function getBookingStatus(
  fee: Text,
  isConfirmed: boolean | null | undefined,
  appointmentType: Text,
  { colors }: LegacyTheme,
  statusTitle: Text,
) {
  const withColors = withTitle(statusTitle);
  if (isOneOf(statusTitle, states.CANCELLED, getLocalizedText('VisitStatus.cancelled')))
    return withColors(colors.backgroundwhiteSmoke, colors.errorColor);
  const hasFee = !!fee && fee !== '-';
  if (hasFee && (isConfirmed === true || !isOneOf(appointmentType, APPOINTMENT_TYPE.ONLINE)))
    return withColors(colors.verifiedBg, colors.japaneseLaurel);
  return withColors(colors.lightTreePoppy, colors.text.pendingText);
}
