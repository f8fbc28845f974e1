/**
 * Builds the route parameters for the checkout screens out of a single invented visit. Smaller
 * objects are spread into larger ones, from the time through the slot and the booking to the
 * checkout, so the screens agree on the doctor, the patient and the time. A change to one of the
 * inner objects reaches each screen that includes it.
 */
const start = '2030-01-06T12:00:00+03:00';
const end = '2030-01-06T12:20:00+03:00';

const appointmentData = {
  resourceType: 'Appointment',
  id: '1',
  status: 'booked',
  start,
  end,
  participant: [
    { actor: { type: 'Patient', reference: '9665510000000' } },
    { actor: { type: 'Practitioner', reference: '2001', display: 'Dr. Saud Al Rashid' } },
    { actor: { type: 'Location', display: 'Pellio Hospital' } },
  ],
  extension: [
    { url: 'paymentAmount', valueString: '400.00' },
    { url: 'appointmentMode', valueString: 'Online' },
  ],
};
/**
 * This repeats `start` as a date and a clock time: 12:00 at +03:00 is '12:00 PM'. Change them
 * together.
 */
const time = { date: '2030-01-06', time: '12:00 PM', consultationType: 'Online' };
const selectedSlotResource = {
  ...time,
  isBooked: false,
  insuranceCovered: false,
  selectedResource: {
    slotId: '1',
    startTime: start,
    endTime: end,
    facilityRegistrationNumber: 'MOH-201',
    doctorHisId: 'D2001',
  },
};
/**
 * The ids have to agree with the participants of the appointment: 2001 for the doctor and
 * 9665510000000 for the patient.
 */
const booking = {
  appointmentData,
  selectedSlotResource,
  selectedData: { ...time, slotData: selectedSlotResource },
  selectedProfile: { resource: { resourceType: 'Patient', id: '9665510000000', name: [{ text: 'Noura' }] } },
  doctorDetails: { id: '2001', title: 'Dr', fullName: 'Saud Al Rashid', facilityList: [] },
};

const checkout = { ...booking, selectedConsultationType: 'Online', payerType: 'Self-Pay' };

/** The parameters for the screens from the checkout of a visit to its confirmation. */
export const visitParams = {
  RegularBookingCheckout: checkout,
  QuickBookingCheckoutNewFlow: checkout,
  DodCheckout: { ...checkout, isInstantGP: true },
  Checkout: { appointmentData },
  ExpiredSlotIntermediateScreen: { ...booking, orderRef: '1' },
};
