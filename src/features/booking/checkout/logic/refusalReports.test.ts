/*
 * Checks when a refused booking or price request sends analytics events, and what these contain.
 * The tests run a report function inside captureEvents and get its events as pairs of a name and a
 * list of fields, which they count or turn into an object. The first two tests call
 * reportInstantRefusal directly. The last one goes through reportRefusal, where the variant
 * decides which events are sent.
 */
import type { Appointment, Patient } from 'fhir/r4';
import { PAYER_TYPE } from '@/base/constants/payments';
import { toExtension } from '@/base/helpers/fhir';
import { captureEvents } from '../../../../../testing/events';
import { reportInstantRefusal, reportRefusal } from './refusalReports';
import { instantVariant, regularVariant } from './variants';

const refusal = (errorCode: number, code: string, display = 'No') => ({
  errorCode,
  data: { issue: [{ details: { coding: [{ code, display }] } }] },
});
/**
 * This error carries no issue, so the status of the patient's profile decides whether a refused
 * price request is reported.
 */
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
])('which refusals of an instant visit are reported: %s', (_, error, status, priceEvents, bookingEvents) => {
  const request = { payer, patient: patient(status) };
  // Without a method this is a refused price request, which isn't reported if the error is about
  // the patient's own record. With a method it is a refused booking, which is reported unless the
  // failure is marked as unreported. HIS_CONNECTOR_FAILS therefore gives 0 events here and 1
  // below.
  expect(captureEvents(() => reportInstantRefusal(request, error))).toHaveLength(priceEvents);
  expect(captureEvents(() => reportInstantRefusal(request, error, 'payviacards'))).toHaveLength(
    bookingEvents,
  );
});

it.each([
  ['from the clinic’s record', { facilityType: 'hospital' }, true, 'hospital'],
  ['from the answer with the price', {}, true, 'clinic'],
  ['only if the price is known', {}, false, undefined],
])('the type of the clinic is reported %s', (_, clinic, isPriced, expected) => {
  const place = { type: 'Location', extension: [toExtension('facilityType', 'clinic')] };
  const charges = { resourceType: 'Appointment', participant: [{ actor: place }] } as Appointment;
  // The type in the clinic's record wins over the one in the charges: with 'hospital' in the first
  // and 'clinic' in the second, 'hospital' is expected.
  const request = { payer, clinic, charges: isPriced ? charges : undefined };
  const [[, fields]] = captureEvents(() => reportInstantRefusal(request, unknown)) as [
    [string, [string, unknown][]],
  ];
  expect(Object.fromEntries(fields).facility_type).toBe(expected);
});

it.each([
  [
    'an instant visit',
    instantVariant,
    [['book_appointment_error', { screen_name: 'instantgp checkout', payment_method: 'self-pay' }]],
  ],
  [
    'a visit at a chosen time',
    regularVariant,
    [
      ['confirm_appointment_error', {}],
      ['book_appointment_error', { booking_type: 'Standard Booking' }],
    ],
  ],
])(
  'a refusal of %s is reported with its own fields, and with the message that the patient sees',
  (_, variant, expected) => {
    const params = {
      selectedProfile: { resource: patient('Verified') },
      doctorDetails: {},
      selectedSlotResource: { selectedResource: {} },
    } as never;
    // The hospital returns a code without a message.
    const error = refusal(409, 'DOCTOR_HISID_CONFLICT', '');
    const events = captureEvents(() => reportRefusal(variant, params, { payer }, error, 'payviacards'));
    // The hospital's text is empty here, so a string with a space in it shows that a readable
    // message was reported and not the bare code.
    const visibleMessage = expect.stringContaining(' ');
    // Further fields of an event are ignored, but the number and the order of the events must
    // match.
    expect(events.map(([name, fields]) => [name, Object.fromEntries(fields)])).toMatchObject(
      expected.map(([name, fields]) => [name, { ...(fields as object), error: visibleMessage }]),
    );
  },
);
