/*
 * Checks the fields that each builder returns for one sample consultation, for a payment that
 * wraps it, and for no consultation at all. The expected records are put together from shared
 * fragments, in the order in which the builders add the fields.
 */
import { captureEvents } from '../../../testing/events';
import * as gp from './instantConsultation';

/**
 * The first time is late in the evening in UTC, so that the expected local time, four hours ahead,
 * falls on the next day: 23:30 on 5 March becomes 03:30 on 6 March.
 */
const instantGPDoctor = {
  nextAvailableAt: '2026-03-05T23:30:00Z',
  name: 'Dr. Noor',
  department: 'General',
  nextApproxStartTime: '2026-01-15T08:10:30Z',
  slots: { slotLocationName: 'Marina' },
};
const item = { instantGPDoctor };
const appointmentTime = { appointment_date: '2026-03-06', appointment_time: '2026-03-06 03:30:00' };
const doctorFields = { doctor_name: 'Dr. Noor', speciality: 'General' };
const mode = { appointment_mode: 'instant_gp' };
const waiting = { available_in_minutes: 11 };
const currency = { currency: 'AED' };

it.each<[string, () => object, object]>([
  [
    'the next step of the checkout',
    () => gp.getInstantGPContinueParam(item),
    { ...appointmentTime, ...doctorFields, ...mode, ...waiting },
  ],
  [
    'the payment choice',
    () => gp.getInstantGPPaymentModeSelectionParam(item, 'card', 90),
    { ...mode, ...doctorFields, payment_amount: 90, payment_option: 'card', ...waiting, ...currency },
  ],
  [
    'the booking',
    () => gp.getInstantGPBookAppointmentParam(item, 90),
    {
      ...appointmentTime,
      ...doctorFields,
      ...mode,
      ...waiting,
      payment_amount: 90,
      hospital_name: 'Marina',
      ...currency,
    },
  ],
  [
    'a payment whose consultation is in another record',
    () => gp.getAddPaymentInfoParam({ data: { item }, amount: 90, paymentMethod: 'card', status: 'unpaid' }),
    {
      ...appointmentTime,
      ...doctorFields,
      payment_amount: 90,
      ...currency,
      payment_type: 'card',
      payment_status: 'unpaid',
    },
  ],
  [
    'a payment without a consultation',
    () => gp.getAddPaymentInfoParam(),
    { appointment_date: '', appointment_time: '', currency: 'AED' },
  ],
])('the fields of %s', (_, getFields, expected) => {
  // The callback has to run before captureEvents returns, because the record is read right after
  // it.
  let record: object = {};
  captureEvents(() => (record = getFields()));
  // Fields without a value are dropped, so the case without a consultation needn't list its
  // undefined names and amounts.
  const fields = Object.entries(record).filter(([, value]) => value !== undefined);
  // Comparing lists of entries also checks the order of the fields, which comparing the objects
  // would ignore.
  expect(fields).toEqual(Object.entries(expected));
});
