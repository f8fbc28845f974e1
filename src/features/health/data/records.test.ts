/*
 * Runs the record requests through `sendRequest` against a started application and checks what
 * callers receive after each request's selector has run. Each test calls `startApplication` first,
 * then `openSession` where it needs a signed-in user; the guest link tests send without a session.
 * Several tests depend on order, because they read a value, change it with another request or in
 * the gateway's state, and read it again.
 */
import { sendRequest } from '@/server/network/sendRequest';
import { openSession, startApplication } from '../../../../testing/application';
import {
  cancelYellowToast,
  getAllRecordsInList,
  getMyPrescriptionDetails,
  guestFlowLabReports,
  markRecordViewed,
  recordRevampCount,
  syncData,
  syncStatus,
} from './records';

const patientId = '9715010000070';
const pageOf = (recordType: 'All' | 'Lab', offset = 0, count = 10) =>
  sendRequest(getAllRecordsInList, { params: { patientId, recordType, reqParams: { offset, count } } });

test('the list of records is read page by page, and each record can be opened', async () => {
  await startApplication();
  await openSession('501000007');
  const all = await pageOf('All');
  expect(all.map(({ recordType }) => recordType)).toEqual([
    'Lab Report',
    'Prescription',
    'Lab Report',
    'Radiology Report',
  ]);
  // The offset counts pages, not records: page 1 with 3 records a page skips the first three, so
  // only the fourth of the four remains.
  expect(await pageOf('All', 1, 3)).toEqual(all.slice(3));
  expect((await pageOf('Lab')).map(({ id }) => id)).toEqual(['L400001', 'R3001']);

  for (const { id, recordType } of all) {
    // The id from the list serves as `encounterId` for reports as well as prescriptions.
    const params = { _query: 'userRecord' as const, encounterId: id };
    const kinds = (await sendRequest(getMyPrescriptionDetails, { params })).map(
      ({ resource }) => resource?.resourceType,
    );
    expect(kinds).toContain(recordType === 'Prescription' ? 'MedicationRequest' : 'DocumentReference');
  }
});

test('a record says whether it belongs to the programme for chronic illness', async () => {
  await startApplication();
  await openSession('501000010');
  const reqParams = { offset: 0, count: 10 };
  const params = { patientId: '9715010000100', recordType: 'All' as const, reqParams };
  const records = await sendRequest(getAllRecordsInList, { params });
  expect(records.map(({ isCDP }) => isCDP)).toEqual([true, true, true, true]);
});

test('a record is no longer new after it was opened', async () => {
  await startApplication();
  await openSession('501000007');
  const readCounts = () => sendRequest(recordRevampCount, { params: { patientId } });
  expect(await readCounts()).toMatchObject({
    newRecordAvailable: true,
    count: [{ patientId, lab: 2, prescription: 1, radiology: 1 }],
  });
  await sendRequest(markRecordViewed, { params: { patientId, userRecordId: 'R3001' } });
  await sendRequest(cancelYellowToast, { params: { patientId } });
  // The opened record was a lab report, so `lab` falls from 2 to 1. `newRecordAvailable` is false
  // even though one report is still unread, so the flag can't be derived from the counts.
  expect(await readCounts()).toMatchObject({ newRecordAvailable: false, count: [{ lab: 1 }] });
});

test('the app requests the records of one patient from the hospital', async () => {
  await startApplication();
  await openSession('501000007');
  const params = { patientID: patientId };
  expect(await sendRequest(syncStatus, { params })).toBe('NOT_INITIATED');
  await sendRequest(syncData, { params });
  expect(await sendRequest(syncStatus, { params })).toBe('IN_PROGRESS');
  await expect(sendRequest(syncData, { params: { patientID: '9715010000000' } })).rejects.toMatchObject({
    errorCode: 403,
  });
});

const readLinkedReport = (d: string) => sendRequest(guestFlowLabReports, { params: { d } });

test.each([
  ['open', { existingUser: false, fullName: 'Layla Haddad', labUrl: expect.any(String) }],
  ['empty', { existingUser: false, labUrl: '' }],
])(
  'a guest can open the link "%s", and its key can’t add other parameters to the request',
  async (key, expected) => {
    await startApplication();
    expect(await readLinkedReport(key)).toMatchObject(expected);
    // Put into the address unencoded, `x&d=open` would add a second `d` holding a valid key. The
    // 404 shows that the whole text counts as one unknown key.
    await expect(readLinkedReport(`x&d=${key}`)).rejects.toMatchObject({ errorCode: 404 });
  },
);

test('the report of a user with an account opens only for this account and its family', async () => {
  const { gateway } = await startApplication();
  // `toEqual` makes the test fail if the answer also gives a guest the name or the report's
  // address.
  expect(await readLinkedReport('existing')).toEqual({ existingUser: true });
  await openSession('501000000');
  await expect(readLinkedReport('existing')).rejects.toMatchObject({ errorCode: 403 });
  await openSession('501000040');
  expect(await readLinkedReport('existing')).toMatchObject({
    fullName: 'Hamad Al Zaabi',
    labUrl: expect.any(String),
  });
  // Gives the record to another patient id while the session stays the same, so the next read
  // covers a family member's report.
  gateway.state.visitRecords.find(({ link }) => link === 'existing')!.patientId = '9715010000401';
  expect(await readLinkedReport('existing')).toMatchObject({
    existingUser: true,
    labUrl: expect.any(String),
  });
});
