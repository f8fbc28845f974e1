/*
 * Checks the partner package events by calling each function and comparing the fields it sends.
 * The fixtures for offer, clinic, page and sale are shared, so changing one number alters the
 * expected values of several cases. Computed discounts and missing fields have their own tests,
 * and plain comparisons go through the table at the end.
 */
import { PAYMENT_MODE } from '@/base/constants/payments';
import { checkEvents, captureEvents } from '../../../../testing/events';
import * as partner from './partnerPackages';

const offer = {
  id: '503',
  name: 'General check-up',
  price: 460,
  base_price: 600,
  secure_points: 12,
  sub_services: [{}, {}],
};
const clinic = { id: '31', name: 'Al Karama', facility_type: 'Clinic' };
const page = { screen_name: 'General check-up', page_type: 'package page', pellio_category: 'carevia' };
/**
 * Amounts are in minor units: 41,400 due is reported as 414, and 46,000 - 41,400 gives the
 * discount of 46.
 */
const sale = { page, mode: PAYMENT_MODE.CARD, fullPrice: 46_000, amountDue: 41_400 };
const payment = { ...page, payment_type: 'pay via credit/debit card', payment_amount: 414 };

/**
 * Takes the first event and turns its list of name and value pairs into an object. It throws if
 * nothing was sent.
 */
const fieldsOf = (act: () => unknown) => Object.fromEntries(captureEvents(act)[0]![1]);

it('an event names the clinic, if there is one, and the discount, if the price is reduced', () => {
  const reduced = fieldsOf(() => partner.analyticsPartnerPackageView(offer, clinic, page));
  // The discount is 600 - 460 = 140.
  expect(reduced).toMatchObject({ ...page, discount: 140, no_of_services: 2, facility_id: '31' });
  const plain = fieldsOf(() =>
    partner.analyticsPartnerPackageView({ ...offer, base_price: 460 }, undefined, page),
  );
  // Looks at the keys, so a field that is present with an undefined value would fail too.
  expect(Object.keys(plain).filter(name => /discount|facility/.test(name))).toEqual([]);
});

it('an order is reported with the amount due in whole units, and with the discount for paying now', () => {
  const slot = { date: '2026-03-05', start_time: '09:00 AM', end_time: '10:00 AM' };
  const fields = fieldsOf(() =>
    partner.analyticsPartnerOrder({ offer, provider: clinic, sale, slot, option: 'home' }),
  );
  expect(fields).toMatchObject({
    ...payment,
    promotion_discount: 46,
    order_value: 460,
    secure_points_earned: 12,
    appointment_date: '2026-03-05',
    appointment_time: '09:00 AM - 10:00 AM',
    package_available_at: 'home',
  });
});

const booking = { id: 7, booking_id: 'B7', status: 'Confirmed', facility: clinic };
const bookingFields = {
  appointment_status: 'Confirmed',
  facility_name: 'Al Karama',
  facility_type: 'Clinic',
  facility_id: '31',
};

// Cancelling reports 'B7' rather than the id 7, because the booking number takes precedence.
checkEvents({
  'a payment fails': [
    () => partner.analyticsPartnerPaymentEnd(sale, false),
    'add_payment_info_status',
    { ...payment, payment_status: 'failure', error: 'Payment could not be processed' },
  ],
  'the patient cancels a booking': [
    () => partner.analyticsPartnerCancel(booking, page, 'No time'),
    'cancel_package',
    { ...page, booking_id: 'B7', appointment_id: 7, ...bookingFields, reason_of_cancel: 'No time' },
  ],
  'the patient books the same package again, which has no booking number yet': [
    () => partner.analyticsPartnerRebook(booking, page),
    'rebook_appointment_click',
    { ...page, ...bookingFields },
  ],
});
