import type { Appointment } from 'fhir/r4';
import { captureEvents } from '../../../../../testing/events';
import { PAYMENT_OPTIONS } from '@/base/constants/payments';
import { payNow, regular } from './variants';
import { visitReports } from './visitReports';

const { APPLE_PAY, PAY_VIA_NEW_CARD } = PAYMENT_OPTIONS;
const visit: Appointment = { resourceType: 'Appointment', status: 'booked', participant: [] };

it.each([
  ['broken', regular, PAY_VIA_NEW_CARD, ['add_payment_info_status']],
  ['broken', payNow, PAY_VIA_NEW_CARD, ['payment_cancelled_failed', 'add_payment_info_status']],
  ['broken', regular, APPLE_PAY, []],
  ['broken', payNow, APPLE_PAY, ['payment_cancelled_failed']],
  ['left', payNow, APPLE_PAY, ['instantgp_payment_info_added']],
] as const)('a payment that ends as "%s" %#', (end, variant, { key }, names) => {
  const reports = visitReports(variant, {} as never, {} as never, key);
  expect(captureEvents(() => reports.end(visit, { end })).map(([name]) => name)).toEqual(names);
});
