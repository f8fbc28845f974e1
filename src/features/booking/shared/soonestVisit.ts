import type {
  BookableClinic,
  BookableDoctor,
  CmsDoctorAttributes,
  DoctorFacility,
  SlotResource,
} from '@/features/doctors/data/types';
import type { InstantDoctors } from '@/features/doctors/data/instantDoctor';
import { isVideo, modeOf, type Mode } from './modes';

/** A time of a doctor that can be booked as it is. */
export interface Visit {
  doctor: CmsDoctorAttributes;
  clinic: DoctorFacility;
  slot: SlotResource;
  mode: Mode;
}

/** What tells a clinic from the doctor's others. Who sees patients now is listed without its registration number. */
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

/** As the screens of a booking know a doctor. The name comes with its title. */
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

/** The next time of a doctor in the wanted way, at whichever clinic it is. Without one, that in the other way. */
export function soonestVisit(doctor: BookableDoctor, wanted: Mode): Visit | undefined {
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
    const { doctorHisId } = next.clinic;
    return {
      doctor: toDoctor(doctor),
      clinic: toFacility(next.clinic),
      slot: {
        ...next.slot,
        statusText: 'Available',
        facilityRegistrationNumber: numberOf(next.clinic),
        doctorHisId,
      },
      mode,
    };
  }
  return undefined;
}

/** The doctor who is proposed, and their next time by video. There may be none. */
export function proposedBy({ data = [] }: InstantDoctors) {
  for (const doctor of data) {
    const visit = soonestVisit(doctor, modeOf('Online'));
    if (visit && isVideo(visit.mode)) return { doctor, visit };
  }
  return undefined;
}
