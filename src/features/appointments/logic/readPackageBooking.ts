import { DATE_FORMATTER } from '@/base/constants/app';
import { APPOINTMENT_TYPE, APPT_FILTER_TYPE } from '@/base/constants/appointments';
import { dayjs, formatDate } from '@/base/helpers/datesLibrary';
import { getLocalizedText } from '@/base/texts/text';
import type { PackageBooking } from '../data/packageBookings';
import { partnerStatus, partnerTime } from '../shared/partnerBooking';
import type { ServiceRow } from './serviceRow';

const CLINIC = 'clinic';

/** What the list of appointments shows of a booked package. One that is neither to come nor over gives nothing. */
export function readPackageBooking(
  booking: PackageBooking,
  patient: ServiceRow['patient'],
): ServiceRow | undefined {
  const { flag, date = '', start_time: start, created_at: createdAt = '' } = booking;
  if (flag !== APPOINTMENT_TYPE.UPCOMING && flag !== APPOINTMENT_TYPE.PAST) return undefined;
  const isAtClinic = booking.booked_at === CLINIC;
  const day = formatDate(isAtClinic ? createdAt : date, DATE_FORMATTER.ddmmmyyyy);
  const dated = isAtClinic ? createdAt : date && start && `${date}T${start}Z`;
  return {
    isService: true,
    /** Another service counts appointments, and may have the same number. */
    id: `package-${booking.id}`,
    details: { name: 'PackageAppointmentDetails', id: String(booking.booking_id ?? booking.id) },
    start: dated && dayjs.utc(dated).isValid() ? dayjs.utc(dated).toISOString() : '',
    isPast: flag === APPOINTMENT_TYPE.PAST,
    kind: isAtClinic ? APPT_FILTER_TYPE.INPESRON : APPT_FILTER_TYPE.HOMECARE,
    // The clinic and the patient find a time later.
    when: isAtClinic
      ? [day && getLocalizedText('MyAppointments.bookedOn', { date: day })]
      : [day, [start, booking.end_time].map(partnerTime).filter(Boolean).join(' – ')],
    what: 'MyAppointments.package',
    ...partnerStatus(booking.status),
    name: booking.service_details?.name ?? '',
    place: (isAtClinic ? booking.facility?.name : getLocalizedText('MyAppointments.homecare')) ?? '',
    patient,
  };
}
