/*
 * Turns pending care payments into rows for the list of appointments, one for each visit in a
 * payment. The hook picks the payments that are held, belong to a listed person and aren't among
 * the known bookings, and toRows builds their rows.
 */
import { DATE_FORMATTER } from '@/base/constants/app';
import { APPOINTMENT_STATUS, APPT_FILTER_TYPE } from '@/base/constants/appointments';
import { getLocalizedTimeWithMeridiem } from '@/base/helpers/dates';
import { formatDate } from '@/base/helpers/datesLibrary';
import { joinLabels } from '@/components/visibility/joinLabels';
import type { Payment } from '@/features/payment/shared/purchaseAdapter';
import { usePendingPayments } from '@/features/payment/shared/usePendingPayments';
import type { HeldVisits } from '../shared/heldVisits';
import type { ServiceRow } from './serviceRow';

/**
 * The index keeps row ids apart within a payment: two visits under id 7 become 7-0 and 7-1, while
 * both open the details of 7.
 */
const toRows = (payment: Payment<HeldVisits>, patient: ServiceRow['patient']) =>
  (payment.thing.visits ?? []).map(({ names, date, hours }, index): ServiceRow => ({
    isService: true,
    id: `${payment.thing.id}-${index}`,
    details: { name: 'HomecareAppointmentDetails', id: payment.thing.id },
    payment,
    start: date,
    isPast: false,
    kind: APPT_FILTER_TYPE.HOMECARE,
    when: [formatDate(date, DATE_FORMATTER.ddmmmyyyy), getLocalizedTimeWithMeridiem(hours)],
    what: 'MyAppointments.careAtHome',
    name: joinLabels(...names),
    status: APPOINTMENT_STATUS.PENDING_PAYMENT,
    place: '',
    patient,
  }));

/** Visits at home that these people have paid, while a bank checks that: they aren't booked yet. */
export const useHeldVisits = (
  people: readonly { id: string; name: string }[],
  /** The numbers of the bookings that are known. */
  booked: readonly string[] = [],
) =>
  usePendingPayments<HeldVisits>('care').flatMap(payment => {
    const { isHeld, bookingId, customerId } = payment.thing;
    const patient = people.find(({ id }) => id === customerId);
    // Once the booking is known its held rows disappear, so that a visit isn't listed twice.
    // Payments of people outside the list are dropped too.
    return isHeld && patient && !booked.includes(bookingId) ? toRows(payment, patient) : [];
  });
