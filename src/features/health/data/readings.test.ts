import { openSession, signIn, startApplication } from '../../../../testing/application';
import { renderScreens } from '../../../../testing/renderScreens';
import { healthProfileConfigSelector } from '@/base/store/slices/userPreferences';
import { sendRequest } from '@/server/network/wrapper';
import { logoutProcess } from '@/server/session/logout';
import {
  getFirstTimeAccess,
  getHPOnboardingData,
  getHPViewConfig,
  getOnboardingSync,
  postHPViewConfig,
} from './firstQuestions';
import { getHpSummary } from './healthProfile';
import { importOf } from './readingImports';
import { deleteHPEntry, getHPViewAllData, getPatientWiseHPOnboardingData, postHPEntry } from './readings';

/** A man of 35, his mother of 72 and a son of whom nothing is known. */
const [SON, MOTHER, GRANDSON] = ['9715010000400', '9715010000401', '9715010000402'];
const STRANGER = '9715010000000';
const NOW = new Date('2026-12-24T08:00:00Z');
const timestamp = '2026-12-24T11:55:00.000+04:00';

const recordOf = (userId: string) => sendRequest(getPatientWiseHPOnboardingData, { params: { userId } });
const allOf = (userId: string) => sendRequest(getHPViewAllData, { params: { userId } });
const enter = (userId: string, entry: object) => sendRequest(postHPEntry, { params: { userId, ...entry } });
const Home = () => null;
const refused = (errorCode: number) => expect.objectContaining({ errorCode });

let application: Awaited<ReturnType<typeof startApplication>>;
beforeEach(async () => {
  jest.setSystemTime(NOW);
  application = await startApplication();
  await openSession('501000040');
});

test('the record has the latest readings last, the history first, each with the band of its patient’s age', async () => {
  const [hers, all] = [await recordOf(MOTHER), await allOf(MOTHER)];
  expect(hers).toMatchObject({ age: 72, glucoseLevel: { latestGlucose: { fbs: { value: 110 } } } });
  expect(hers.glucoseLevel?.fbs).toMatchObject({ value: 110, status: 'Normal' });
  expect(hers.bloodPressure?.at(-1)).toMatchObject({ systolic: 148, status: 'Grade 1' });
  expect(all.bloodPressure?.[0]).toEqual(hers.bloodPressure?.at(-1));
  expect(all.reminder).toMatchObject({ fbsOffset: -1, hba1cOffset: 100, bpOffset: -1, rbsOffset: -1 });

  await enter(SON, { glucoseLevel: { fbs: [{ value: 110, timestamp }] } });
  expect((await recordOf(SON)).glucoseLevel?.fbs).toMatchObject({ value: 110, status: 'High' });
});

test('a weight has the body mass index that the known height gives; it stands where it was taken', async () => {
  const { bodyMeasurement } = await enter(SON, {
    bodyMeasurement: [{ weight: 90, timestamp: '2026-12-01T08:00:00.000+04:00' }],
  });
  expect(bodyMeasurement?.at(-1)).toMatchObject({ weight: 90, bmi: 28.4, status: 'Overweight' });
  expect((await recordOf(SON)).bodyMeasurement?.at(-1)).toMatchObject({ weight: 83.5 });
  expect(await sendRequest(getOnboardingSync, { params: { userId: SON } })).toMatchObject({
    height: 178,
    weight: 83.5,
  });
});

test('pages outside send the id itself', async () => {
  expect(await sendRequest(getOnboardingSync, { params: SON })).toMatchObject({ height: 178 });
  expect(await sendRequest(getHpSummary, { params: SON })).toHaveLength(4);
});

test('"none" empties its lists, and a list takes "none" back and leaves the others', async () => {
  await enter(SON, { noAllergy: true, onboarding: true });
  expect(await recordOf(SON)).toMatchObject({ noAllergy: true, foodAllergies: [], otherAllergies: [] });
  await enter(SON, { foodAllergies: ['Milk', ' Milk '], otherRiskFactors: ['Night shifts'] });
  expect(await recordOf(SON)).toMatchObject({
    noAllergy: false,
    foodAllergies: ['Milk'],
    riskFactors: ['High cholesterol'],
    otherRiskFactors: ['Night shifts'],
  });
});

test('past readings of one kind are still coming from the hospital, those of others are there', async () => {
  await openSession('501000030');
  const wanted = () => allOf('9715010000300');
  const imports = async (kind: 'bp' | 'lp') => importOf(kind, await wanted());
  expect(await imports('bp')).toEqual({ isRunning: true, finished: undefined });
  expect(await imports('lp')).toMatchObject({ isRunning: false, finished: expect.any(String) });
  jest.setSystemTime(NOW.getTime() + 11 * 60_000);
  expect(await imports('bp')).toMatchObject({ isRunning: false, finished: expect.any(String) });
});

test('who has told nothing has no health profile until the first answer', async () => {
  const params = { userId: GRANDSON };
  const hasBegun = async () => (await sendRequest(getFirstTimeAccess, { params })).body;
  expect(await hasBegun()).toBe(false);
  expect((await sendRequest(getHpSummary, { params })).map(({ data }) => data)).toEqual([
    null,
    null,
    null,
    null,
  ]);
  await enter(GRANDSON, { onboarding: true });
  expect(await hasBegun()).toBe(true);
});

test('only what somebody has entered can be taken away', async () => {
  const { bloodPressure = [] } = await allOf(MOTHER);
  const [fromLaboratory, entered] = bloodPressure;
  const remove = (userId: string, reading: object) =>
    sendRequest(deleteHPEntry, { params: { userId, bloodPressure: [reading as never] } });
  await expect(remove(MOTHER, fromLaboratory!)).rejects.toEqual(refused(403));
  await expect(remove(SON, entered!)).rejects.toEqual(refused(404));
  expect((await remove(MOTHER, entered!)).bloodPressure).toEqual([fromLaboratory]);
});

it.each([
  ['a reading without a value', { bodyMeasurement: [{ weight: null, timestamp }] }],
  ['a pressure that is no number', { bloodPressure: [{ systolic: 'a', diastolic: '80', timestamp }] }],
  ['a reading of tomorrow', { glucoseLevel: { fbs: [{ value: 90, timestamp: '2026-12-25T12:00:00Z' }] } }],
  ['an unknown kind', { glucoseLevel: { xyz: [{ value: 90, timestamp }] } }],
  ['a blank answer', { riskFactors: ['Asthma', ' '] }],
])('%s is refused, with all that came with it', async (_, entry) => {
  const before = await recordOf(SON);
  await expect(enter(SON, { blood: { bloodGroup: 'B' }, ...entry })).rejects.toEqual(refused(400));
  expect(await recordOf(SON)).toMatchObject({ blood: before.blood, riskFactors: before.riskFactors });
});

test('nobody reads or writes anything of another family', async () => {
  const params = { userId: STRANGER };
  const tries = [
    recordOf(STRANGER),
    allOf(STRANGER),
    enter(STRANGER, { noRisk: true }),
    sendRequest(deleteHPEntry, { params }),
    sendRequest(getFirstTimeAccess, { params }),
    sendRequest(getHpSummary, { params }),
    sendRequest(getOnboardingSync, { params }),
    sendRequest(getHPViewConfig, { params }),
    sendRequest(postHPViewConfig, { params: { ...params, viewConfig: {} } }),
  ];
  for (const { status } of await Promise.allSettled(tries)) expect(status).toBe('rejected');
});

test('an account chooses its cards one by one', async () => {
  const viewConfig = { allergies: false };
  expect(await sendRequest(postHPViewConfig, { params: { userId: SON, viewConfig } })).toMatchObject({
    allergies: false,
    bloodPressure: true,
  });
  await expect(
    sendRequest(postHPViewConfig, { params: { userId: SON, viewConfig: { weather: true } } }),
  ).rejects.toEqual(refused(400));
});

test('a sign-out leaves nothing of the health profile but the questions, which are the same for everybody', async () => {
  await renderScreens([{ name: 'TabBar', component: Home }]);
  await signIn('501000040');
  await Promise.all([
    sendRequest(getHPOnboardingData),
    recordOf(SON),
    allOf(SON),
    enter(SON, { noRisk: true }),
  ]);
  const filled = () =>
    Object.entries(application.store.getState().velmocore)
      .filter(([name, slot]) => /HP|Hp|OnboardingSync/.test(name) && slot?.data)
      .map(([name]) => name)
      .sort();
  expect(filled()).toHaveLength(4);
  // Pages outside this repository read the questions there.
  expect(healthProfileConfigSelector()(application.store.getState())).not.toEqual([]);
  await logoutProcess();
  expect(filled()).toEqual(['getHPOnboardingData']);
});
