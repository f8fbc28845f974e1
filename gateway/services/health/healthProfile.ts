import type { State } from '../../state.ts';
import { getAge } from '../../health/age.ts';
import { addEntries, sortReadings, removeReadings } from '../../health/entries.ts';
import { getHealthFeed } from '../../health/feed.ts';
import { getCurrentBody, gradeReadings, latestByKind, type GradedReadings } from '../../health/gradeReadings.ts';
import { allergyLists, emptyRecord, riskLists, type HealthRecord } from '../../health/records.ts';
import { getReminderOffsets } from '../../health/reminders.ts';
import { getHealthSummary } from '../../health/summary.ts';
import { patientIdsOf } from '../../accounts.ts';
import { getBody, type PatientCall, type Service } from '../../routers.ts';
import { productItem } from '../../pharmacy/records.ts';
import { notYours, refuse } from '../../refusals.ts';
import { wareCalled } from '../../seed/pharmacy/catalogue.ts';
import { questionsIn } from '../../seed/healthQuestions.ts';
import { importsOf } from './readingImports.ts';
import { dashboardCards } from '../../seed/healthFlags.ts';

/** The id of the patient, which stands in the address, the query or the body. */
const whoseOf = ({ pathParams, query, body }: PatientCall): string =>
  pathParams.userId ?? query.userId ?? String(body.userId ?? '');

function patientOf(call: PatientCall) {
  const id = whoseOf(call);
  if (!patientIdsOf(call.account).includes(id)) throw notYours();
  return id;
}

/** The record of somebody in the account, which is empty for most, and their readings with their bands. */
function known(call: PatientCall) {
  const id = patientOf(call);
  const record = call.state.healthProfiles[id] ?? emptyRecord();
  return { id, record, readings: gradeReadings(call, id, record) };
}

const answersOf = ({ blood, ...record }: HealthRecord) => ({
  blood,
  ...Object.fromEntries([...riskLists, ...allergyLists].map(name => [name, record[name]])),
  noRisk: record.noRisk,
  noAllergy: record.noAllergy,
});

/** What the skin advisor has found, with the products that it has named. */
const skinReportsOf = (call: PatientCall, id: string) =>
  (call.state.skinReports[id] ?? []).map(({ findings, suggestedItems, takenAt }) => ({
    createdDate: new Date(takenAt).toISOString(),
    summary: {
      findings,
      items: suggestedItems
        .map(({ item_id }) => wareCalled(`${item_id}`))
        .filter(ware => !!ware)
        .map(ware => productItem(call, ware)),
    },
  }));

function whole(call: PatientCall) {
  const { id, record, readings } = known(call);
  return {
    body: {
      age: getAge(call, id),
      ...answersOf(record),
      bodyMeasurement: readings.bodyMeasurement,
      bloodPressure: readings.bloodPressure,
      glucoseLevel: latestByKind(readings.glucoseLevel, 'latestGlucose'),
      lipidProfile: latestByKind(readings.lipidProfile, 'latestLipid'),
      ...importsOf(call, id),
      skinAnalysis: skinReportsOf(call, id),
    },
  };
}

const newestFirst = <Lists extends Record<string, unknown[]>>(lists: Lists) =>
  Object.fromEntries(Object.entries(lists).map(([kind, list]) => [kind, list.toReversed()]));
const allOf = ({ bodyMeasurement, bloodPressure, glucoseLevel, lipidProfile }: GradedReadings) => ({
  bodyMeasurement: bodyMeasurement.toReversed(),
  bloodPressure: bloodPressure.toReversed(),
  glucoseLevel: newestFirst(glucoseLevel),
  lipidProfile: newestFirst(lipidProfile),
});

function everything(call: PatientCall) {
  const { id, readings } = known(call);
  return {
    body: { ...allOf(readings), ...importsOf(call, id), reminder: getReminderOffsets(readings, call.now) },
  };
}

const summary = (call: PatientCall) => {
  const { record, readings } = known(call);
  return { body: getHealthSummary(record, readings) };
};

function post(call: PatientCall) {
  const { id, record } = known(call);
  const entered = addEntries(call, record);
  // The answer has the posted reading last, whenever it was taken.
  const parts: Record<string, unknown> = {
    ...answersOf(entered.record),
    ...gradeReadings(call, id, entered.record),
  };
  call.state.healthProfiles[id] = sortReadings(entered.record);
  return { body: Object.fromEntries(entered.changed.map(name => [name, parts[name]])) };
}

function removeEntries(call: PatientCall) {
  const { id, record, readings } = known(call);
  call.state.healthProfiles[id] = removeReadings(call, record, readings);
  return { body: allOf(gradeReadings(call, id, call.state.healthProfiles[id])) };
}

const everyCard = Object.fromEntries(dashboardCards.map(({ key }) => [key, true]));
const viewOf = (call: PatientCall) => ({
  body: { viewConfig: { ...everyCard, ...call.state.healthViews[patientOf(call)] } },
});

/** Stores which cards of the dashboard show. Unknown ones are refused. */
function changeView(call: PatientCall) {
  const id = patientOf(call);
  const { viewConfig = {} } = getBody<{ viewConfig?: Record<string, boolean> }>(call);
  const isKnown = ([key, isShown]: [string, unknown]) =>
    Object.hasOwn(everyCard, key) && typeof isShown === 'boolean';
  if (!Object.entries(viewConfig).every(isKnown))
    throw refuse(400, { en: 'There is no such card.', ar: 'هذه البطاقة غير موجودة.' });
  call.state.healthViews[id] = { ...call.state.healthViews[id], ...viewConfig };
  return viewOf(call);
}

/** What patients have told of their health, and what was measured. */
export const healthProfile: Service = ({ visitors, patients }, at) => {
  const first = at.HP_URL + at.COMMON_HP_CONST;
  const second = at.HP_URL + at.COMMON_HP_V2_CONST;

  visitors.get(at.HP_URL + at.GET_HEALTH_PROFILE_ONBOARDING_DATA, ({ url, translate }) => ({
    body: { data: JSON.parse(JSON.stringify(questionsIn(translate)).replaceAll('{origin}', url.origin)) },
  }));

  patients.get(first + at.GET_FIRST_TIME_ACCESS_ENDPOINT, call => ({ body: known(call).record.isBegun }));
  patients.get(second + at.GET_PATIENT_ONBOARDING_STATUS, whole);
  patients.get(first + at.GET_HP_VIEW_ALL_DATA, everything);
  patients.get(`${first}${at.GET_HP_SUMMARY}:userId`, summary);
  patients.get(`${second}${at.GET_HEALTH_PROFILE_FEED}:userId`, call =>
    getHealthFeed(call, known(call).readings),
  );
  patients.get(`${second}${at.GET_ONBOARDING_SYNC}:userId`, call => {
    const now = getCurrentBody(known(call).readings.bodyMeasurement);
    return { body: { bodyMeasurement: now ? [now] : [] } };
  });

  patients.post(second + at.POST_HP_ENTRY, post);
  patients.delete(first + at.DELETE_HP_ENTRY, removeEntries);

  patients.get(`${first}${at.GET_HP_VIEW_CONFIG}/:userId`, viewOf);
  patients.post(`${first}update/${at.GET_HP_VIEW_CONFIG}`, changeView);

  patients.put(at.HP_URL + at.POST_SKIN_AI_SUMMARY, ({ state, account, body, now }) => {
    const { findings = [], suggestedItems = [] } = getBody<Partial<State['skinReports'][string][number]>>({
      body,
    });
    const reports = (state.skinReports[account.patientId] ??= []);
    reports.unshift({ findings, suggestedItems, takenAt: now });
    return {};
  });
};
