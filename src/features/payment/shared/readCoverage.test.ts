/*
 * Checks how `readCoverage` normalises an insurance's raw status.
 */
import { toExtensions } from '@/base/helpers/fhir';
import { readCoverage } from './readCoverage';

// Case is ignored, an unknown status becomes pending, and a missing one stays empty.
test.each([
  ['valid', 'valid'],
  ['EXPIRED', 'expired'],
  ['under verification', 'pending'],
  [undefined, ''],
])('an insurance whose record says %s has the status "%s"', (status, read) => {
  expect(readCoverage({ extension: toExtensions({ status }) }).status).toBe(read);
});
