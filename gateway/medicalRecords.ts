/*
 * Gathers the examination reports and prescriptions of an account's patients into one list of
 * medical records. Reports are stored in `state.visitRecords`, while prescriptions are derived
 * from past bookings on each call. Reading also writes: `getFamilyRecords` first lets
 * `writeLabReports` add the reports that have become due. `getRecordsOf` narrows that list to one
 * patient, after checking that the patient belongs to the account.
 */
import { getExtension } from '../src/base/helpers/fhir.ts';
import { patientIdsOf } from './accounts.ts';
import { bookingsOf, patientOf, hasTakenPlace } from './bookings/bookings.ts';
import { getPrescribedMedicines } from './bookings/prescribedMedicines.ts';
import { doctorItem } from './doctors/records.ts';
import { findSlot } from './doctors/slots.ts';
import { writeLabReports } from './labReports.ts';
import type { VisitRecord } from './records.ts';
import { notYours, type LocalizedText } from './refusals.ts';
import type { PatientCall } from './routers.ts';
import { clinics, type Clinic } from './seed/doctors/clinics.ts';
import { doctors, type Doctor } from './seed/doctors/doctors.ts';
import { examinations } from './seed/visitRecords.ts';

/** The result of a visit: a report or a prescription. */
export interface MedicalRecord {
  id: string;
  patientId: string;
  kind: 'Lab' | 'Radiology' | 'Prescription';
  start: string;
  doctor: Doctor;
  clinic: Clinic;
  mode: 'online' | 'offline';
  /** The names of the examinations or medicines. */
  names: LocalizedText[];
  /** How many of the results are already available. */
  ready: number;
  /** The visit at which the prescription was written. */
  appointmentId?: string;
  /** Whether the record belongs to the programme for chronic illness. */
  isOfProgramme: boolean;
}

/**
 * A stored report names its doctor only as text, so the doctor is found by comparing it with "Dr.
 * " and the English name. Changing that name in the seed data breaks the match, and an unknown
 * doctor or examination makes this throw. The clinic is the first one of the doctor, not one noted
 * in the report.
 */
export function toMedicalRecord(report: VisitRecord): MedicalRecord {
  const { id, patientId, service, doctor: name, start, ready, isOfProgramme = false } = report;
  const doctor = doctors.find(candidate => name === `Dr. ${candidate.name.en}`)!;
  const clinic = clinics.find(candidate => candidate.id === doctor.clinicIds[0])!;
  const { kind, results } = examinations[service]!;
  const visit = { start, doctor, clinic, mode: 'offline' as const };
  return { id, patientId, kind, ...visit, names: results, ready, isOfProgramme };
}

const getPrescriptions = (call: PatientCall): MedicalRecord[] =>
  bookingsOf(call).flatMap(booking => {
    const slot = findSlot(call.state, booking.slot?.[0]?.reference ?? '');
    // The empty array makes `flatMap` drop the booking, so visits still to come and bookings
    // without a known slot give no prescription.
    if (!slot || !hasTakenPlace(booking, call.now)) return [];
    const { doctor, clinic, mode } = slot;
    // Both `names` and `ready` come from this list, so a prescription counts as complete, unlike a
    // report whose results may arrive later.
    const medicines = getPrescribedMedicines(call, booking);
    return {
      id: `E${booking.id}`,
      patientId: patientOf(booking),
      kind: 'Prescription' as const,
      start: booking.start!,
      doctor,
      clinic,
      mode,
      names: medicines.map(({ name }) => name),
      ready: medicines.length,
      appointmentId: booking.id,
      isOfProgramme: getExtension(booking.extension, 'isCDP') === true,
    };
  });

/** The records of all patients of the account, the newest first. */
export function getFamilyRecords(call: PatientCall) {
  // Has to run before `visitRecords` is read, or a sample that has just become due would be absent
  // from this answer.
  writeLabReports(call);
  return [
    ...call.state.visitRecords
      .filter(({ patientId }) => patientIdsOf(call.account).includes(patientId))
      .map(toMedicalRecord),
    ...getPrescriptions(call),
  ].toSorted((a, b) => Date.parse(b.start) - Date.parse(a.start));
}

export function getRecordsOf(call: PatientCall, patientId = call.pathParams.patientId ?? '') {
  // The check comes before the records are gathered, so a refused call adds no laboratory reports
  // to the state.
  if (!patientIdsOf(call.account).includes(patientId)) throw notYours();
  return getFamilyRecords(call).filter(record => record.patientId === patientId);
}

/**
 * Only ids are kept, so they must differ between kinds. For one consultation the prescription has
 * the prefix E and the programme's blood test has L.
 */
export const isViewed = ({ state }: PatientCall, { id }: MedicalRecord) => state.viewedRecords.includes(id);

/** The doctor, as on the cards of medical records. */
export function getDoctorForCard(call: PatientCall, { doctor }: MedicalRecord) {
  const { name, specialization, imageUrl } = doctorItem(call, doctor);
  return { doctorId: doctor.id, doctorName: name, specialization, doctorImage: imageUrl };
}
