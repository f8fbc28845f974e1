import { currentPayment, isPaid, paymentsFor } from '../bookings/payments.ts';
import { hoursAhead, offsetOf } from '../doctors/slots.ts';
import type { Call } from '../doors.ts';
import { careStaff } from '../seed/homecare/staff.ts';
import { sessionsOf, statusOf, statusOfVisit } from './bookings.ts';
import { isPackage, serviceOf } from './catalogue.ts';
import type { CareBooking, CareVisit } from './records.ts';
import { hoursOf, spanOf, type Period } from './slots.ts';

const HOUR = 60 * 60_000;

/** How long before a visit it is known who will come. */
const KNOWN_AHEAD = 48 * HOUR;

/** A moment as the market writes it, with its offset. */
const momentIn = (country: CareBooking['country'], time: number) =>
  new Date(time + hoursAhead[country] * HOUR).toISOString().slice(0, 19) + offsetOf(country);

export function paymentStatusOf({ state, now }: Call, booking: CareBooking) {
  const { id, reference, isCancelled } = booking;
  const order = state.orders[reference ?? ''];
  if (order && isPaid(order)) return 'PAID';
  // Who comes to the first visit takes the money there, if it wasn't paid before.
  const isCashTaken = booking.visits.some(visit => statusOfVisit(booking, visit, now) === 'COMPLETED');
  if (booking.isConfirmed && isCashTaken) return 'PAID';
  // Only for a cancelled booking: money that came too late has never paid for it.
  const isBack = isCancelled && paymentsFor(state, id).some(payment => payment.state === 'REVERSED');
  return isBack ? 'REFUNDED' : 'PENDING';
}

function servicesOf({ say }: Call, { services }: CareVisit) {
  return services.map(({ id, packageId }) => {
    const service = serviceOf(id)!;
    const offer = packageId ? serviceOf(packageId) : undefined;
    return {
      typeId: id,
      serviceName: say(service.name),
      serviceTime: service.minutes,
      type: isPackage(service) ? 'Packages' : 'Services',
      packageName: offer && say(offer.name),
      packageId,
    };
  });
}

/** The people who come, as soon as they are known. */
function providersOf({ say, now }: Call, booking: CareBooking, visit: CareVisit) {
  if (!booking.isConfirmed || spanOf(booking.country, visit.date, visit.period).start > now + KNOWN_AHEAD)
    return undefined;
  const team = careStaff.filter(person => person.team === serviceOf(visit.services[0]!.id)!.team);
  // The wish is stored in the words of whoever has it.
  const wanted = team.find(({ gender }) => Object.values(gender).includes(booking.gender ?? ''));
  return [wanted ?? team[0]!].map(({ id, name, gender, profession }) => ({
    id,
    name: say(name),
    profession: say(profession),
    gender: say(gender),
    vaccinationStatus: true,
  }));
}

/** As the booking service answers. */
export function bookingRecord(call: Call, booking: CareBooking) {
  const { now } = call;
  const { customer, patientId, latitude, longitude, country } = booking;
  return {
    bookingId: booking.id,
    bookingDateTime: momentIn(country, booking.heldAt),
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
        serviceProviders: providersOf(call, booking, visit)?.map(person => ({
          ...person,
          photo: `${call.url.origin}/static/doctors/${person.id}.svg`,
        })),
      };
    }),
  };
}
