import { useSelector } from 'react-redux';
import { getPatientAge } from '@/base/helpers/fhirPatient';
import { useKept } from '@/base/navigation/useKept';
import { statusMessage } from '@/features/person/shared/profileStatus';
import { useWhenSeen } from '@/base/navigation/useWhenSeen';
import { accountHolder, memberCalled } from '@/base/store/patient';
import { loggedInUserSelector } from '@/base/store/slices/userPreferences';
import { getLocalizedText } from '@/base/texts/text';
import { refreshProfiles } from '@/features/person/data/profileList';
import { needsCompleting as isIncomplete } from '@/server/session/profileEntry';
import { getBookAppointmentMessage, getProfileListArray, type Speciality } from '../shared/eligibility';
import type { Patient } from 'fhir/r4';

interface Reason {
  message: string;
  isStatus?: boolean;
  isChild?: boolean;
  isIncomplete?: boolean;
}

/** Why a doctor can't be booked for somebody. The doctors' own line can help with children. */
export function obstacleFor(profile: { resource: Patient }, doctor: Speciality): Reason | undefined {
  const refused = getBookAppointmentMessage(doctor, profile);
  if (refused) return { message: refused, isChild: (getPatientAge(profile.resource.birthDate) ?? 13) < 13 };
  const message = statusMessage(profile.resource);
  if (message) return { message, isStatus: true };
  return isIncomplete(profile)
    ? { message: getLocalizedText('quickBooking.incompleteProfile'), isIncomplete: true }
    : undefined;
}

/** For whom an appointment is, at first whom the way here has named, and whether it can be. A guest is nobody yet. */
export function useBookingPatient(doctor: Speciality, profileId?: string) {
  const { userId, userProfileList } = useSelector(loggedInUserSelector());
  const holder = useSelector(accountHolder);
  const [chosenId, choose] = useKept('patient', profileId);
  const patient = useSelector(memberCalled(chosenId)) ?? holder;
  const profile = patient && { resource: patient };
  const isHolder = patient === holder;
  const found = profile && obstacleFor(profile, doctor);
  // The account holder is asked to complete their own.
  const needsCompleting = isHolder && !!profile && isIncomplete(profile);
  const reason = found?.isIncomplete && isHolder ? undefined : found;
  const mayHavePassed = !!userId && (reason?.isStatus || (!!profile && isIncomplete(profile)));
  // Somebody may have been approved since the list was read.
  useWhenSeen(() => mayHavePassed && refreshProfiles({ showLoader: false }).catch(() => {}));

  return {
    isGuest: !userId,
    profile,
    patient,
    choose,
    eligible: getProfileListArray(doctor, userProfileList),
    /** The account holder has to say who they are first. */
    needsCompleting,
    obstacle: reason,
  };
}
