import { DATE_FORMATTER } from '@/base/constants/app';
import { APPOINTMENT_TYPE, APPT_FILTER_TYPE } from '@/base/constants/appointments';
import { dayjs, formatDate } from '@/base/helpers/datesLibrary';
import { getLocalizedText } from '@/base/texts/text';
import type { PackageBooking } from '../data/packageBookings';
import { partnerStatus, formatPartnerTime } from '../shared/partnerBooking';
import type { ServiceRow } from './serviceRow';

const CLINIC = 'clinic';

/** Reads a booked package for the list of appointments. Returns nothing if the package is neither upcoming nor past. */
export function readPackageBooking(
  booking: PackageBooking,
  patient: ServiceRow['patient'],
): ServiceRow | undefined {
  const { flag, date = '', start_time: start, created_at: createdAt = '' } = booking;
  if (flag !== APPOINTMENT_TYPE.UPCOMING && flag !== APPOINTMENT_TYPE.PAST) return undefined;
  const isAtClinic = booking.booked_at === CLINIC;
  const day = formatDate(isAtClinic ? createdAt : date, DATE_FORMATTER.ddmmmyyyy);
  const startTime = isAtClinic ? createdAt : date && start && `${date}T${start}Z`;
  return {
    isService: true,
    /** Another service numbers the visits, so a visit may have the same number. */
    id: `package-${booking.id}`,
    details: { name: 'PackageAppointmentDetails', id: String(booking.booking_id ?? booking.id) },
    start: startTime && dayjs.utc(startTime).isValid() ? dayjs.utc(startTime).toISOString() : '',
    isPast: flag === APPOINTMENT_TYPE.PAST,
    kind: isAtClinic ? APPT_FILTER_TYPE.INPESRON : APPT_FILTER_TYPE.HOMECARE,
    // The clinic and the patient agree on a time later.
    timeTexts: isAtClinic
      ? [day && getLocalizedText('MyAppointments.bookedOn', { date: day })]
      : [day, [start, booking.end_time].map(formatPartnerTime).filter(Boolean).join(' – ')],
    typeLabel: 'MyAppointments.package',
    ...partnerStatus(booking.status),
    name: booking.service_details?.name ?? '',
    location: (isAtClinic ? booking.facility?.name : getLocalizedText('MyAppointments.homecare')) ?? '',
    patient,
  };
}
