import { getExtension } from '../src/base/helpers/fhir.ts';
import { patientIdsOf } from './accounts.ts';
import { bookingsOf, patientOf, wasHeld } from './bookings/bookings.ts';
import { prescribedAt } from './bookings/prescribed.ts';
import { doctorItem } from './doctors/records.ts';
import { slotOf } from './doctors/slots.ts';
import type { PatientCall } from './doors.ts';
import type { VisitRecord } from './records.ts';
import { notYours, type Words } from './refusals.ts';
import { writeLabReports } from './labReports.ts';
import { clinics, type Clinic } from './seed/doctors/clinics.ts';
import { doctors, type Doctor } from './seed/doctors/doctors.ts';
import { examinations } from './seed/visitRecords.ts';

/** What a visit has left: a report, or what the doctor prescribed. */
export interface MedicalRecord {
  id: string;
  patientId: string;
  kind: 'Lab' | 'Radiology' | 'Prescription';
  start: string;
  doctor: Doctor;
  clinic: Clinic;
  mode: 'online' | 'offline';
  /** What was examined or prescribed. */
  names: Words[];
  /** How many of them are there already. */
  ready: number;
  /** The visit of a prescription. */
  appointmentId?: string;
  /** It belongs to the programme for chronic illness. */
  isOfProgramme: boolean;
}

export function ofReport(report: VisitRecord): MedicalRecord {
  const { id, patientId, service, doctor: name, start, ready, isOfProgramme = false } = report;
  const doctor = doctors.find(known => name === `Dr. ${known.name.en}`)!;
  const clinic = clinics.find(known => known.id === doctor.clinicIds[0])!;
  const { kind, results } = examinations[service]!;
  const where = { start, doctor, clinic, mode: 'offline' as const };
  return { id, patientId, kind, ...where, names: results, ready, isOfProgramme };
}

const prescriptionsOf = (call: PatientCall): MedicalRecord[] =>
  bookingsOf(call).flatMap(booking => {
    const slot = slotOf(call.state, booking.slot?.[0]?.reference ?? '');
    if (!slot || !wasHeld(booking, call.now)) return [];
    const { doctor, clinic, mode } = slot;
    const medicines = prescribedAt(call, booking);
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

/** The records of everybody in the account, the last first. */
export function familyRecords(call: PatientCall) {
  writeLabReports(call);
  return [
    ...call.state.visitRecords
      .filter(({ patientId }) => patientIdsOf(call.account).includes(patientId))
      .map(ofReport),
    ...prescriptionsOf(call),
  ].toSorted((a, b) => Date.parse(b.start) - Date.parse(a.start));
}

export function recordsOf(call: PatientCall, patientId = call.path.patientId ?? '') {
  if (!patientIdsOf(call.account).includes(patientId)) throw notYours();
  return familyRecords(call).filter(record => record.patientId === patientId);
}

export const isViewed = ({ state }: PatientCall, { id }: MedicalRecord) => state.viewedRecords.includes(id);

/** The doctor as the cards of records show them. */
export function doctorShown(call: PatientCall, { doctor }: MedicalRecord) {
  const { name, specialization, imageUrl } = doctorItem(call, doctor);
  return { doctorId: doctor.id, doctorName: name, specialization, doctorImage: imageUrl };
}
