/*
 * Tests the events for ordering medicines and lab tests from a consultation. Each test calls a log
 * function with a small appointment or error, then looks up the recorded event by its name and
 * compares a part of its fields. The recorder and the store are reset before each test, so no test
 * depends on another.
 */
import type { Extension } from 'fhir/r4';
import { forgetRecordedEvents, recordedEvents } from '@/platform/analytics/createAnalyticsService';
import { replaceStore } from '../../../../testing/replaceStore';
import { analyticsLabTestsError } from './labTests';
import { logOrderRxErrorEvent, logOrderRxEvent, logOrderRxInitiationEvent } from './orderRx';

beforeEach(() => {
  // Keeps console output from the code under test out of the results.
  jest.spyOn(console, 'log').mockImplementation(() => {});
  replaceStore({ userReducer: {}, epharmacy: {} });
  // `eventFields` returns the first match, so an event left over from an earlier test would hide
  // the new one.
  forgetRecordedEvents();
});

afterEach(() => jest.restoreAllMocks());

const clinic = { actor: { type: 'Location', extension: [{ url: 'facilityType', valueString: 'Clinic' }] } };
/**
 * The order matters: a test below takes the payment amount by its index, 2.
 */
const extension: Extension[] = [
  { url: 'hisSystem', valueIdentifier: { value: 'H1' } },
  { url: 'payerType', valueString: 'Self-Pay' },
  { url: 'paymentAmount', valueString: '150.5' },
];
const analyticsData = { Doctor_Name: 'Dr. Noor', Appointment_Mode: 'In-Person' };

/**
 * A recorded call holds the event's name first and its fields second. If no such event was
 * recorded, the result is undefined and the comparison fails.
 */
const eventFields = (name: string) =>
  recordedEvents('appAnalytics').find(({ args }) => args[0] === name)?.args[1];

test('an order of medicines is reported with its payment and clinic', () => {
  const appoinmentData = { extension, participant: [clinic] };
  logOrderRxEvent({ appoinmentData, isFromPostConsultationScreen: true, analyticsData, transactionId: 'T1' });
  expect(eventFields('order_rx')).toMatchObject({
    screen_name: 'post consultation',
    transaction_id: 'T1',
    booking_id: 'H1',
    payment_method: 'self-pay',
    payment_status: 'Completed',
    payment_amount: 150.5,
    facility_type: 'clinic_lt',
    doctor_name: 'Dr. Noor',
  });
});

// The amount of 150.5 is present, but `paymentCompleted` is 'false', so 0 is expected. The
// appointment has no payer type, participant or identifier, which leads to insurance, a hospital
// and an empty booking ID.
test('an order can begin before the fee is known, at a hospital and with insurance', () => {
  const unpaid = { url: 'paymentCompleted', valueString: 'false' };
  logOrderRxInitiationEvent({
    appoinmentData: { extension: [unpaid, extension[2]!] },
    analytics: analyticsData,
  });
  expect(eventFields('order_rx_initiation')).toMatchObject({
    screen_name: 'appointment detail',
    booking_id: '',
    payment_method: 'pay via insurance',
    payment_status: 'pending',
    payment_amount: 0,
    facility_type: 'hospital',
  });
});

// Without the second argument, the page is that of the appointments.
test('a failed order is reported with its error', () => {
  logOrderRxErrorEvent('No stock');
  expect(eventFields('order_rx_error')).toMatchObject({ page_type: 'appointments page', error: 'No stock' });
});

test('a failed order of lab tests is reported with the page on which the patient ordered', () => {
  const tests = { consultation: analyticsData, facilityType: 'clinic', bookingId: 'B1', error: 'No time' };
  analyticsLabTestsError({ ...tests, isFromPostConsultation: true });
  expect(eventFields('order_lab_test_error')).toMatchObject({
    screen_name: 'Velmo Post Consultation page',
    booking_id: 'B1',
    error: 'No time',
  });
});
