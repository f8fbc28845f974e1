import type { Appointment } from 'fhir/r4';
import { replaceStore } from '../../../../../testing/replaceStore';
import { PAYER_TYPE } from '@/base/constants/payments';
import { getExtension, toExtensions } from '@/base/helpers/fhir';
import type { Coverage } from '@/features/payment/data/insurance';
import { programme } from '../../programme/logic/variant';
import { bookingRequest, chargesQuestion, type Wish } from './bookingBodies';
import type { CheckoutParams } from './params';
import { instant, regular, type CheckoutVariant } from './variants';

type Marks = Parameters<typeof toExtensions>[0];

const slot = { slotId: 'S1', startTime: '2026-12-24T08:00:00Z', facilityRegistrationNumber: 'F1' };
const params = {
  selectedProfile: { resource: { resourceType: 'Patient', id: 'P1' } },
  doctorDetails: { id: 'D1', facilityList: [{ facilityId: 'F1' }] },
  selectedSlotResource: { selectedResource: slot },
  appointmentData: {},
} as unknown as CheckoutParams;
const card = {
  isSelected: false,
  resource: { id: 'C1', extension: toExtensions({ isInsuranceCovered: true }) } as Coverage,
};
const wish = (payerType: string): Wish => ({
  mode: 'Online',
  slot: slot as Wish['slot'],
  payerType,
  insurance: payerType === PAYER_TYPE.INSURANCE.key ? card : null,
  card,
  hasReferral: false,
});
const { SELF_PAY, INSURANCE } = PAYER_TYPE;

beforeEach(() =>
  replaceStore({ app: { AppReducer: { userData: { userLocation: { lat: 25, long: 55 } } } } }),
);

test('the price is asked for with what the chosen card covers, also if the patient pays', () => {
  const { extension } = chargesQuestion(params, wish(SELF_PAY.key));
  expect(getExtension(extension, 'insuranceCovered')).toBe(true);
  expect(getExtension(extension, 'insuranceId')).toBeUndefined();
});

test.each<[string, CheckoutVariant, string, Marks, Marks]>([
  [
    'a visit has the price of the answer',
    regular,
    SELF_PAY.key,
    { netPrice: '150.00' },
    { netPrice: '150.00' },
  ],
  ['an instant visit has it, too', instant, SELF_PAY.key, { netPrice: '150.00' }, { netPrice: '150.00' }],
  ['an instant visit without a price has 0', instant, SELF_PAY.key, {}, { netPrice: '0' }],
  [
    'an instant visit whose price is still open has 0',
    instant,
    SELF_PAY.key,
    { netPrice: '-' },
    { netPrice: '0' },
  ],
  [
    'the care programme’s insurance pays, though the answer with the price names no payer',
    programme,
    SELF_PAY.key,
    { insuranceId: 'C2', netPrice: '150.00' },
    { payerType: INSURANCE.key, insuranceId: 'C2', insuranceCovered: true, netPrice: '150.00' },
  ],
])('%s', (_, variant, payerType, priced, expected) => {
  const charges = { extension: toExtensions(priced) } as Appointment;
  const { extension } = bookingRequest(variant, params, wish(payerType), charges, '', { isOn: false });
  expect(extension).toEqual(expect.arrayContaining(toExtensions(expected)));
});
