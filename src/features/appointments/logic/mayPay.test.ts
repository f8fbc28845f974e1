import { holdState } from '../../../../testing/held';
import type { AppointmentView } from '../shared/readAppointment';
import { mayPay } from './mayPay';

const visit = { status: 'Confirmed', amount: '150.00', isOnline: true, clinic: { type: 'Clinic' } };

test.each<[string, object, boolean]>([
  ['a visit to come', {}, true],
  ['one that is paid', { isPaid: true }, false],
  ['one that is over', { isPast: true }, false],
  ['one that costs nothing', { amount: '0.00' }, false],
  ['one whose price isn’t known yet', { amount: '-' }, false],
  ['one that is paid at the hospital’s desk', { isOnline: false, clinic: { type: 'HOSPITAL' } }, false],
])('whether %s can be paid', (_, differs, expected) => {
  holdState({ userReducer: { storedCountryCode: 'AE' } });
  expect(mayPay({ ...visit, ...differs } as AppointmentView)).toBe(expected);
});
