import type { BundleEntry } from 'fhir/r4';
import { markAsRead } from './markAsRead';

const mockViewed: string[] = [];
/** Eleven newer reports, then one with missing results, and one that is complete. */
const mockReports = [
  ...Array.from({ length: 11 }, (_, index) => ({
    id: `${index}`,
    completedLabRecords: 1,
    totalLabRecords: 1,
  })),
  { id: 'waiting', completedLabRecords: 1, totalLabRecords: 3 },
  { id: 'whole', completedLabRecords: 3, totalLabRecords: 3 },
];
jest.mock('../data/records', () => ({ getAllRecordsInList: 'list', markRecordViewed: 'view' }));
jest.mock('@/server/network/sendRequest', () => ({
  async sendRequest(
    request: string,
    { params }: { params: { userRecordId: string; reqParams: { offset: number } } },
  ) {
    if (request === 'view') return mockViewed.push(params.userRecordId);
    return mockReports.slice(params.reqParams.offset * 10, params.reqParams.offset * 10 + 10);
  },
}));

test('a lab report stays new while results are missing, even if there are many newer reports', async () => {
  const lab = [{ resource: { resourceType: 'Encounter', type: [{ coding: [{ code: 'Lab' }] }] } }];
  for (const id of ['waiting', 'whole', 'of long ago']) await markAsRead(lab as BundleEntry[], 'mona', id);
  expect(mockViewed).toEqual(['whole', 'of long ago']);
});
