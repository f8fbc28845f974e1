import type {
  BookableClinic,
  BookableDoctor,
  CmsDoctorAttributes,
  DoctorFacility,
  NextSlot,
  SlotResource,
} from '@/features/doctors/data/types';
import type { InstantDoctors } from '@/features/doctors/data/instantDoctor';
import { isVideo, modeOf, type Mode } from './modes';

/** A free time of a doctor, with all that a booking needs. */
export interface FreeVisit {
  doctor: CmsDoctorAttributes;
  clinic: DoctorFacility;
  slot: SlotResource;
  mode: Mode;
}

/** The id that tells the doctor's clinics apart. For instant visits the registration number is missing. */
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

/** A doctor in a list, at this time and clinic. */
export const visitAt = (
  doctor: BookableDoctor,
  clinic: BookableClinic,
  slot: NextSlot,
  mode: Mode,
): FreeVisit => ({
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
export function soonestVisit(doctor: BookableDoctor, wanted: Mode): FreeVisit | undefined {
  const other = modeOf(isVideo(wanted) ? 'In-Person' : 'Online');
  for (const mode of [wanted, other]) {
    const way = isVideo(mode) ? 'online' : 'offline';
    if (doctor.consultation && !doctor.consultation.includes(way)) continue;
    const [next] = (doctor.facilityDetails ?? [])
      .flatMap(clinic => {
        const slot = isVideo(mode) ? clinic.onlineSlot : clinic.offlineSlot;
        return slot ? [{ clinic, slot }] : [];
      })
      .sort((one, two) => Date.parse(one.slot.startTime) - Date.parse(two.slot.startTime));
    if (!next) continue;
    return visitAt(doctor, next.clinic, next.slot, mode);
  }
  return undefined;
}

/** The proposed doctor with the next free time by video; undefined if there is none. */
export function proposedBy({ data = [] }: InstantDoctors) {
  for (const doctor of data) {
    const visit = soonestVisit(doctor, modeOf('Online'));
    if (visit && isVideo(visit.mode)) return { doctor, visit };
  }
  return undefined;
}
