import type { VisitorCall } from '../doors.ts';
import type { Doctor } from '../seed/doctors/doctors.ts';
import { doctorAttributes, doctorItem } from './records.ts';
import { takenFor } from './holds.ts';
import { nextSlot, type Mode } from './slots.ts';

/** A doctor in a list from which a time is booked at once: with all that the booking has to name. */
export function bookableDoctor(call: VisitorCall, doctor: Doctor) {
  const { facilityDetails, imageUrl, ...item } = doctorItem(call, doctor);
  const { facilityList } = doctorAttributes(call, doctor);
  const taken = takenFor(call);
  const next = (mode: Mode, clinicId?: string) => {
    const slot = nextSlot(taken, call.now, doctor, mode, clinicId);
    return slot && { slotId: slot.id, startTime: slot.start, endTime: slot.end };
  };
  return {
    ...item,
    profileImageWeb: imageUrl,
    availableOnlineSlot: next('online'),
    facilityDetails: facilityDetails.map(({ qmxId, clinicType, ...place }) => {
      const clinic = facilityList.find(known => known.qmxId === qmxId)!;
      const { doctorHisId, facilityLat, facilityLong, contact } = clinic;
      return {
        ...place,
        facilityType: clinicType,
        facilityRegistrationNumber: clinic.facilityId,
        facilityHisId: clinic.hisId,
        hisSystemId: clinic.hisSystem,
        doctorHisId,
        facilityLat,
        facilityLong,
        contact,
        onlineSlot: next('online', qmxId),
        offlineSlot: next('offline', qmxId),
      };
    }),
  };
}
