import type { Patient } from 'fhir/r4';
import { useEffect, useState } from 'react';
import { isSameId } from '@/base/helpers/ids';
import { useText } from '@/base/texts/text';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { joinLabels } from '@/components/visibility/joinLabels';
import type { SlotResource } from '@/features/doctors/data/types';
import { errorToast, informationToast } from '@/server/network/toasts';
import { ChosenTime } from '../../components/ChosenTime';
import { useInsurance } from '../../logic/useInsurance';
import { AvailableSlotSelection } from '../../shared/AvailableSlotSelection';
import { isVideo } from '../../shared/modes';
import { clinicAndStart, toSlotItem } from '../../shared/slotItems';
import type { BookableVisit } from '../../shared/soonestVisit';
import { useFreeTimes } from '../../shared/useFreeTimes';

interface Props {
  /** The doctor's next time. */
  visit: BookableVisit;
  patient?: Patient;
  onChoose: (visit: BookableVisit) => void;
  onClose: () => void;
}

/** All times of a doctor in the same mode and clinic. At first the next free time is selected. */
export function QBAvailableSlotSelection({ visit, patient, onChoose, onClose }: Props) {
  const t = useText();
  const { doctor, clinic, mode } = visit;
  const [slot, choose] = useState<SlotResource | undefined>(visit.slot);
  const chosenTime = slot && toSlotItem(slot, mode, false);
  const times = useFreeTimes({ clinic, mode, patient, chosenDate: chosenTime?.date });
  const insurance = useInsurance({ doctor, mode, clinic, patient });
  const first = times.days.findIndex(({ slotCount }) => slotCount);
  const isFull = times.isLoaded && first < 0;
  const isTaken = times.slots?.some(
    ({ slotId, statusText }) => slotId === slot?.slotId && statusText !== 'Available',
  );
  if (slot && isTaken) choose(undefined);

  useEffect(() => {
    if (times.error) errorToast(times.error);
    else if (isFull) informationToast(t('DoctorDetails.noSlotAvailable'));
    if (times.error || isFull) onClose();
  }, [times.error, isFull]);

  function confirmChoice() {
    if (!slot) return;
    onClose();
    // For a video call, this is the clinic where the doctor is at that time.
    const clinicOfSlot = doctor.facilityList?.find(({ facilityId }) =>
      isSameId(facilityId, slot.facilityRegistrationNumber),
    );
    onChoose({ ...visit, slot, clinic: clinicOfSlot ?? clinic });
  }
  return (
    <AvailableSlotSelection
      visible={!isFull && !times.error}
      onClose={onClose}
      subtitle={joinLabels(doctor.fullName, !isVideo(mode) && clinic.facilityName)}
      consultationType={mode.value}
      reportedVisit={visit}
      days={times.days.slice(Math.max(first, 0))}
      selectedDate={times.date}
      onDateSelected={({ date }) => times.showDay(date)}
      slots={times.slots?.map(item =>
        toSlotItem(item, mode, insurance.getCover(clinicAndStart(item)).isCovered),
      )}
      dayQuery={times.dayQuery}
      isSelected={({ selectedResource }) => selectedResource.slotId === slot?.slotId}
      onSelectedTimeSlot={({ selectedResource }) => choose(selectedResource)}
    >
      <ChosenTime chosenTime={chosenTime} />
      <ThemedSubmitButton title={t('quickBooking.Continue')} disabled={!slot} onPress={confirmChoice} />
    </AvailableSlotSelection>
  );
}
