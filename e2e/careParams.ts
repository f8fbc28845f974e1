/**
 * Holds route parameters with which the screens of care at home can be opened directly, keyed by
 * the name of the screen. The entries for an existing booking share one id, though the screens
 * take it under different names: tempID, bookingId, id and bookingID.
 */
const bookingId = 'HC700007';
const paidVisits = {
  id: bookingId,
  isHeld: false,
  bookingId,
  customerId: '9665510000000',
  amount: 12_000,
  visits: [],
  cartItems: ['HC1'],
};
const visit = { services: [{ id: 'HC1' }], availableDates: [] };

/** The parameters for the screens of care at home. */
export const careParams = {
  ServiceDetails: { HISId: 'HC1' },
  ServiceAndPackageList: { title: 'Nursing' },
  MultiDateCart: { multiSlotsData: [visit, visit], disableServices: [] },
  HomecareCheckout: { tempID: bookingId },
  PaymentScreen: { appointmentData: { bookingId, totalAmountOfAllServices: 120 } },
  BookingConfirmation: { bookingId, end: 'unpaid' },
  OrderFailed: { end: 'paidOrderGone', paidVisits },
  HomecareAppointmentDetails: { id: bookingId },
  RescheduleHomecareAppointment: { bookingID: bookingId },
};
