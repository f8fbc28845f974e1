/*
 * Checks how document names follow from the section of a page, and that fields which depend on the
 * kind or on a prescription number appear under the right conditions. The shared draft has one
 * page in each of the sections 0 to 3, so a position in an expected list of names is also a
 * section index. The builders are called directly and their results compared, without any request.
 */
import type { SavedAddress } from '@/features/places/data/addressDetails';
import { uploadAllDocumentsParams, uploadSupportTicketHomecareParams } from './tickets';

const order = {
  patient: { resourceType: 'Patient', id: 'p1' } as const,
  userId: 'u1',
  address: {} as SavedAddress,
  isInsured: false,
};
const page = (section: number) => ({ id: `${section}`, url: 'u', name: 'n', kind: 'pdf', section });
const draft = { pages: [page(0), page(1), page(2), page(3)], comments: 'Ring twice' };

test.each([
  [
    'pharmacy' as const,
    { ticketType: 'AE-UploadRX', subject: 'ePharmacyUploadRX' },
    ['ePharmacy-Prescription', 'ePharmacy-ClaimForm', 'ePharmacy-DxReport', 'ePharmacy-Prescription'],
  ],
  [
    'homecare' as const,
    { ticketType: 'Homecare-UploadRX', subject: 'HomecareUploadRX', additionalNotes: 'Ring twice' },
    ['Prescription', 'ClaimForm', 'OtherDocuments', 'Prescription'],
  ],
])('in a ticket for the %s, each document has the name that the service expects', (kind, expected, names) => {
  const ticket = uploadSupportTicketHomecareParams(order, draft, kind);
  expect(ticket).toMatchObject({ ...expected, attachDocuments: names.map(fileType => ({ fileType })) });
  // toMatchObject ignores extra properties, so the pharmacy's ticket needs this separate check:
  // the draft has a comment in both cases.
  expect('additionalNotes' in ticket).toBe(kind === 'homecare');
  const { entry } = uploadAllDocumentsParams(draft, kind, order);
  expect(entry?.map(({ resource }) => resource?.type?.coding?.[0]?.display)).toEqual(names);
});

test('a ticket for care at home contains the complete address, and the claim form of a prescription with a number', () => {
  const address = {
    flatNumber: '2301',
    buildingName: 'Boulevard Point',
    formattedAddress: 'Downtown Dubai, Dubai',
    areaName: 'Downtown Dubai',
    cityName: 'Dubai',
    landmark: 'Opposite the mall',
  } as SavedAddress;
  // With a number, the attachments are kept because there is a page.
  const draftWithNumber = { pages: [page(1)], comments: '', eRxNumber: '7123456' };
  expect(uploadSupportTicketHomecareParams({ ...order, address }, draftWithNumber, 'homecare')).toMatchObject(
    {
      address: '2301, Boulevard Point, Downtown Dubai, Dubai, Opposite the mall',
      eRxNo: '7123456',
      attachDocuments: [{ fileType: 'ClaimForm' }],
    },
  );
});
