import { useEffect, useRef } from 'react';
import type { CmsDoctorAttributes, SlotResource } from '@/features/doctors/data/types';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { getLocalizedText } from '@/base/texts/text';
import type { DoctorBookingParams } from '../params';
import type { InsuranceEntry, SlotChoice, SlotItem } from '../shared/choice';
import { getBookAppointmentMessage } from '../shared/eligibility';
import { isVideo } from '../shared/modes';
import { isSameTime, clinicAndStart, toSlotItem } from '../shared/slotItems';
import { gaEventViewDoctorDetails, gaEventSlotSelection } from './bookingEvents';
import { holderOf, isAt } from './ownVisit';
import { tellSlotIsTaken } from './tellSlotIsTaken';
import { useBookingPatient } from './useBookingPatient';
import { useChoice } from './useChoice';
import { useFreeTimes } from '../shared/useFreeTimes';
import { useInsurance } from './useInsurance';

/** Finds the chosen time in a newer answer, where it may have another id. */
const findAgain = (slots: readonly SlotItem[], { slotData, ...chosen }: SlotChoice) =>
  slots.find(({ selectedResource }) => selectedResource.slotId === slotData.selectedResource.slotId) ??
  slots.find(slot => isSameTime(slot, chosen));

/** All choices before the checkout, with their options. */
export function useBooking(doctor: CmsDoctorAttributes, params: DoctorBookingParams, lastDate?: string) {
  const person = useBookingPatient(doctor, params.profileId, getBookAppointmentMessage);
  const { patient } = person;
  const choice = useChoice(doctor, params);
  const { mode, clinic, chosen } = choice;
  const insurance = useInsurance({
    doctor,
    mode,
    patient,
    clinic: choice.bookedClinic,
    goesOn: !!params.cachingFlow,
  });
  const times = useFreeTimes({ clinic, mode, patient, chosenDate: chosen?.date, lastDate });
  useOnReturn(times.refetch);

  const placeAt = (slot?: SlotResource) => ({
    ...(slot && clinicAndStart(slot)),
    ...(!isVideo(mode) && { facilityId: clinic?.facilityId }),
  });
  const slots = times.slots?.map(slot => toSlotItem(slot, mode, insurance.at(placeAt(slot)).isCovered));
  function insuranceWith(cards: InsuranceEntry[]) {
    const { card, isCovered } = insurance.at(placeAt(chosen?.slotData.selectedResource), cards);
    return {
      cards,
      card,
      /** The insurance is asked as soon as it covers one time of the day shown. The service then decides. */
      isCovered: (!!chosen && isCovered) || !!slots?.some(({ insuranceCovered }) => insuranceCovered),
    };
  }

  // The chosen time has to be free in the newest answer, which also depends on the patient.
  const found = slots && chosen && times.date === chosen.date ? findAgain(slots, chosen) : undefined;
  const isChosenFree = !!found && !found.isBooked;
  // A time from a doctor's card gets its id here, and keeps it when another day is shown.
  const isNew = !!found && !chosen?.slotData.selectedResource.slotId;
  useEffect(() => {
    if (isNew) choice.choose(found, chosen?.profileId);
  }, [isNew]);
  const isGone = !!slots && !!chosen && times.date === chosen.date && !isChosenFree;
  useEffect(() => {
    if (!isGone) return;
    let isWanted = true;
    async function giveUp({ profileId, slotData }: SlotChoice) {
      // The patient may have just booked this time themselves, and continues with that appointment. Or it is booked for
      // somebody else in the family, which is said when they continue.
      const isMeant = isAt(doctor.id, slotData.selectedResource.startTime);
      const { own, held } = patient?.id ? await holderOf(patient.id, isMeant, false) : {};
      if (own || held || !isWanted) return;
      choice.drop();
      tellSlotIsTaken(
        getLocalizedText(
          !!profileId && profileId !== patient?.id
            ? 'DoctorDetails.familyMemberSlotNotAvilable'
            : 'DoctorDetails.cachedSlotsUnavaiable',
        ),
      );
    }
    void giveUp(chosen);
    return () => void (isWanted = false);
  }, [isGone]);

  const about = { doctor, mode, clinic: choice.bookedClinic ?? clinic, referrer: params.previousScreen };
  const isViewed = useRef(false);
  useEffect(() => {
    if (!times.isKnown || isViewed.current) return;
    isViewed.current = true;
    gaEventViewDoctorDetails(about, times.isFull ? undefined : times.days[0]?.date);
  }, [times.isKnown]);

  return {
    /** For reports. */
    about,
    doctor,
    person,
    ...choice,
    chosen: chosen && { ...chosen, slotData: found ?? chosen.slotData },
    insurance: { isKnown: insurance.isKnown, ...insuranceWith(insurance.cards) },
    /** The same, but it fails if the cards can't be read: nobody is to pay because of that. */
    makeSureOfInsurance: async () => insuranceWith(await insurance.makeSure()),
    times,
    slots,
    isChosenFree,
    choose(slot: SlotItem) {
      const { slotCount } = times.days.find(({ date }) => date === slot.date) ?? {};
      gaEventSlotSelection(about, slot.date, slotCount, slot.time);
      choice.choose(slot, patient?.id);
    },
  };
}

export type Booking = ReturnType<typeof useBooking>;
