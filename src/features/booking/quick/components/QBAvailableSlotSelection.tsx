import type { Patient } from 'fhir/r4';
import { useEffect } from 'react';
import { getLocalizedText } from '@/base/texts/text';
import { errorToast, informationToast } from '@/server/network/toasts';
import { useInsurance } from '../../logic/useInsurance';
import type { Visit } from '../../shared/soonestVisit';
import { AvailableSlotSelection } from '../../shared/AvailableSlotSelection';
import { placeOf, toSlotItem } from '../../shared/slotItems';
import { useFreeTimes } from '../../shared/useFreeTimes';

interface Props {
  /** The doctor's next time. */
  visit: Visit;
  patient?: Patient;
  onChoose: (visit: Visit) => void;
  onClose: () => void;
}

/** All other times of a doctor in the same mode and clinic. Touching one books it. */
export function QBAvailableSlotSelection({ visit, patient, onChoose, onClose }: Props) {
  const { doctor, clinic, mode } = visit;
  const times = useFreeTimes({ clinic, mode, patient });
  const insurance = useInsurance({ doctor, mode, clinic, patient });
  const first = times.days.findIndex(({ slotCount }) => slotCount);
  const isFull = times.isKnown && first < 0;

  useEffect(() => {
    if (times.error) errorToast(times.error);
    else if (isFull) informationToast(getLocalizedText('DoctorDetails.noSlotAvailable'));
    if (times.error || isFull) onClose();
  }, [times.error, isFull]);

  return (
    <AvailableSlotSelection
      visible={!isFull && !times.error}
      onClose={onClose}
      consultationType={mode.value}
      days={times.days.slice(Math.max(first, 0))}
      selectedDate={times.date}
      onDateSelected={({ date }) => times.look(date)}
      slots={times.slots?.map(slot => toSlotItem(slot, mode, insurance.at(placeOf(slot)).isCovered))}
      day={times.day}
      isSelected={({ selectedResource }) => selectedResource.slotId === visit.slot.slotId}
      onSelectedTimeSlot={({ selectedResource: slot }) => {
        onClose();
        // By video, the clinic is the one where the doctor is at that time.
        const place = doctor.facilityList?.find(
          ({ facilityId }) => facilityId === slot.facilityRegistrationNumber,
        );
        onChoose({ ...visit, slot, clinic: place ?? clinic });
      }}
    />
  );
}
