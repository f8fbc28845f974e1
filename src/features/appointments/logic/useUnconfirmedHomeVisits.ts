/*
 * Turns held home-care payments into rows for a list of appointments. The hook goes through the
 * pending payments of type 'care', matches each order's customer with one of the given people, and
 * leaves out orders whose booking is already known. For the orders that remain, toRows makes one
 * row per visit, so a single payment can fill several rows.
 */
import { DATE_FORMATTER } from '@/base/constants/app';
import { APPOINTMENT_STATUS, APPT_FILTER_TYPE } from '@/base/constants/appointments';
import { getLocalizedTimeWithMeridiem } from '@/base/helpers/dates';
import { formatDate } from '@/base/helpers/datesLibrary';
import { isSameId } from '@/base/helpers/ids';
import { joinLabels } from '@/components/visibility/joinLabels';
import type { Payment } from '@/features/payment/shared/purchaseAdapter';
import { usePendingPayments } from '@/features/payment/shared/usePendingPayments';
import type { StoredHomeVisits } from '../shared/storedHomeVisits';
import type { ServiceRow } from './serviceRow';

/**
 * The index keeps the row ids of one order apart: an order 'A1' with two visits gives 'A1-0' and
 * 'A1-1'. Both rows open the details under the plain order id 'A1'.
 */
const toRows = (payment: Payment<StoredHomeVisits>, patient: ServiceRow['patient']) =>
  payment.order.visits.map(({ names, date, hours }, index): ServiceRow => ({
    isService: true,
    id: `${payment.order.id}-${index}`,
    details: { name: 'HomecareAppointmentDetails', id: payment.order.id },
    payment,
    start: date,
    isPast: false,
    kind: APPT_FILTER_TYPE.HOMECARE,
    timeTexts: [formatDate(date, DATE_FORMATTER.ddmmmyyyy), getLocalizedTimeWithMeridiem(hours)],
    typeLabel: 'MyAppointments.careAtHome',
    name: joinLabels(...names),
    status: APPOINTMENT_STATUS.PENDING_PAYMENT,
    location: '',
    patient,
  }));

/** Home visits that these patients have paid, but which aren't booked yet because a bank is checking the payment. */
export const useUnconfirmedHomeVisits = (
  people: readonly { id: string; name: string }[],
  /** The ids of bookings that the server knows already. */
  bookedIds: readonly string[] = [],
) =>
  usePendingPayments<StoredHomeVisits>('care').flatMap(payment => {
    const { isHeld, bookingId, customerId } = payment.order;
    const patient = people.find(({ id }) => isSameId(id, customerId));
    // An order whose customer isn't among these people gives an empty array, which flatMap drops.
    // The check against bookedIds prevents a second row for a visit that the server already lists.
    return isHeld && patient && !bookedIds.some(id => isSameId(id, bookingId))
      ? toRows(payment, patient)
      : [];
  });
