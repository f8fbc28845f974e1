import { currentPayment, isPaid, paymentsFor } from '../bookings/payments.ts';
import { utcOffsetHours, getUtcOffset } from '../doctors/slots.ts';
import type { Call } from '../routers.ts';
import { careStaff } from '../seed/homecare/staff.ts';
import { sessionsOf, statusOf, statusOfVisit } from './bookings.ts';
import { isPackage, findService } from './catalogue.ts';
import type { CareBooking, CareVisit } from './records.ts';
import { hoursOf, spanOf, type Period } from './slots.ts';

const HOUR = 60 * 60_000;

/** How long before a visit its staff is known. */
const STAFF_KNOWN_BEFORE = 48 * HOUR;

/** A timestamp in the market's time zone, with its offset. */
const toMarketTime = (country: CareBooking['country'], time: number) =>
  new Date(time + utcOffsetHours[country] * HOUR).toISOString().slice(0, 19) + getUtcOffset(country);

export function paymentStatusOf({ state, now }: Call, booking: CareBooking) {
  const { id, reference, isCancelled } = booking;
  const order = state.orders[reference ?? ''];
  if (order && isPaid(order)) return 'PAID';
  // If the booking wasn't paid before, the staff of the first visit takes the money.
  const isPaidInCash = booking.visits.some(visit => statusOfVisit(booking, visit, now) === 'COMPLETED');
  if (booking.isConfirmed && isPaidInCash) return 'PAID';
  // Only for a cancelled booking: a payment that came too late has never paid for one.
  const isRefunded = isCancelled && paymentsFor(state, id).some(payment => payment.state === 'REVERSED');
  return isRefunded ? 'REFUNDED' : 'PENDING';
}

function servicesOf({ translate }: Call, { services }: CareVisit) {
  return services.map(({ id, packageId }) => {
    const service = findService(id)!;
    const offer = packageId ? findService(packageId) : undefined;
    return {
      typeId: id,
      serviceName: translate(service.name),
      serviceTime: service.minutes,
      type: isPackage(service) ? 'Packages' : 'Services',
      packageName: offer && translate(offer.name),
      packageId,
    };
  });
}

/** The staff of a visit, as soon as it is known. */
function staffOf({ translate, now }: Call, booking: CareBooking, visit: CareVisit) {
  if (
    !booking.isConfirmed ||
    spanOf(booking.country, visit.date, visit.period).start > now + STAFF_KNOWN_BEFORE
  )
    return undefined;
  const team = careStaff.filter(person => person.team === findService(visit.services[0]!.id)!.team);
  // The preferred gender is stored as a text in the patient's language.
  const preferred = team.find(({ gender }) => Object.values(gender).includes(booking.gender ?? ''));
  return [preferred ?? team[0]!].map(({ id, name, gender, profession }) => ({
    id,
    name: translate(name),
    profession: translate(profession),
    gender: translate(gender),
    vaccinationStatus: true,
  }));
}

/** A booking, as the booking service answers. */
export function bookingRecord(call: Call, booking: CareBooking) {
  const { now } = call;
  const { customer, patientId, latitude, longitude, country } = booking;
  return {
    bookingId: booking.id,
    bookingDateTime: toMarketTime(country, booking.heldAt),
    status: statusOf(booking, now),
    paymentStatus: paymentStatusOf(call, booking),
    paymentReference: currentPayment(call.state, booking.id)?.reference,
    totalAmountOfAllServices: booking.amount / 100,
    CurrencyCode: country === 'SA' ? 'SAR' : 'AED',
    customerInfo: { customerId: patientId, ...customer, latitude: `${latitude}`, longitude: `${longitude}` },
    gender: booking.gender,
    symptoms: booking.symptoms,
    consignments: booking.visits.map((visit, index) => {
      const status = statusOfVisit(booking, visit, now);
      const services = servicesOf(call, visit);
      return {
        id: index + 1,
        consignmentId: visit.id,
        status,
        serviceDuration: services.reduce((sum, { serviceTime }) => sum + serviceTime, 0),
        serviceDateTime: visit.date,
        schedule: visit.period,
        slotTimings: hoursOf(visit.period as Period),
        isReschedule: status === 'BOOKED',
        sessions: sessionsOf(visit),
        bookedservices: services,
        serviceProviders: staffOf(call, booking, visit)?.map(person => ({
          ...person,
          photo: `${call.url.origin}/static/doctors/${person.id}.svg`,
        })),
      };
    }),
  };
}
