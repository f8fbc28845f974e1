/*
 * Sends a prepared laboratory answer through the real request, store and selector, and checks
 * which cards `createLabActivities` makes of it. Only the network call is replaced.
 */
import { store } from '@/base/store/store';
import { sendRequest } from '@/server/network/sendRequest';
import { openSession, startApplication } from '../../../../testing/application';
import { createLabActivities } from '../logic/createLabActivities';
import { getLabsOnHomeSummary, labSummarySelector } from './activities';

test('a visit to the laboratory without a summary has no card, and the others are still shown', async () => {
  const { gateway } = await startApplication();
  await openSession('501000007');
  const summary = { availableLabRecordsCount: 1, totalLabRecordsCount: 2 };
  // Three cases: no `labResults` at all, a summary that is null, and a complete visit. Only the
  // last may become a card, with its `userRecordId` as the ID.
  const appointments = [
    { doctorName: 'Dr. Omar' },
    { labResults: { userRecordId: 'a', summary: null } },
    { labResults: { userRecordId: 'b', summary } },
  ];
  const answer = { body: [{ patientId: '9715010000070', appointments }] };
  // Replaces a single call, so it must come directly before the request that should receive it.
  jest.spyOn(gateway, 'fetch').mockResolvedValueOnce(Response.json(answer));
  await sendRequest(getLabsOnHomeSummary, { params: { patientId: '9715010000070' } });
  expect(createLabActivities(labSummarySelector(store.getState())).map(({ id }) => id)).toEqual(['b']);
});
