/*
 * Checks which documents readReport keeps, judging by their status. A document without a status
 * stays, which is why "undefined.pdf" is expected.
 */
import type { BundleEntry } from 'fhir/r4';
import { readReport } from './readReport';

test('only valid documents are shown, and not those that were replaced or entered by mistake', () => {
  const entries = ['current', 'superseded', undefined, 'entered-in-error'].map(status => ({
    resource: {
      resourceType: 'DocumentReference',
      status,
      extension: [{ url: 'report', valueAttachment: { url: `${status}.pdf` } }],
    },
  }));
  expect(readReport(entries as BundleEntry[]).documents).toEqual(['current.pdf', 'undefined.pdf']);
});
