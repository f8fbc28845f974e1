import type { Appointment } from 'fhir/r4';
import { PAYMENT_OPTIONS } from '@/base/constants/payments';
import { captureEvents } from '../../../../../testing/events';
import { payNowVariant, regularVariant } from './variants';
import { visitReports } from './visitReports';

const { APPLE_PAY, PAY_VIA_NEW_CARD } = PAYMENT_OPTIONS;
const visit: Appointment = { resourceType: 'Appointment', status: 'booked', participant: [] };

it.each([
  ['pageFailed', regularVariant, PAY_VIA_NEW_CARD, ['add_payment_info_status']],
  ['pageFailed', payNowVariant, PAY_VIA_NEW_CARD, ['payment_cancelled_failed', 'add_payment_info_status']],
  ['pageFailed', regularVariant, APPLE_PAY, []],
  ['pageFailed', payNowVariant, APPLE_PAY, ['payment_cancelled_failed']],
  ['left', payNowVariant, APPLE_PAY, ['instantgp_payment_info_added']],
] as const)('the events of a payment that ends as "%s" (%#)', (end, variant, { key }, names) => {
  const reports = visitReports(variant, {} as never, {} as never, key);
  expect(captureEvents(() => reports.onResult(visit, { end })).map(([name]) => name)).toEqual(names);
});
