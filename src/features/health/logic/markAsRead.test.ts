import type { BundleEntry } from 'fhir/r4';
import { markAsRead } from './markAsRead';

const mockViewed: string[] = [];
const createReports = (count: number) =>
  Array.from({ length: count }, () => ({ id: 'other', completedLabRecords: 1, totalLabRecords: 1 }));
/** Eleven newer reports, then one with missing results, one that is complete, and many older ones. */
const mockReports = [
  ...createReports(11),
  { id: 'waiting', completedLabRecords: 1, totalLabRecords: 3 },
  { id: 'whole', completedLabRecords: 3, totalLabRecords: 3 },
  ...createReports(200),
];
let mockListRequests = 0;
jest.mock('../data/records', () => ({ getAllRecordsInList: 'list', markRecordViewed: 'view' }));
jest.mock('@/server/network/sendRequest', () => ({
  async sendRequest(
    request: string,
    { params }: { params: { userRecordId: string; reqParams: { offset: number; count: number } } },
  ) {
    if (request === 'view') return mockViewed.push(params.userRecordId);
    mockListRequests++;
    const { offset, count } = params.reqParams;
    return mockReports.slice(offset * count, (offset + 1) * count);
  },
}));

test('a lab report stays new while results are missing, even if there are many newer reports', async () => {
  const lab = [{ resource: { resourceType: 'Encounter', type: [{ coding: [{ code: 'Lab' }] }] } }];
  for (const id of ['waiting', 'whole', 'of long ago']) await markAsRead(lab as BundleEntry[], 'mona', id);
  expect(mockViewed).toEqual(['whole', 'of long ago']);
  // Each report needs a single request, also an old one.
  expect(mockListRequests).toBe(3);
});
