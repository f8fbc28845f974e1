import type { Appointment } from 'fhir/r4';
import { PAYER_TYPE } from '@/base/constants/payments';
import { getExtension, toExtensions } from '@/base/helpers/fhir';
import type { Coverage } from '@/features/payment/data/insurance';
import { replaceStore } from '../../../../../testing/replaceStore';
import { programmeVariant } from '../../programme/logic/variant';
import { buildBookingRequest, buildPriceRequest, type BookingInput } from './bookingRequests';
import type { CheckoutParams } from './params';
import { instantVariant, regularVariant, type CheckoutVariant } from './variants';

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
const input = (payerType: string): BookingInput => ({
  mode: 'Online',
  slot: slot as BookingInput['slot'],
  payerType,
  insurance: payerType === PAYER_TYPE.INSURANCE.key ? card : null,
  card,
  hasReferral: false,
});
const { SELF_PAY, INSURANCE } = PAYER_TYPE;

beforeEach(() =>
  replaceStore({ app: { AppReducer: { userData: { userLocation: { lat: 25, long: 55 } } } } }),
);

test('the request for the price says whether the chosen card pays, even if the patient pays', () => {
  const { extension } = buildPriceRequest(params, input(SELF_PAY.key));
  expect(getExtension(extension, 'insuranceCovered')).toBe(true);
  expect(getExtension(extension, 'insuranceId')).toBeUndefined();
});

test.each<[string, CheckoutVariant, string, Marks, Marks]>([
  [
    'a booking contains the price from the answer',
    regularVariant,
    SELF_PAY.key,
    { netPrice: '150.00' },
    { netPrice: '150.00' },
  ],
  [
    'an instant visit contains this price, too',
    instantVariant,
    SELF_PAY.key,
    { netPrice: '150.00' },
    { netPrice: '150.00' },
  ],
  ['an instant visit without a price contains 0', instantVariant, SELF_PAY.key, {}, { netPrice: '0' }],
  [
    'an instant visit whose price isn’t known yet contains 0',
    instantVariant,
    SELF_PAY.key,
    { netPrice: '-' },
    { netPrice: '0' },
  ],
  [
    'the care programme’s insurance pays, though the answer with the price names no payer',
    programmeVariant,
    SELF_PAY.key,
    { insuranceId: 'C2', netPrice: '150.00' },
    { payerType: INSURANCE.key, insuranceId: 'C2', insuranceCovered: true, netPrice: '150.00' },
  ],
])('%s', (_, variant, payerType, priced, expected) => {
  const charges = { extension: toExtensions(priced) } as Appointment;
  const { extension } = buildBookingRequest(variant, params, input(payerType), charges, '', { isOn: false });
  expect(extension).toEqual(expect.arrayContaining(toExtensions(expected)));
});
