/*
 * Reports to analytics that a record is viewed, then navigates to the screen for its type.
 * Prescriptions and reports share one set of parameters, and reports also get the kind that
 * becomes their title.
 */
import { analyticViewRecord } from '@/base/analytics/events/records';
import { GA_MY_RECORDS } from '@/base/analytics/names/recordEvents';
import { navigationRef } from '@/base/navigation/ref';
import type { ProfileEntry } from '@/server/session/profileEntry';
import type { MedicalRecord } from '../../data/records';
import { getContentNames } from './fittingNames';
import type { RecordTab } from './tabs';

const { LAB_RESULTS, RADIOLOGY_RESULTS } = GA_MY_RECORDS;

/** Opens the screen that shows a record. */
export function openRecord(record: MedicalRecord, chips: RecordTab, userProfile?: ProfileEntry) {
  const { recordType, doctorDetails, serviceType, location, isCDP } = record;
  analyticViewRecord({
    recordType,
    facilityName: location,
    appointmentId: record.appointmentId,
    appointmentMode: recordType === 'Prescription' ? (serviceType ?? '').toLowerCase() : '',
    speciality: doctorDetails?.specialization ?? '',
    doctorName: doctorDetails?.doctorName ?? '',
    isCDP,
    reportName: getContentNames(record).join(', '),
    type: record.viewed ? GA_MY_RECORDS.READ : GA_MY_RECORDS.UNREAD,
    chips,
  });
  // Missing details of the doctor become empty texts, which the report screen treats as absent and
  // replaces with those from the record.
  const params = {
    encounterId: record.id,
    participantId: doctorDetails?.doctorId ?? '',
    userProfile,
    Doctor_Name: doctorDetails?.doctorName ?? '',
    Speciality: doctorDetails?.specialization ?? '',
    Appointment_Mode: serviceType,
    Hospital_Name: location,
    facilityType: record.facilityType,
    referrerPage: GA_MY_RECORDS.LAB_REPORTS,
    chips,
  };
  if (recordType === 'Prescription') return navigationRef.navigate('PrescriptionDetails', params);
  // These values are also the keys by which reportTitle finds the translated title, so both places
  // must use the same constants. A type that isn't listed opens nothing, though its view has
  // already been reported.
  const data = { 'Lab Report': LAB_RESULTS, 'Radiology Report': RADIOLOGY_RESULTS }[recordType];
  if (data) navigationRef.navigate('ReportsView', { ...params, data, isCDPRecord: isCDP });
}
