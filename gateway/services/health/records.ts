/*
 * Serves the reports and prescriptions of a family as cards, as FHIR bundles and as counts, and
 * opens single reports through a link. Records come from getRecordsOf for one patient or from
 * getFamilyRecords for the account; getRecord finds one by id and tells a stranger's report from
 * an unknown id. What has been viewed, announced or synchronised is kept in call.state, and the
 * progress of a synchronisation is worked out from the time of its request.
 */
import type { Encounter } from 'fhir/r4';
import { toExtensions } from '../../../src/base/helpers/fhir.ts';
import { patientIdsOf } from '../../accounts.ts';
import {
  getDoctorForCard,
  getFamilyRecords,
  isViewed,
  toMedicalRecord,
  getRecordsOf,
  type MedicalRecord,
} from '../../medicalRecords.ts';
import { getInitials } from '../../patientRecord.ts';
import type { Account, VisitRecord } from '../../records.ts';
import { notYours, refuse } from '../../refusals.ts';
import { getSignedInAccount, type PatientCall, type Service } from '../../routers.ts';
import { examinations } from '../../seed/visitRecords.ts';
import { getVisitSummary } from '../appointments/consultations.ts';
import { getDocumentUrl } from '../appointments/documents.ts';

const SYNC_MS = 5000;
/** The home page shows laboratory results for a week. */
const HOME_PAGE_MS = 7 * 24 * 60 * 60_000;

const kinds = { Lab: 'Lab Report', Radiology: 'Radiology Report', Prescription: 'Prescription' };
/** The app distinguishes the reports by these codes. */
const codes = { Lab: 'LAB', Radiology: 'Radiology' };
const visits = { online: 'Video Consultation', offline: 'In-Person Consultation' };

/**
 * The names go to meds for a prescription and to labTests otherwise, while the other list stays
 * empty. A laboratory record with 3 names and 1 ready result has totalLabRecords 3 and
 * completedLabRecords 1.
 */
function recordCard(call: PatientCall, record: MedicalRecord) {
  const { id, kind, start, names, ready, clinic, mode, appointmentId, isOfProgramme } = record;
  const translatedNames = names.map(call.translate);
  const isPrescription = kind === 'Prescription';
  return {
    id,
    viewed: isViewed(call, record),
    date: start,
    recordType: kinds[kind],
    labTests: isPrescription ? [] : translatedNames,
    meds: isPrescription ? translatedNames : [],
    nonMeds: [],
    totalLabRecords: names.length,
    completedLabRecords: ready,
    isCDP: isOfProgramme,
    doctorDetails: getDoctorForCard(call, record),
    serviceType: visits[mode],
    location: call.translate(clinic.name),
    facilityType: clinic.kind,
    appointmentId,
  };
}

/** The visit to which a record belongs. */
function toEncounter(call: PatientCall, record: MedicalRecord): Partial<Encounter> {
  // A prescription is coded by the way the visit took place, a report by its kind. codes has no
  // entry for prescriptions.
  const { id, kind, start, doctor, clinic, names, mode } = record;
  return {
    id,
    period: { start },
    type: [
      {
        text: names.map(call.translate).join(call.translate({ en: ', ', ar: '، ' })),
        coding: [{ code: kind === 'Prescription' ? visits[mode] : codes[kind] }],
      },
    ],
    participant: [
      { individual: { reference: doctor.id, display: getDoctorForCard(call, record).doctorName } },
    ],
    location: [
      {
        location: { reference: clinic.hisId, display: call.translate(clinic.name) },
        extension: toExtensions({ facilityType: clinic.kind }),
      },
    ],
  };
}

/**
 * A month counts as 30 days, so requiredMonths=3 reaches back 90 days.
 */
const MONTH_MS = 30 * 24 * 60 * 60_000;
/** The kind of record for each tab of the app. */
const tabs: Record<string, MedicalRecord['kind'] | undefined> = {
  Prescription: 'Prescription',
  'Lab Results': 'Lab',
};

/** One page of the visits with records from the last months. */
function getRecentVisits(call: PatientCall): object[] {
  const { patientId, requiredMonths, pageSize, pageNumber, serviceType = '' } = call.query;
  // Without a number, or with 0, the limit is Infinity and the filter on the date lets records of
  // whatever age through.
  const months = Number(requiredMonths) || Infinity;
  const size = Number(pageSize) || 10;
  const first = (Number(pageNumber) || 0) * size;
  // The filters run before the slice, so pages are counted in matching records. A serviceType
  // other than 'All' or a key of tabs looks up undefined, which equals no kind, and the page is
  // empty.
  return getRecordsOf(call, patientId)
    .filter(({ kind }) => serviceType === 'All' || kind === tabs[serviceType])
    .filter(({ start }) => call.now - Date.parse(start) < months * MONTH_MS)
    .slice(first, first + size)
    .map(record => ({
      ...toEncounter(call, record),
      extension: [
        { url: 'recordType', valueString: kinds[record.kind] },
        ...toExtensions({
          viewed: isViewed(call, record),
          speciality: getDoctorForCard(call, record).specialization,
          serviceType: visits[record.mode],
          appointmentId: record.appointmentId,
          isCDP: record.isOfProgramme,
        }),
      ],
    }));
}

/** The visits whose reports can still be added to an appointment. */
function getAddableVisits(call: PatientCall): object[] {
  const { patientId, appointmentId = '' } = call.query;
  // The result isn't used. Nothing else in this function compares the patient with the account, so
  // don't drop the call as redundant.
  getRecordsOf(call, patientId);
  // Leaves out reports that this appointment already has. Reports added to other appointments
  // remain, because a report can belong to several.
  return call.state.visitRecords
    .filter(record => record.patientId === patientId && !record.appointmentIds.includes(appointmentId))
    .map(record => ({
      id: record.id,
      period: { start: record.start },
      type: [
        {
          text: getDoctorForCard(call, toMedicalRecord(record)).doctorName,
          coding: [{ code: call.translate(examinations[record.service]!.name) }, { display: '' }],
        },
      ],
    }));
}

function getDetails(call: PatientCall, record: MedicalRecord) {
  const patient = call.state.patients[record.patientId]!;
  const patientRecord = {
    resourceType: 'Patient',
    id: patient.id,
    name: [{ text: patient.name?.[0]?.text }],
    extension: toExtensions({ nameInitials: getInitials(patient) }),
  };
  const visit = toEncounter(call, record);
  const toDocument = (report: VisitRecord) => ({
    resourceType: 'DocumentReference',
    id: report.id,
    extension: [{ url: 'report', valueAttachment: { url: getDocumentUrl(call, report) } }],
  });
  if (record.kind === 'Prescription') {
    // A patient in the summary is dropped because patientRecord already stands first. In the
    // summary's encounter, the fields of visit replace those of the same name.
    const visitSummary = getVisitSummary(call, record.id).map(({ resource }) => resource!);
    return [
      patientRecord,
      ...visitSummary
        .filter(({ resourceType }) => resourceType !== 'Patient')
        .map(resource => (resource.resourceType === 'Encounter' ? { ...resource, ...visit } : resource)),
      // The reports that the patient has added for the doctor.
      ...call.state.visitRecords
        .filter(({ appointmentIds }) => appointmentIds.includes(record.appointmentId!))
        .map(toDocument),
    ];
  }
  // Laboratory and radiology records have their source in visitRecords under the same id, which
  // the ! relies on.
  const report = call.state.visitRecords.find(({ id }) => id === record.id)!;
  return [patientRecord, { resourceType: 'Encounter', status: 'finished', ...visit }, toDocument(report)];
}

/**
 * visitRecords is searched only to choose the refusal: an id found there but not in the family
 * belongs to someone else, and other ids get a 404.
 */
function getRecord(call: PatientCall, id?: string) {
  const record = getFamilyRecords(call).find(candidate => candidate.id === id);
  if (record) return record;
  if (call.state.visitRecords.some(candidate => candidate.id === id)) throw notYours();
  throw refuse(404, { en: 'There is no such record.', ar: 'هذا السجل غير موجود.' });
}

function markAsViewed(call: PatientCall) {
  const record = getRecord(call, call.pathParams.id);
  if (!isViewed(call, record)) call.state.viewedRecords.push(record.id);
  return { status: 200 };
}

/** The reports and prescriptions of a family. */
export const records: Service = ({ anyone, patients }, endpoints) => {
  const { BASE_URL } = endpoints;
  const restUrl = `${BASE_URL}${endpoints.APPOINTMENT_SERVICE_REST_URL}`;

  patients.get(BASE_URL + endpoints.GET_MY_PRESCRIPTIONDETAILS, call => ({
    resourceType: 'Bundle',
    entry: getDetails(call, getRecord(call, call.query.encounterId)).map(resource => ({ resource })),
  }));

  // One URL serves two lists. With a serviceType it gives a page of recent visits, otherwise the
  // reports that can still be added to an appointment.
  patients.get(BASE_URL + endpoints.GET_MY_RECORDS, call => ({
    resourceType: 'Bundle',
    entry: (call.query.serviceType ? getRecentVisits : getAddableVisits)(call).map(resource => ({
      resource,
    })),
  }));

  const getUnviewedRecords = (call: PatientCall) =>
    getFamilyRecords(call).filter(record => !isViewed(call, record));
  // 'count' also fits the :kind pattern of the route further down, so keep this one first in case
  // the router takes the first match.
  patients.get(`${restUrl}/records/:patientId/count`, call => {
    getRecordsOf(call);
    const knownIds = call.state.knownRecords[call.account.id] ?? [];
    const unviewedRecords = getUnviewedRecords(call);
    const count = (patientId: string, kind: MedicalRecord['kind']) =>
      unviewedRecords.filter(record => record.patientId === patientId && record.kind === kind).length;
    // A record counts until it's viewed, but is new only until the account has been told of it.
    // With a and b unviewed and a known, newRecordAvailable is true. After a request to
    // newRecordStatus it's false, while the count remains 2.
    return {
      newRecordAvailable: unviewedRecords.some(({ id }) => !knownIds.includes(id)),
      count: [...new Set(unviewedRecords.map(({ patientId }) => patientId))].map(patientId => ({
        patientId,
        lab: count(patientId, 'Lab'),
        prescription: count(patientId, 'Prescription'),
        radiology: count(patientId, 'Radiology'),
      })),
    };
  });
  patients.put(`${restUrl}/:patientId/newRecordStatus`, call => {
    getRecordsOf(call);
    // Replaces the list instead of extending it. Viewed records can drop out, because only
    // unviewed ones are compared with it.
    call.state.knownRecords[call.account.id] = getUnviewedRecords(call).map(({ id }) => id);
    return { status: 200 };
  });

  // The first page is 0.
  patients.get(`${restUrl}/records/:patientId/:kind`, call => {
    const { kind } = call.pathParams;
    const size = Number(call.query.count) || 10;
    // offset is a number of pages, not of records: offset=2 with count=10 starts at index 20.
    const first = (Number(call.query.offset) || 0) * size;
    return {
      records: getRecordsOf(call)
        .filter(record => kind === 'All' || record.kind === kind)
        .slice(first, first + size)
        .map(record => recordCard(call, record)),
    };
  });
  patients.put(`${restUrl}/:patientId/records/:id/report/viewed`, markAsViewed);

  const labReportsUrl = `${restUrl}/:patientId/${endpoints.LAB_REPORT_HOME}`;
  // Results stay in this summary for 7 days from their start, whether viewed or not.
  patients.get(`${labReportsUrl}/summary`, call => ({
    body: [
      {
        patientId: call.pathParams.patientId,
        appointments: getRecordsOf(call)
          .filter(({ kind, start }) => kind === 'Lab' && call.now - Date.parse(start) < HOME_PAGE_MS)
          .map(record => {
            const { doctorId, doctorName, specialization } = getDoctorForCard(call, record);
            return {
              encounterId: record.id,
              doctorId,
              doctorName,
              speciality: specialization,
              labResults: {
                userRecordId: record.id,
                summary: {
                  availableLabRecordsCount: record.ready,
                  totalLabRecordsCount: record.names.length,
                  isLabReportsViewed: isViewed(call, record),
                },
              },
            };
          }),
      },
    ],
  }));
  patients.put(`${labReportsUrl}/:id`, markAsViewed);

  const syncUrl = `${BASE_URL}${endpoints.SYNC_DATA_ENDPOINT}:patientId`;
  patients.get(syncUrl + endpoints.SYNC_STATUS_CONST, call => {
    getRecordsOf(call);
    const requestedAt = call.state.recordSyncs[call.pathParams.patientId!];
    // The status follows from the time since the request: after 3 seconds it's IN_PROGRESS, and
    // from 5 seconds on COMPLETED. A new request overwrites the time and starts this again.
    const status =
      requestedAt === undefined
        ? 'NOT_INITIATED'
        : call.now - requestedAt < SYNC_MS
          ? 'IN_PROGRESS'
          : 'COMPLETED';
    return { body: { status } };
  });
  patients.post(syncUrl + endpoints.SYNC_DATA_CONST, call => {
    getRecordsOf(call);
    call.state.recordSyncs[call.pathParams.patientId!] = call.now;
    return { status: 200 };
  });

  // The link in a text message opens one report. If the patient has an account, the user has to be signed in to it.
  // Otherwise, anyone with the link can read the report.
  anyone.post(BASE_URL + endpoints.GUEST_FLOW_LAB_RESULTS, call => {
    const { state, query } = call;
    const account = getSignedInAccount(call);
    if (query.d === 'fail')
      throw refuse(500, {
        en: 'The laboratory doesn’t answer. Please try again in a moment.',
        ar: 'المختبر لا يستجيب. يرجى المحاولة بعد قليل.',
      });
    // The check of link is needed because a report whose link is undefined would otherwise match a
    // request without d.
    const report = state.visitRecords.find(({ link }) => link && link === query.d);
    const examination = report && examinations[report.service];
    // An unknown link and a report that isn't from the laboratory get the same answer. Past this
    // point, report is defined, which the ! below relies on.
    if (examination?.kind !== 'Lab')
      throw refuse(404, { en: 'There is no such report.', ar: 'هذا التقرير غير موجود.' });
    const patient = state.patients[report!.patientId]!;
    const isPatientsAccount = (account: Account) => patientIdsOf(account).includes(patient.id!);
    const existingUser = Object.values(state.accounts).some(isPatientsAccount);
    // Tells the app that the patient has an account and gives nothing of the report. After this
    // line, account is set if existingUser is true, as the next check needs.
    if (existingUser && !account) return { body: { existingUser } };
    if (existingUser && !isPatientsAccount(account!))
      throw refuse(403, {
        en: 'This report belongs to another account.',
        ar: 'هذا التقرير يخص حسابًا آخر.',
      });
    // labUrl is empty while no result is ready.
    return {
      body: {
        existingUser,
        reportName: call.translate(examination.name),
        labUrl: report!.ready ? getDocumentUrl(call, report!) : '',
        labOrderDate: report!.start,
        userInitials: getInitials(patient),
        profileUrl: '',
        fullName: patient.name?.[0]?.text,
      },
    };
  });
};
