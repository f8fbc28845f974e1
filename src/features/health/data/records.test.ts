import { openSession, startApplication } from '../../../../testing/application';
import { ask } from '@/server/network/wrapper';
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
  ask(getAllRecordsInList, { params: { patientId, recordType, reqParams: { offset, count } } });

test('records come a page at a time, and open', async () => {
  await startApplication();
  await openSession('501000007');
  const all = await pageOf('All');
  expect(all.map(({ recordType }) => recordType)).toEqual([
    'Lab Report',
    'Prescription',
    'Lab Report',
    'Radiology Report',
  ]);
  expect(await pageOf('All', 1, 3)).toEqual(all.slice(3));
  expect((await pageOf('Lab')).map(({ id }) => id)).toEqual(['L400001', 'R3001']);

  for (const { id, recordType } of all) {
    const params = { _query: 'userRecord' as const, encounterId: id };
    const kinds = (await ask(getMyPrescriptionDetails, { params })).map(
      ({ resource }) => resource?.resourceType,
    );
    expect(kinds).toContain(recordType === 'Prescription' ? 'MedicationRequest' : 'DocumentReference');
  }
});

test('what was looked at is no longer new', async () => {
  await startApplication();
  await openSession('501000007');
  const news = () => ask(recordRevampCount, { params: { patientId } });
  expect(await news()).toMatchObject({
    newRecordAvailable: true,
    count: [{ patientId, lab: 2, prescription: 1, radiology: 1 }],
  });
  await ask(markRecordViewed, { params: { patientId, userRecordId: 'R3001' } });
  await ask(cancelYellowToast, { params: { patientId } });
  expect(await news()).toMatchObject({ newRecordAvailable: false, count: [{ lab: 1 }] });
});

test('the hospital is asked for the records of one patient', async () => {
  await startApplication();
  await openSession('501000007');
  const params = { patientID: patientId };
  expect(await ask(syncStatus, { params })).toBe('NOT_INITIATED');
  await ask(syncData, { params });
  expect(await ask(syncStatus, { params })).toBe('IN_PROGRESS');
  await expect(ask(syncData, { params: { patientID: '9715010000000' } })).rejects.toMatchObject({
    errorCode: 403,
  });
});

test('a guest opens the one report whose key a link holds, and the key is all that the link can say', async () => {
  const { gateway } = await startApplication();
  const { key } = gateway.state.visitRecords[0]!;
  const report = await ask(guestFlowLabReports, { params: { d: key } });
  expect(report).toMatchObject({ reportName: 'Blood fats', fullName: 'Khalid Al Marri' });
  await expect(ask(guestFlowLabReports, { params: { d: `x&d=${key}` } })).rejects.toMatchObject({
    errorCode: 404,
  });
});

it.each([
  ['open', { existingUser: false, fullName: 'Layla Haddad', labUrl: expect.stringMatching(/open$/) }],
  ['existing', { existingUser: true, fullName: 'Hamad Al Zaabi' }],
  ['empty', { labUrl: '' }],
])('the link "%s"', async (d, expected) => {
  await startApplication();
  expect(await ask(guestFlowLabReports, { params: { d } })).toMatchObject(expected);
});
