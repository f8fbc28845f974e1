/*
 * Reads and changes the health records of the patients in an account: answers, readings, dashboard
 * cards and skin reports. Requests for a record go through getOwnPatientId, which refuses ids
 * outside the account, and getHealthData, which joins the stored record with its graded readings.
 * Changes are written back to call.state by patient id. Stored readings run from oldest to newest,
 * and the functions that show them newest first depend on it.
 */
import { patientIdsOf } from '../../accounts.ts';
import { getAge } from '../../health/age.ts';
import { addEntries, sortReadings, removeReadings } from '../../health/entries.ts';
import { getHealthFeed } from '../../health/feed.ts';
import {
  getCurrentBody,
  gradeReadings,
  latestByKind,
  type GradedReadings,
} from '../../health/gradeReadings.ts';
import { allergyLists, emptyRecord, riskLists, type HealthRecord } from '../../health/records.ts';
import { getReminderOffsets } from '../../health/reminders.ts';
import { getHealthSummary } from '../../health/summary.ts';
import { productItem } from '../../pharmacy/records.ts';
import { notYours, refuse } from '../../refusals.ts';
import { getBody, type PatientCall, type Service } from '../../routers.ts';
import { dashboardCards } from '../../seed/healthFlags.ts';
import { getHealthQuestions } from '../../seed/healthQuestions.ts';
import { getProductBySku } from '../../seed/pharmacy/catalogue.ts';
import type { State } from '../../state.ts';
import { getImportStatus } from './readingImports.ts';

/** The id of the patient, from the URL, the query or the body. */
const getRequestedPatientId = ({ pathParams, query, body }: PatientCall): string =>
  pathParams.userId ?? query.userId ?? String(body.userId ?? '');

/**
 * An id in the path wins over one in the query, and the body comes last. The check has to precede
 * reads and writes of call.state, which is keyed by patient id.
 */
function getOwnPatientId(call: PatientCall) {
  const id = getRequestedPatientId(call);
  if (!patientIdsOf(call.account).includes(id)) throw notYours();
  return id;
}

/** The health record of a patient in this account, and the graded readings. Most patients have an empty record. */
function getHealthData(call: PatientCall) {
  const id = getOwnPatientId(call);
  // The empty record is a fallback for reading and isn't stored here, so looking at a profile
  // creates no record.
  const record = call.state.healthProfiles[id] ?? emptyRecord();
  return { id, record, readings: gradeReadings(call, id, record) };
}

const getAnswers = ({ blood, ...record }: HealthRecord) => ({
  blood,
  ...Object.fromEntries([...riskLists, ...allergyLists].map(name => [name, record[name]])),
  noRisk: record.noRisk,
  noAllergy: record.noAllergy,
});

/** The results of the skin advisor, with the products that it recommended. */
const getSkinReports = (call: PatientCall, id: string) =>
  (call.state.skinReports[id] ?? []).map(({ findings, suggestedItems, takenAt }) => ({
    createdDate: new Date(takenAt).toISOString(),
    summary: {
      findings,
      items: suggestedItems
        .map(({ item_id }) => getProductBySku(`${item_id}`))
        .filter(product => !!product)
        .map(product => productItem(call, product)),
    },
  }));

/**
 * Glucose and lipids pass through latestByKind, while body measurements and blood pressure are
 * sent as full lists in their stored order.
 */
function getProfile(call: PatientCall) {
  const { id, record, readings } = getHealthData(call);
  return {
    body: {
      age: getAge(call, id),
      ...getAnswers(record),
      bodyMeasurement: readings.bodyMeasurement,
      bloodPressure: readings.bloodPressure,
      glucoseLevel: latestByKind(readings.glucoseLevel, 'latestGlucose'),
      lipidProfile: latestByKind(readings.lipidProfile, 'latestLipid'),
      ...getImportStatus(call, id),
      skinAnalysis: getSkinReports(call, id),
    },
  };
}

const reverseLists = <Lists extends Record<string, unknown[]>>(lists: Lists) =>
  Object.fromEntries(Object.entries(lists).map(([kind, list]) => [kind, list.toReversed()]));
/**
 * toReversed copies, so the graded readings keep their order for later use, as in getAllReadings,
 * where the reminders are worked out from them afterwards.
 */
const toNewestFirst = ({ bodyMeasurement, bloodPressure, glucoseLevel, lipidProfile }: GradedReadings) => ({
  bodyMeasurement: bodyMeasurement.toReversed(),
  bloodPressure: bloodPressure.toReversed(),
  glucoseLevel: reverseLists(glucoseLevel),
  lipidProfile: reverseLists(lipidProfile),
});

function getAllReadings(call: PatientCall) {
  const { id, readings } = getHealthData(call);
  return {
    body: {
      ...toNewestFirst(readings),
      ...getImportStatus(call, id),
      reminder: getReminderOffsets(readings, call.now),
    },
  };
}

const getSummary = (call: PatientCall) => {
  const { record, readings } = getHealthData(call);
  return { body: getHealthSummary(record, readings) };
};

function saveEntries(call: PatientCall) {
  const { id, record } = getHealthData(call);
  const result = addEntries(call, record);
  // In the answer, the new readings come last, even if they were taken earlier than others.
  const sections: Record<string, unknown> = {
    ...getAnswers(result.record),
    ...gradeReadings(call, id, result.record),
  };
  // Sorted only now, after the answer has been built. The stored order matters because
  // toNewestFirst merely reverses it.
  call.state.healthProfiles[id] = sortReadings(result.record);
  // Sends the changed sections alone: if changed is ['bloodPressure'], the body has just that
  // list.
  return { body: Object.fromEntries(result.changed.map(name => [name, sections[name]])) };
}

function removeEntries(call: PatientCall) {
  const { id, record, readings } = getHealthData(call);
  call.state.healthProfiles[id] = removeReadings(call, record, readings);
  // Grades again from the new record, because the readings graded before the removal still contain
  // what was deleted.
  return { body: toNewestFirst(gradeReadings(call, id, call.state.healthProfiles[id])) };
}

const allCards = Object.fromEntries(dashboardCards.map(({ key }) => [key, true]));
/**
 * Saved choices override the defaults, and a card without a saved choice is shown. Cards a and b
 * with a saved { b: false } give { a: true, b: false }.
 */
const getViewConfig = (call: PatientCall) => ({
  body: { viewConfig: { ...allCards, ...call.state.healthViews[getOwnPatientId(call)] } },
});

/** Saves which cards the dashboard shows. Unknown cards are refused. */
function saveViewConfig(call: PatientCall) {
  const id = getOwnPatientId(call);
  const { viewConfig = {} } = getBody<{ viewConfig?: Record<string, boolean> }>(call);
  // hasOwn keeps inherited names such as toString from passing as cards.
  const isKnown = ([key, isShown]: [string, unknown]) =>
    Object.hasOwn(allCards, key) && typeof isShown === 'boolean';
  // The check covers the whole request before anything is saved, so one bad entry leaves the
  // stored view as it was.
  if (!Object.entries(viewConfig).every(isKnown))
    throw refuse(400, { en: 'There is no such card.', ar: 'هذه البطاقة غير موجودة.' });
  // Merges, so cards that the request doesn't name keep their saved choice.
  call.state.healthViews[id] = { ...call.state.healthViews[id], ...viewConfig };
  return getViewConfig(call);
}

/** The patients' answers about their health, and their readings. */
export const healthProfile: Service = ({ visitors, patients }, endpoints) => {
  const v1Url = endpoints.HP_URL + endpoints.COMMON_HP_CONST;
  const v2Url = endpoints.HP_URL + endpoints.COMMON_HP_V2_CONST;

  // The questions are turned into text and back so that {origin} is replaced in strings at
  // whatever depth they sit.
  visitors.get(endpoints.HP_URL + endpoints.GET_HEALTH_PROFILE_ONBOARDING_DATA, ({ url, translate }) => ({
    body: {
      data: JSON.parse(JSON.stringify(getHealthQuestions(translate)).replaceAll('{origin}', url.origin)),
    },
  }));

  patients.get(v1Url + endpoints.GET_FIRST_TIME_ACCESS_ENDPOINT, call => ({
    body: getHealthData(call).record.isBegun,
  }));
  patients.get(v2Url + endpoints.GET_PATIENT_ONBOARDING_STATUS, getProfile);
  patients.get(v1Url + endpoints.GET_HP_VIEW_ALL_DATA, getAllReadings);
  patients.get(`${v1Url}${endpoints.GET_HP_SUMMARY}:userId`, getSummary);
  patients.get(`${v2Url}${endpoints.GET_HEALTH_PROFILE_FEED}:userId`, call =>
    getHealthFeed(call, getHealthData(call).readings),
  );
  patients.get(`${v2Url}${endpoints.GET_ONBOARDING_SYNC}:userId`, call => {
    const currentBody = getCurrentBody(getHealthData(call).readings.bodyMeasurement);
    return { body: { bodyMeasurement: currentBody ? [currentBody] : [] } };
  });

  patients.post(v2Url + endpoints.POST_HP_ENTRY, saveEntries);
  patients.delete(v1Url + endpoints.DELETE_HP_ENTRY, removeEntries);

  patients.get(`${v1Url}${endpoints.GET_HP_VIEW_CONFIG}/:userId`, getViewConfig);
  // This path has no userId, so the id has to come from the query or the body.
  patients.post(`${v1Url}update/${endpoints.GET_HP_VIEW_CONFIG}`, saveViewConfig);

  patients.put(endpoints.HP_URL + endpoints.POST_SKIN_AI_SUMMARY, ({ state, account, body, now }) => {
    const { findings = [], suggestedItems = [] } = getBody<Partial<State['skinReports'][string][number]>>({
      body,
    });
    // Reports go to the account holder's own patient id, not to a family member. unshift puts the
    // newest first, and getSkinReports keeps that order.
    const reports = (state.skinReports[account.patientId] ??= []);
    reports.unshift({ findings, suggestedItems, takenAt: now });
    return {};
  });
};
