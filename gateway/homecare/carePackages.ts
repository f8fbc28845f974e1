/*
 * Confirmed bookings that contain a package of care are listed here as a FHIR bundle of
 * appointments. carePackages checks the patient and selects the bookings, and toAppointment then
 * describes each one by its patient, address and services, without a time or a stage.
 */
import type { Appointment } from 'fhir/r4';
import { toExtensions } from '../../src/base/helpers/fhir.ts';
import { patientIdsOf } from '../accounts.ts';
import type { PatientCall } from '../doors.ts';
import { notYours } from '../refusals.ts';
import { isPackage, serviceOf } from './catalogue.ts';
import type { CareBooking } from './records.ts';

function toAppointment({ say }: PatientCall, booking: CareBooking): Appointment {
  // The services of all visits end up in one flat list, so the result doesn't show which visit a
  // service belongs to.
  const items = booking.visits
    .flatMap(({ services }) => services)
    .map(({ id, packageId }) => {
      const name = say(serviceOf(id)!.name);
      const packageName = packageId ? say(serviceOf(packageId)!.name) : undefined;
      const serviceType = packageName ? 'Services' : 'Packages';
      return {
        url: 'service',
        extension: toExtensions({ serviceType, name, packageName, packageId: packageId ?? id }),
      };
    });
  const actor = {
    type: 'Patient',
    reference: booking.patientId,
    extension: toExtensions({ address: booking.customer.address }),
  };
  return {
    resourceType: 'Appointment',
    status: 'booked',
    participant: [{ status: 'accepted', actor }],
    extension: [...toExtensions({ bookingId: booking.id }), { url: 'services', extension: items }],
  };
}

/** The packages of care at home that somebody has booked, as the appointment service lists them. */
export function carePackages(call: PatientCall) {
  const { state, account, query } = call;
  const patient = query.patient || account.patientId;
  // The patient comes from the query, so it must be one of the account's own before any booking is
  // read.
  if (!patientIdsOf(account).includes(patient)) throw notYours();
  // One package service in any visit is enough for a booking to be listed. If none matches, the
  // bundle has an empty entry list.
  const entry = Object.values(state.careBookings)
    .filter(
      ({ accountId, isConfirmed, isCancelled }) => accountId === account.id && isConfirmed && !isCancelled,
    )
    .filter(({ patientId }) => patient === account.patientId || patientId === patient)
    .filter(({ visits }) =>
      visits.some(({ services }) =>
        services.some(({ id, packageId }) => packageId || isPackage(serviceOf(id)!)),
      ),
    )
    .map(booking => ({ resource: toAppointment(call, booking) }));
  return { resourceType: 'Bundle', entry, meta: { extension: [] } };
}
