import { captureEvents } from '../../../testing/events';
import * as gp from './instantConsultation';

const instantGPDoctor = {
  nextAvailableAt: '2026-03-05T23:30:00Z',
  name: 'Dr. Noor',
  department: 'General',
  nextApproxStartTime: '2026-01-15T08:10:30Z',
  slots: { slotLocationName: 'Marina' },
};
const item = { instantGPDoctor };
const when = { appointment_date: '2026-03-06', appointment_time: '2026-03-06 03:30:00' };
const who = { doctor_name: 'Dr. Noor', speciality: 'General' };
const mode = { appointment_mode: 'instant_gp' };
const waiting = { available_in_minutes: 11 };
const currency = { currency: 'AED' };

it.each<[string, () => object, object]>([
  ['the next step', () => gp.getInstantGPContinueParam(item), { ...when, ...who, ...mode, ...waiting }],
  [
    'the way to pay',
    () => gp.getInstantGPPaymentModeSelectionParam(item, 'card', 90),
    { ...mode, ...who, payment_amount: 90, payment_option: 'card', ...waiting, ...currency },
  ],
  [
    'the booking',
    () => gp.getInstantGPBookAppointmentParam(item, 90),
    { ...when, ...who, ...mode, ...waiting, payment_amount: 90, hospital_name: 'Marina', ...currency },
  ],
  [
    'a payment, wrapped once more',
    () => gp.getAddPaymentInfoParam({ data: { item }, amount: 90, paymentMethod: 'card', status: 'unpaid' }),
    { ...when, ...who, payment_amount: 90, ...currency, payment_type: 'card', payment_status: 'unpaid' },
  ],
  [
    'a payment of nothing, which has no time',
    () => gp.getAddPaymentInfoParam(),
    { appointment_date: '', appointment_time: '', currency: 'AED' },
  ],
])('%s', (_, given, expected) => {
  let record: object = {};
  captureEvents(() => (record = given()));
  const known = Object.entries(record).filter(([, value]) => value !== undefined);
  expect(known).toEqual(Object.entries(expected));
});
