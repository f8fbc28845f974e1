import type { InstantDoctors } from '@/features/doctors/data/instantDoctor';
import type {
  BookableClinic,
  BookableDoctor,
  CmsDoctorAttributes,
  DoctorFacility,
  NextSlot,
  SlotResource,
} from '@/features/doctors/data/types';
import { isVideo, toMode, type Mode } from './modes';

/** A free time of a doctor, with all data that a booking needs. */
export interface BookableVisit {
  doctor: CmsDoctorAttributes;
  clinic: DoctorFacility;
  slot: SlotResource;
  mode: Mode;
}

/** The id that distinguishes the doctor's clinics. For instant visits, the registration number is missing. */
const numberOf = (clinic: BookableClinic) => clinic.facilityRegistrationNumber ?? clinic.id;

const toFacility = (clinic: BookableClinic): DoctorFacility => ({
  qmxId: clinic.id,
  facilityId: numberOf(clinic),
  hisId: clinic.facilityHisId,
  hisSystem: clinic.hisSystemId,
  doctorHisId: clinic.doctorHisId,
  facilityName: clinic.name ?? '',
  facilityType: clinic.facilityType,
  clinicType: clinic.facilityType,
  distanceInKM: clinic.distanceInKm,
  facilityLat: clinic.facilityLat,
  facilityLong: clinic.facilityLong,
  contact: clinic.contact,
});

/** The doctor in the form that the booking screens use, with the title as a part of the name. */
const toDoctor = ({
  facilityDetails = [],
  profileImageWeb,
  ...doctor
}: BookableDoctor): CmsDoctorAttributes => ({
  id: doctor.id,
  fullName: doctor.name,
  primarySpeciality: doctor.specialization,
  profileImageMobile: { profileImageData: { profileImageAttributes: { url: profileImageWeb } } },
  facilityList: facilityDetails.map(toFacility),
});

/** Creates a visit from a doctor in a list, at this time and clinic. */
export const toBookableVisit = (
  doctor: BookableDoctor,
  clinic: BookableClinic,
  slot: NextSlot,
  mode: Mode,
): BookableVisit => ({
  doctor: toDoctor(doctor),
  clinic: toFacility(clinic),
  slot: {
    ...slot,
    statusText: 'Available',
    facilityRegistrationNumber: numberOf(clinic),
    doctorHisId: clinic.doctorHisId,
  },
  mode,
});

/** The doctor's next free time in this mode, at any clinic. If there is none, the next one in the other mode. */
export function soonestVisit(doctor: BookableDoctor, preferredMode: Mode): BookableVisit | undefined {
  const otherMode = toMode(isVideo(preferredMode) ? 'In-Person' : 'Online');
  for (const mode of [preferredMode, otherMode]) {
    const consultation = isVideo(mode) ? 'online' : 'offline';
    if (doctor.consultation?.length && !doctor.consultation.includes(consultation)) continue;
    const [next] = (doctor.facilityDetails ?? [])
      .flatMap(clinic => {
        const slot = isVideo(mode) ? clinic.onlineSlot : clinic.offlineSlot;
        return slot?.startTime ? [{ clinic, slot }] : [];
      })
      .sort((a, b) => Date.parse(a.slot.startTime) - Date.parse(b.slot.startTime));
    if (!next) continue;
    return toBookableVisit(doctor, next.clinic, next.slot, mode);
  }
  return undefined;
}

/** The first proposed doctor who has a free time by video; undefined if there is none. */
export function findProposedDoctor({ data = [] }: InstantDoctors) {
  for (const doctor of data) {
    const visit = soonestVisit(doctor, toMode('Online'));
    if (visit && isVideo(visit.mode)) return { doctor, visit };
  }
  return undefined;
}
