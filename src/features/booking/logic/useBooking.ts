import { useEffect, useRef } from 'react';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { getLocalizedText } from '@/base/texts/text';
import type { CmsDoctorAttributes, SlotResource } from '@/features/doctors/data/types';
import type { DoctorBookingParams } from '../params';
import type { InsuranceEntry, SlotChoice, SlotItem } from '../shared/choice';
import { getBookAppointmentMessage } from '../shared/eligibility';
import { isVideo } from '../shared/modes';
import { isSameTime, clinicAndStart, toSlotItem } from '../shared/slotItems';
import { useFreeTimes } from '../shared/useFreeTimes';
import { gaEventViewDoctorDetails, gaEventSlotSelection } from './bookingEvents';
import { findTimeConflict, isVisitAt } from './ownVisit';
import { showSlotTakenMessage } from './showSlotTakenMessage';
import { useBookingPatient } from './useBookingPatient';
import { useChoice } from './useChoice';
import { useInsurance } from './useInsurance';

/** Finds the chosen time in a newer answer, in which its id may have changed. */
const findAgain = (slots: readonly SlotItem[], { slotData, ...chosenTime }: SlotChoice) =>
  slots.find(({ selectedResource }) => selectedResource.slotId === slotData.selectedResource.slotId) ??
  slots.find(slot => isSameTime(slot, chosenTime));

/** All choices before the checkout, with their options. */
export function useBooking(doctor: CmsDoctorAttributes, params: DoctorBookingParams, lastDate?: string) {
  const person = useBookingPatient(doctor, params.profileId, getBookAppointmentMessage, params.patientName);
  const { patient } = person;
  const choice = useChoice(doctor, params);
  const { mode, clinic, chosenTime } = choice;
  const insurance = useInsurance({
    doctor,
    mode,
    patient,
    clinic: choice.bookedClinic,
    continuesAutomatically: !!params.cachingFlow,
  });
  const times = useFreeTimes({ clinic, mode, patient, chosenDate: chosenTime?.date, lastDate });
  useOnReturn(times.refetch);

  const getClinicAndStart = (slot?: SlotResource) => ({
    ...(slot && clinicAndStart(slot)),
    ...(!isVideo(mode) && { facilityId: clinic?.facilityId }),
  });
  const slots = times.slots?.map(slot =>
    toSlotItem(slot, mode, insurance.getCover(getClinicAndStart(slot)).isCovered),
  );
  function insuranceWith(cards: InsuranceEntry[]) {
    const { card, isCovered } = insurance.getCover(
      getClinicAndStart(chosenTime?.slotData.selectedResource),
      cards,
    );
    return {
      cards,
      card,
      /** The insurance is asked to pay as soon as it covers one time of the open day. The service then decides. */
      isCovered: (!!chosenTime && isCovered) || !!slots?.some(({ insuranceCovered }) => insuranceCovered),
    };
  }

  // The chosen time has to be free in the newest answer, which also depends on the patient.
  const currentSlot =
    slots && chosenTime && times.date === chosenTime.date ? findAgain(slots, chosenTime) : undefined;
  const isChosenFree = !!currentSlot && !currentSlot.isBooked;
  // A time that was chosen on a doctor's card gets its id here. It keeps the id when the user opens another day.
  const isNew = !!currentSlot && !chosenTime?.slotData.selectedResource.slotId;
  useEffect(() => {
    if (isNew) choice.choose(currentSlot, chosenTime?.profileId);
  }, [isNew]);
  const isTaken = !!slots && !!chosenTime && times.date === chosenTime.date && !isChosenFree;
  useEffect(() => {
    if (!isTaken) return;
    let isCurrent = true;
    async function dropTakenTime({ profileId, slotData }: SlotChoice) {
      // The patient may have just booked this time themselves, and continues with that appointment. Or the time is
      // booked for another family member, which the user is told when they continue.
      const isSameVisit = isVisitAt(doctor.id, slotData.selectedResource.startTime);
      const { ownVisit, familyConflict } = patient?.id
        ? await findTimeConflict(patient.id, isSameVisit, false)
        : {};
      if (ownVisit || familyConflict || !isCurrent) return;
      choice.drop();
      showSlotTakenMessage(
        getLocalizedText(
          !!profileId && profileId !== patient?.id
            ? 'DoctorDetails.familyMemberSlotNotAvilable'
            : 'DoctorDetails.cachedSlotsUnavaiable',
        ),
      );
    }
    void dropTakenTime(chosenTime);
    return () => void (isCurrent = false);
  }, [isTaken]);

  const reportedVisit = {
    doctor,
    mode,
    clinic: choice.bookedClinic ?? clinic,
    referrer: params.previousScreen,
  };
  const isViewReported = useRef(false);
  useEffect(() => {
    if (!times.isLoaded || isViewReported.current) return;
    isViewReported.current = true;
    gaEventViewDoctorDetails(reportedVisit, times.isFull ? undefined : times.days[0]?.date);
  }, [times.isLoaded]);

  return {
    /** The data for analytics events. */
    reportedVisit,
    doctor,
    person,
    ...choice,
    chosenTime: chosenTime && { ...chosenTime, slotData: currentSlot ?? chosenTime.slotData },
    insurance: { isKnown: insurance.isKnown, ...insuranceWith(insurance.cards) },
    /**
     * Like `insurance`, but rejects if the cards can't be read. Otherwise the patient would have to pay because of an
     * error.
     */
    requireInsurance: async () => insuranceWith(await insurance.requireCards()),
    times,
    slots,
    isChosenFree,
    choose(slot: SlotItem) {
      const { slotCount } = times.days.find(({ date }) => date === slot.date) ?? {};
      gaEventSlotSelection(reportedVisit, slot.date, slotCount, slot.time);
      choice.choose(slot, patient?.id);
    },
  };
}

export type Booking = ReturnType<typeof useBooking>;
