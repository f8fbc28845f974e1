import type { Encounter } from 'fhir/r4';
import { toExtensions } from '../../../src/base/helpers/fhir.ts';
import { patientIdsOf } from '../../accounts.ts';
import { getSignedInAccount, type PatientCall, type Service } from '../../routers.ts';
import {
  getDoctorForCard,
  getFamilyRecords,
  isViewed,
  toMedicalRecord,
  getRecordsOf,
  type MedicalRecord,
} from '../../medicalRecords.ts';
import type { Account, VisitRecord } from '../../records.ts';
import { getInitials } from '../../patientRecord.ts';
import { notYours, refuse } from '../../refusals.ts';
import { examinations } from '../../seed/visitRecords.ts';
import { summaryOf } from '../appointments/consultations.ts';
import { addressOf } from '../appointments/documents.ts';

const SYNC_MS = 5000;
/** For so long the home shows the results of a visit to the laboratory. */
const NEWS_MS = 7 * 24 * 60 * 60_000;

const kinds = { Lab: 'Lab Report', Radiology: 'Radiology Report', Prescription: 'Prescription' };
/** By these words the viewers tell reports apart. */
const codes = { Lab: 'LAB', Radiology: 'Radiology' };
const visits = { online: 'Video Consultation', offline: 'In-Person Consultation' };

function recordCard(call: PatientCall, record: MedicalRecord) {
  const { id, kind, start, names, ready, clinic, mode, appointmentId, isOfProgramme } = record;
  const said = names.map(call.translate);
  const isPrescription = kind === 'Prescription';
  return {
    id,
    viewed: isViewed(call, record),
    date: start,
    recordType: kinds[kind],
    labTests: isPrescription ? [] : said,
    meds: isPrescription ? said : [],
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

/** The visit from which a record comes. */
function encounterOf(call: PatientCall, record: MedicalRecord): Partial<Encounter> {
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

const MONTH_MS = 30 * 24 * 60 * 60_000;
/** What the tabs of the application ask for. */
const tabs: Record<string, MedicalRecord['kind'] | undefined> = {
  Prescription: 'Prescription',
  'Lab Results': 'Lab',
};

/** The visits of some months that have left a record, a page at a time. */
function visitsOfMonths(call: PatientCall): object[] {
  const { patientId, requiredMonths, pageSize, pageNumber, serviceType = '' } = call.query;
  const months = Number(requiredMonths) || Infinity;
  const size = Number(pageSize) || 10;
  const first = (Number(pageNumber) || 0) * size;
  return getRecordsOf(call, patientId)
    .filter(({ kind }) => serviceType === 'All' || kind === tabs[serviceType])
    .filter(({ start }) => call.now - Date.parse(start) < months * MONTH_MS)
    .slice(first, first + size)
    .map(record => ({
      ...encounterOf(call, record),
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
function visitsToAdd(call: PatientCall): object[] {
  const { patientId, appointmentId = '' } = call.query;
  getRecordsOf(call, patientId);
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

function detailsOf(call: PatientCall, record: MedicalRecord) {
  const patient = call.state.patients[record.patientId]!;
  const shown = {
    resourceType: 'Patient',
    id: patient.id,
    name: [{ text: patient.name?.[0]?.text }],
    extension: toExtensions({ nameInitials: getInitials(patient) }),
  };
  const visit = encounterOf(call, record);
  const documentOf = (report: VisitRecord) => ({
    resourceType: 'DocumentReference',
    id: report.id,
    extension: [{ url: 'report', valueAttachment: { url: addressOf(call, report) } }],
  });
  if (record.kind === 'Prescription') {
    const written = summaryOf(call, record.id).map(({ resource }) => resource!);
    return [
      shown,
      ...written
        .filter(({ resourceType }) => resourceType !== 'Patient')
        .map(resource => (resource.resourceType === 'Encounter' ? { ...resource, ...visit } : resource)),
      // What the doctor had before them.
      ...call.state.visitRecords
        .filter(({ appointmentIds }) => appointmentIds.includes(record.appointmentId!))
        .map(documentOf),
    ];
  }
  const report = call.state.visitRecords.find(({ id }) => id === record.id)!;
  return [shown, { resourceType: 'Encounter', status: 'finished', ...visit }, documentOf(report)];
}

function recordCalled(call: PatientCall, id?: string) {
  const record = getFamilyRecords(call).find(known => known.id === id);
  if (record) return record;
  if (call.state.visitRecords.some(known => known.id === id)) throw notYours();
  throw refuse(404, { en: 'There is no such record.', ar: 'هذا السجل غير موجود.' });
}

function view(call: PatientCall) {
  const record = recordCalled(call, call.pathParams.id);
  if (!isViewed(call, record)) call.state.viewedRecords.push(record.id);
  return { status: 200 };
}

/** Reports and prescriptions of a family. */
export const records: Service = ({ anyone, patients }, at) => {
  const { BASE_URL } = at;
  const rest = `${BASE_URL}${at.APPOINTMENT_SERVICE_REST_URL}`;

  patients.get(BASE_URL + at.GET_MY_PRESCRIPTIONDETAILS, call => ({
    resourceType: 'Bundle',
    entry: detailsOf(call, recordCalled(call, call.query.encounterId)).map(resource => ({ resource })),
  }));

  patients.get(BASE_URL + at.GET_MY_RECORDS, call => ({
    resourceType: 'Bundle',
    entry: (call.query.serviceType ? visitsOfMonths : visitsToAdd)(call).map(resource => ({ resource })),
  }));

  const unviewed = (call: PatientCall) => getFamilyRecords(call).filter(record => !isViewed(call, record));
  patients.get(`${rest}/records/:patientId/count`, call => {
    getRecordsOf(call);
    const known = call.state.knownRecords[call.account.id] ?? [];
    const left = unviewed(call);
    const count = (patientId: string, kind: MedicalRecord['kind']) =>
      left.filter(record => record.patientId === patientId && record.kind === kind).length;
    return {
      newRecordAvailable: left.some(({ id }) => !known.includes(id)),
      count: [...new Set(left.map(({ patientId }) => patientId))].map(patientId => ({
        patientId,
        lab: count(patientId, 'Lab'),
        prescription: count(patientId, 'Prescription'),
        radiology: count(patientId, 'Radiology'),
      })),
    };
  });
  patients.put(`${rest}/:patientId/newRecordStatus`, call => {
    getRecordsOf(call);
    call.state.knownRecords[call.account.id] = unviewed(call).map(({ id }) => id);
    return { status: 200 };
  });

  // Pages are counted from 0.
  patients.get(`${rest}/records/:patientId/:kind`, call => {
    const { kind } = call.pathParams;
    const size = Number(call.query.count) || 10;
    const first = (Number(call.query.offset) || 0) * size;
    return {
      records: getRecordsOf(call)
        .filter(record => kind === 'All' || record.kind === kind)
        .slice(first, first + size)
        .map(record => recordCard(call, record)),
    };
  });
  patients.put(`${rest}/:patientId/records/:id/report/viewed`, view);

  const labs = `${rest}/:patientId/${at.LAB_REPORT_HOME}`;
  patients.get(`${labs}/summary`, call => ({
    body: [
      {
        patientId: call.pathParams.patientId,
        appointments: getRecordsOf(call)
          .filter(({ kind, start }) => kind === 'Lab' && call.now - Date.parse(start) < NEWS_MS)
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
  patients.put(`${labs}/:id`, view);

  const hospital = `${BASE_URL}${at.SYNC_DATA_ENDPOINT}:patientId`;
  patients.get(hospital + at.SYNC_STATUS_CONST, call => {
    getRecordsOf(call);
    const asked = call.state.recordSyncs[call.pathParams.patientId!];
    const status =
      asked === undefined ? 'NOT_INITIATED' : call.now - asked < SYNC_MS ? 'IN_PROGRESS' : 'COMPLETED';
    return { body: { status } };
  });
  patients.post(hospital + at.SYNC_DATA_CONST, call => {
    getRecordsOf(call);
    call.state.recordSyncs[call.pathParams.patientId!] = call.now;
    return { status: 200 };
  });

  // A link that was sent to somebody opens the one report whose key it holds: to everybody, or to the account to which
  // its patient belongs.
  anyone.post(BASE_URL + at.GUEST_FLOW_LAB_RESULTS, call => {
    const { state, query } = call;
    const account = getSignedInAccount(call);
    if (query.d === 'fail')
      throw refuse(500, {
        en: 'The laboratory doesn’t answer. Please try again in a moment.',
        ar: 'المختبر لا يستجيب. يرجى المحاولة بعد قليل.',
      });
    const report = state.visitRecords.find(({ link }) => link && link === query.d);
    const examination = report && examinations[report.service];
    if (examination?.kind !== 'Lab')
      throw refuse(404, { en: 'There is no such report.', ar: 'هذا التقرير غير موجود.' });
    const patient = state.patients[report!.patientId]!;
    const isTheirs = (known: Account) => patientIdsOf(known).includes(patient.id!);
    const existingUser = Object.values(state.accounts).some(isTheirs);
    if (existingUser && !account) return { body: { existingUser } };
    if (existingUser && !isTheirs(account!))
      throw refuse(403, {
        en: 'This report belongs to another account.',
        ar: 'هذا التقرير يخص حسابًا آخر.',
      });
    return {
      body: {
        existingUser,
        reportName: call.translate(examination.name),
        labUrl: report!.ready ? addressOf(call, report!) : '',
        labOrderDate: report!.start,
        userInitials: getInitials(patient),
        profileUrl: '',
        fullName: patient.name?.[0]?.text,
      },
    };
  });
};
