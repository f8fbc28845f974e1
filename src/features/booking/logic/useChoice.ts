import { useState } from 'react';
import { isSameId } from '@/base/helpers/ids';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import type { CmsDoctorAttributes, DoctorFacility } from '@/features/doctors/data/types';
import { findClinic } from '@/features/doctors/shared/findClinic';
import { parseModes } from '@/features/doctors/shared/parseModes';
import type { DoctorBookingParams } from '../params';
import type { SlotChoice, SlotItem } from '../shared/choice';
import { isVideo, toMode, type Mode } from '../shared/modes';
import { getPausedBooking } from '../shared/pausedBooking';
import { toChoice } from '../shared/toChoice';

/** The chosen time of each mode, by the mode's value. */
type Choices = Record<string, SlotChoice | undefined>;

/** The time that was chosen on the doctor's card. It gets its id as soon as the times of that day are read. */
function chosenOnCard(clinic: DoctorFacility, mode: Mode, { slotDetails }: DoctorBookingParams) {
  if (!slotDetails?.startTime || !isSameId(slotDetails.qmxID, clinic.qmxId)) return undefined;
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

function getInitialChoice(doctor: CmsDoctorAttributes, params: DoctorBookingParams) {
  const { consultationType, facilityList = [] } = doctor;
  const pausedBooking = params.cachingFlow ? getPausedBooking(params.id) : undefined;
  const choices: Choices = Object.fromEntries(
    (pausedBooking?.cachedSlotArray ?? []).map(choice => {
      // Pages outside this repository write the modes in other ways.
      const { value } = toMode(choice.consultationType);
      return [value, { ...choice, consultationType: value }];
    }),
  );
  const modes = parseModes(consultationType);
  const requestedMode = toMode(pausedBooking?.slotData?.consultationType ?? params.selectedConsultation);

  const chosenClinicId = Object.values(choices).find(choice => choice?.facilityId)?.facilityId;
  const passedClinicId =
    params.slotDetails?.qmxID ?? params.viaSpeciality_facilityID ?? params.facilityList?.[0]?.qmxId;
  const clinic =
    facilityList.find(({ facilityId }) => !!chosenClinicId && isSameId(facilityId, chosenClinicId)) ??
    findClinic(doctor, passedClinicId) ??
    facilityList[0];
  const mode = modes.includes(requestedMode) ? requestedMode : (modes[0] ?? requestedMode);
  if (!pausedBooking && clinic && mode === requestedMode)
    choices[mode.value] = chosenOnCard(clinic, mode, params);
  return { modes, mode, clinic, choices };
}

/** The choice of mode, clinic and time. Each mode has its own chosen time. */
export function useChoice(doctor: CmsDoctorAttributes, params: DoctorBookingParams) {
  const [initialChoice] = useState(() => getInitialChoice(doctor, params));
  const [mode, setMode] = useRestorableState<Mode>('mode', initialChoice.mode);
  const [clinicId, setClinicId] = useRestorableState('clinic', initialChoice.clinic?.qmxId);
  const [choices, setChoices] = useRestorableState('times', initialChoice.choices);
  const chosenTime = choices[mode.value];
  const setChoice = (choice?: SlotChoice) => setChoices(others => ({ ...others, [mode.value]: choice }));

  const facilities = doctor.facilityList ?? [];
  const clinic = facilities.find(({ qmxId }) => qmxId === clinicId);
  const clinicOfChosenTime = facilities.find(({ facilityId }) =>
    isSameId(facilityId, chosenTime?.slotData.selectedResource.facilityRegistrationNumber),
  );
  return {
    modes: initialChoice.modes,
    mode,
    setMode,
    /** The clinic for a visit in person. */
    clinic,
    changeClinic(newClinic: DoctorFacility) {
      if (newClinic.qmxId === clinic?.qmxId) return;
      setClinicId(newClinic.qmxId);
      setChoice(undefined);
    },
    /**
     * The clinic for which the appointment is booked. For a video call, this is the clinic where the doctor is at that
     * time.
     */
    bookedClinic: isVideo(mode) ? clinicOfChosenTime : clinic,
    chosenTime,
    choices: Object.values(choices).filter(choice => choice !== undefined),
    choose: (slot: SlotItem, profileId?: string) =>
      setChoice({
        date: slot.date,
        time: slot.time,
        consultationType: mode.value,
        facilityId: isVideo(mode) ? '' : (clinic?.facilityId ?? ''),
        slotData: slot,
        profileId,
      }),
    drop: () => setChoice(undefined),
  };
}
