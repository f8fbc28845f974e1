/*
 * Merges the list form of a doctor with the clinic details from the doctor's own page, and adds
 * the ids and end times of the next free slots.
 */
import type { VisitorCall } from '../routers.ts';
import type { Doctor } from '../seed/doctors/doctors.ts';
import { getTakenSlots } from './holds.ts';
import { doctorAttributes, doctorItem } from './records.ts';
import { findNextSlot, type Mode } from './slots.ts';

/** A doctor in a list from which slots can be booked directly: with all the details that the booking needs. */
export function bookableDoctor(call: VisitorCall, doctor: Doctor) {
  const { facilityDetails, imageUrl, ...item } = doctorItem(call, doctor);
  const { facilityList } = doctorAttributes(call, doctor);
  const takenSlots = getTakenSlots(call);
  const findNext = (mode: Mode, clinicId?: string) => {
    const slot = findNextSlot(takenSlots, call.now, doctor, mode, clinicId);
    return slot && { slotId: slot.id, startTime: slot.start, endTime: slot.end };
  };
  return {
    ...item,
    profileImageWeb: imageUrl,
    availableOnlineSlot: findNext('online'),
    facilityDetails: facilityDetails.map(({ qmxId, clinicType, ...facility }) => {
      // Both lists are built from the doctor's clinicIds and use the clinic's id as qmxId, so
      // there is a match.
      const clinic = facilityList.find(candidate => candidate.qmxId === qmxId)!;
      const { doctorHisId, facilityLat, facilityLong, contact } = clinic;
      // The slots have to follow the spread: facility already contains slots of the same names,
      // but with nothing except a start time in UTC.
      return {
        ...facility,
        facilityType: clinicType,
        facilityRegistrationNumber: clinic.facilityId,
        facilityHisId: clinic.hisId,
        hisSystemId: clinic.hisSystem,
        doctorHisId,
        facilityLat,
        facilityLong,
        contact,
        onlineSlot: findNext('online', qmxId),
        offlineSlot: findNext('offline', qmxId),
      };
    }),
  };
}
