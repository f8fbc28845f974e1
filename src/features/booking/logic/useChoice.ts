import { useState } from 'react';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import type { CmsDoctorAttributes, DoctorFacility } from '@/features/doctors/data/types';
import type { DoctorBookingParams } from '../params';
import type { SlotChoice, SlotItem } from '../shared/choice';
import { leftBooking } from '../shared/leftBooking';
import { toChoice } from '../shared/toChoice';
import { isVideo, modeOf, offeredModes, type Mode } from '../shared/modes';

/** The chosen time of each mode, by the mode's value. */
type Choices = Record<string, SlotChoice | undefined>;

/** The time that was chosen on the doctor's card. It gets its id when the times of its day are read. */
function chosenOnCard(clinic: DoctorFacility, mode: Mode, { slotDetails }: DoctorBookingParams) {
  if (!slotDetails?.startTime || slotDetails.qmxID !== clinic.qmxId) return undefined;
  const slot = {
    slotId: '',
    startTime: slotDetails.startTime,
    endTime: '',
    statusText: 'Available',
    facilityRegistrationNumber: clinic.facilityId,
    doctorHisId: clinic.doctorHisId,
  };
  return toChoice({ clinic, mode, slot });
}

function start({ consultationType, facilityList = [] }: CmsDoctorAttributes, params: DoctorBookingParams) {
  const left = params.cachingFlow ? leftBooking(params.id) : undefined;
  const choices: Choices = Object.fromEntries(
    (left?.cachedSlotArray ?? []).map(choice => {
      // Pages outside this repository write the modes in other ways.
      const { value } = modeOf(choice.consultationType);
      return [value, { ...choice, consultationType: value }];
    }),
  );
  const modes = offeredModes(consultationType);
  const wanted = modeOf(left?.slotData?.consultationType ?? params.selectedConsultation);

  const chosenPlace = Object.values(choices).find(choice => choice?.facilityId)?.facilityId;
  const named =
    params.slotDetails?.qmxID ?? params.viaSpeciality_facilityID ?? params.facilityList?.[0]?.qmxId;
  const clinic =
    facilityList.find(({ facilityId }) => facilityId === chosenPlace) ??
    // An earlier visit names its clinic by the hospital's id.
    facilityList.find(({ qmxId, hisId }) => !!named && [qmxId, hisId].includes(named)) ??
    facilityList[0];
  const mode = modes.includes(wanted) ? wanted : (modes[0] ?? wanted);
  if (!left && clinic && mode === wanted) choices[mode.value] = chosenOnCard(clinic, mode, params);
  return { modes, mode, clinic, choices };
}

/** The choice of mode, clinic and time. Each mode keeps its own time. */
export function useChoice(doctor: CmsDoctorAttributes, params: DoctorBookingParams) {
  const [first] = useState(() => start(doctor, params));
  const [mode, setMode] = useRestorableState<Mode>('mode', first.mode);
  const [clinicId, setClinicId] = useRestorableState('clinic', first.clinic?.qmxId);
  const [choices, setChoices] = useRestorableState('times', first.choices);
  const chosen = choices[mode.value];
  const keep = (choice?: SlotChoice) => setChoices(others => ({ ...others, [mode.value]: choice }));

  const facilities = doctor.facilityList ?? [];
  const clinic = facilities.find(({ qmxId }) => qmxId === clinicId);
  const ofChosen = facilities.find(
    ({ facilityId }) => facilityId === chosen?.slotData.selectedResource.facilityRegistrationNumber,
  );
  return {
    modes: first.modes,
    mode,
    setMode,
    /** The clinic for a visit in person. */
    clinic,
    changeClinic(other: DoctorFacility) {
      if (other.qmxId === clinic?.qmxId) return;
      setClinicId(other.qmxId);
      keep(undefined);
    },
    /** The clinic that gets the appointment. By video it is the one where the doctor is at that time. */
    bookedClinic: isVideo(mode) ? ofChosen : clinic,
    chosen,
    choices: Object.values(choices).filter(choice => choice !== undefined),
    choose: (slot: SlotItem, profileId?: string) =>
      keep({
        date: slot.date,
        time: slot.time,
        consultationType: mode.value,
        facilityId: isVideo(mode) ? '' : (clinic?.facilityId ?? ''),
        slotData: slot,
        profileId,
      }),
    drop: () => keep(undefined),
  };
}
