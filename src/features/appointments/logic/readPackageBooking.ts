import { DATE_FORMATTER, TIME_FORMAT } from '@/base/constants/app';
import { APPOINTMENT_STATUS, APPOINTMENT_TYPE, APPT_FILTER_TYPE } from '@/base/constants/appointments';
import { dayjs, inUserLanguage } from '@/base/helpers/datesLibrary';
import { getLocalizedText } from '@/base/texts/text';
import type { PackageBooking } from '../data/packageBookings';
import type { ServiceRow } from './serviceRow';

const CLINIC = 'clinic';

const states = {
  booked: [APPOINTMENT_STATUS.CONFIRMED, 'VisitStatus.booked'],
  confirmed: [APPOINTMENT_STATUS.CONFIRMED, 'VisitStatus.booked'],
  completed: [APPOINTMENT_STATUS.COMPLETED, 'VisitStatus.completed'],
  cancelled: [APPOINTMENT_STATUS.CANCELLED, 'VisitStatus.cancelled'],
  'pending payment': [APPOINTMENT_STATUS.PENDING_PAYMENT, 'VisitStatus.unpaid'],
} as const;

/** A partner's times are those of the place. They are shown as they are written. */
const timeIn = (written?: string) =>
  written ? inUserLanguage(dayjs.utc(`2000-01-01T${written}`), TIME_FORMAT) : '';

/** What the list of appointments shows of a booked package. One that is neither to come nor over gives nothing. */
export function readPackageBooking(
  booking: PackageBooking,
  patient: ServiceRow['patient'],
): ServiceRow | undefined {
  const { flag, date = '', start_time: start, created_at: createdAt = '', status = '' } = booking;
  if (flag !== APPOINTMENT_TYPE.UPCOMING && flag !== APPOINTMENT_TYPE.PAST) return undefined;
  const isAtClinic = booking.booked_at === CLINIC;
  const day = isAtClinic ? createdAt : date;
  const dated = isAtClinic ? createdAt : date && start && `${date}T${start}Z`;
  const [state, text] = states[status.toLowerCase() as keyof typeof states] ?? [status, undefined];
  return {
    isService: true,
    /** Another service counts appointments, and may have the same number. */
    id: `package-${booking.id}`,
    details: { name: 'PackageAppointmentDetails', id: String(booking.booking_id ?? booking.id) },
    start: dated && dayjs.utc(dated).isValid() ? dayjs.utc(dated).toISOString() : '',
    isUndated: isAtClinic || undefined,
    isPast: flag === APPOINTMENT_TYPE.PAST,
    kind: isAtClinic ? APPT_FILTER_TYPE.INPESRON : APPT_FILTER_TYPE.HOMECARE,
    when: [
      day && inUserLanguage(day, DATE_FORMATTER.ddmmmyyyy),
      isAtClinic ? '' : [start, booking.end_time].map(timeIn).filter(Boolean).join(' – '),
    ],
    what: 'MyAppointments.package',
    status: state,
    displayStatus: text && getLocalizedText(text),
    name: booking.service_details?.name ?? '',
    place: booking.facility?.name ?? '',
    patient,
  };
}
