import type { Appointment, Patient } from 'fhir/r4';
import { captureEvents } from '../../../../../testing/events';
import { PAYER_TYPE } from '@/base/constants/payments';
import { toExtension } from '@/base/helpers/fhir';
import { reportInstantRefusal, reportRefusal } from './refusalReports';
import { instant, regular } from './variants';

const refusal = (errorCode: number, code: string, display = 'No') => ({
  errorCode,
  data: { issue: [{ details: { coding: [{ code, display }] } }] },
});
const unknown = { errorCode: 500 };
const patient = (status: string): Patient => ({
  resourceType: 'Patient',
  extension: [toExtension('status', status)],
});
const payer = PAYER_TYPE.SELF_PAY;

it.each([
  ['DUPLICATE_INSURANCE_HIS_ID', refusal(409, 'DUPLICATE_INSURANCE_HIS_ID'), 'Verified', 0, 0],
  ['HIS_CONNECTOR_FAILS', refusal(409, 'HIS_CONNECTOR_FAILS'), 'Verified', 0, 1],
  ['DOCTOR_HISID_CONFLICT', refusal(409, 'DOCTOR_HISID_CONFLICT'), 'Verified', 1, 1],
  ['another error', unknown, 'Verified', 1, 1],
  ['another error, while the profile is under review', unknown, 'Under Review', 0, 1],
])(
  '%s is reported of an instant visit’s price and booking, or not',
  (_, error, status, ofPrice, ofBooking) => {
    const wanted = { payer, patient: patient(status) };
    expect(captureEvents(() => reportInstantRefusal(wanted, error))).toHaveLength(ofPrice);
    expect(captureEvents(() => reportInstantRefusal(wanted, error, 'payviacards'))).toHaveLength(ofBooking);
  },
);

it.each([
  ['as the clinic says', { facilityType: 'hospital' }, true, 'hospital'],
  ['as the answer with the price says', {}, true, 'clinic'],
  ['not at all while the price is refused', {}, false, undefined],
])('the kind of place is reported %s', (_, clinic, isPriced, expected) => {
  const place = { type: 'Location', extension: [toExtension('facilityType', 'clinic')] };
  const charges = { resourceType: 'Appointment', participant: [{ actor: place }] } as Appointment;
  const wanted = { payer, clinic, charges: isPriced ? charges : undefined };
  const [[, fields]] = captureEvents(() => reportInstantRefusal(wanted, unknown)) as [
    [string, [string, unknown][]],
  ];
  expect(Object.fromEntries(fields).facility_type).toBe(expected);
});

it.each([
  [
    'an instant visit',
    instant,
    [['book_appointment_error', { screen_name: 'instantgp checkout', payment_method: 'self-pay' }]],
  ],
  [
    'a visit at a chosen time',
    regular,
    [
      ['confirm_appointment_error', {}],
      ['book_appointment_error', { booking_type: 'Standard Booking' }],
    ],
  ],
])('%s is reported with its own fields, and with what the patient reads', (_, variant, expected) => {
  const params = {
    selectedProfile: { resource: patient('Verified') },
    doctorDetails: {},
    selectedSlotResource: { selectedResource: {} },
  } as never;
  // The hospital gives a code without a message.
  const error = refusal(409, 'DOCTOR_HISID_CONFLICT', '');
  const events = captureEvents(() => reportRefusal(variant, params, { payer }, error, 'payviacards'));
  const read = expect.stringContaining(' ');
  expect(events.map(([name, fields]) => [name, Object.fromEntries(fields)])).toMatchObject(
    expected.map(([name, fields]) => [name, { ...(fields as object), error: read }]),
  );
});
