import { toExtensions } from '@/base/helpers/fhir';
import { readCoverage } from './readCoverage';

test.each([
  ['valid', 'valid'],
  ['under verification', 'pending'],
  [undefined, ''],
])('an insurance that its service calls %s is "%s"', (status, read) => {
  expect(readCoverage({ extension: toExtensions({ status }) } as never).status).toBe(read);
});
