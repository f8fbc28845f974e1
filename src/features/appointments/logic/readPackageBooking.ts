import { DATE_FORMATTER, TIME_FORMAT } from '@/base/constants/app';
import { APPOINTMENT_TYPE, APPT_FILTER_TYPE } from '@/base/constants/appointments';
import { dayjs, inUserLanguage } from '@/base/helpers/datesLibrary';
import type { PackageBooking } from '../data/packageBookings';

const CLINIC = 'clinic';

/** A partner's times are those of the place. They are shown as they are written. */
const timeIn = (written?: string) =>
  written ? inUserLanguage(dayjs.utc(`2000-01-01T${written}`), TIME_FORMAT) : '';

/** What the list of appointments shows of a booked package. One that is neither to come nor over gives nothing. */
export function readPackageBooking(booking: PackageBooking) {
  const { flag, date = '', start_time: start, created_at: createdAt = '' } = booking;
  if (flag !== APPOINTMENT_TYPE.UPCOMING && flag !== APPOINTMENT_TYPE.PAST) return undefined;
  const isAtClinic = booking.booked_at === CLINIC;
  const day = isAtClinic ? createdAt : date;
  const dated = isAtClinic ? createdAt : date && start && `${date}T${start}Z`;
  return {
    isPackage: true as const,
    /** Another service counts appointments, and may have the same number. */
    id: `package-${booking.id}`,
    bookingId: String(booking.booking_id ?? booking.id),
    /** Empty without a time. */
    start: dated && dayjs.utc(dated).isValid() ? dayjs.utc(dated).toISOString() : '',
    isPast: flag === APPOINTMENT_TYPE.PAST,
    kind: isAtClinic ? APPT_FILTER_TYPE.INPESRON : APPT_FILTER_TYPE.HOMECARE,
    day: day && inUserLanguage(day, DATE_FORMATTER.ddmmmyyyy),
    time: isAtClinic ? '' : [start, booking.end_time].map(timeIn).filter(Boolean).join(' – '),
    status: booking.status?.toLowerCase() ?? '',
    name: booking.service_details?.name ?? '',
    place: booking.facility?.name ?? '',
  };
}

export type PackageRow = NonNullable<ReturnType<typeof readPackageBooking>>;
