import { useEffect, useRef } from 'react';
import type { CmsDoctorAttributes } from '@/features/doctors/data/types';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { getLocalizedText } from '@/base/texts/text';
import type { DoctorBookingParams } from '../params';
import type { SlotChoice, SlotItem } from '../shared/choice';
import { isVideo } from '../shared/modes';
import { isSameTime, toSlotItem } from '../shared/slotItems';
import { gaEventViewDoctorDetails, gaEventSlotSelection } from './bookingEvents';
import { isAt, ownVisit } from './ownVisit';
import { tellSlotIsTaken } from './tellSlotIsTaken';
import { useBookingPatient } from './useBookingPatient';
import { useChoice } from './useChoice';
import { useFreeTimes } from '../shared/useFreeTimes';
import { useInsurance } from './useInsurance';

/** The same time in a newer answer. Its id may be another by now. */
const findAgain = (slots: readonly SlotItem[], { slotData, ...chosen }: SlotChoice) =>
  slots.find(({ selectedResource }) => selectedResource.slotId === slotData.selectedResource.slotId) ??
  slots.find(slot => isSameTime(slot, chosen));

/** Everything that is chosen before the checkout, and what there is to choose from. */
export function useBooking(doctor: CmsDoctorAttributes, params: DoctorBookingParams, lastDate?: string) {
  const person = useBookingPatient(doctor, params.profileId);
  const { patient } = person;
  const choice = useChoice(doctor, params);
  const { mode, clinic, chosen } = choice;
  const insurance = useInsurance({ doctor, mode, patient, clinic: choice.bookedClinic });
  const times = useFreeTimes({ clinic, mode, patient, chosenDate: chosen?.date, lastDate });
  useOnReturn(times.readAgain);

  const coversAt = (facilityId: string) => insurance.covers(isVideo(mode) ? facilityId : clinic?.facilityId);
  const slots = times.slots?.map(slot => toSlotItem(slot, mode, coversAt(slot.facilityRegistrationNumber)));
  const isCoveredNow = !!chosen && coversAt(chosen.slotData.selectedResource.facilityRegistrationNumber);

  // What is chosen has to be among the times that are free now. Another patient may not have them all.
  const found = slots && chosen && times.date === chosen.date ? findAgain(slots, chosen) : undefined;
  const isChosenFree = !!found && !found.isBooked;
  const isGone = !!slots && !!chosen && times.date === chosen.date && !isChosenFree;
  useEffect(() => {
    if (!isGone) return;
    let isWanted = true;
    async function giveUp({ profileId, slotData }: SlotChoice) {
      // Whoever comes back from paying may have it themselves, and goes on with that.
      const { startTime } = slotData.selectedResource;
      if (patient?.id && (await ownVisit(patient.id, isAt(doctor.id, startTime), false))) return;
      if (!isWanted) return;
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
    insurance: {
      ...insurance,
      /** One covered time of the day on show is enough to ask the insurance. The service decides. */
      isCovered: isCoveredNow || !!slots?.some(({ insuranceCovered }) => insuranceCovered),
    },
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
