import { useState } from 'react';
import { useSelector } from 'react-redux';
import { USER_PROFILE_STATUS } from '@/base/constants/profiles';
import { getExtension } from '@/base/helpers/fhir';
import { getPatientAge, getSelectedProfileItem } from '@/base/helpers/fhirPatient';
import { statusMessage } from '@/features/person/shared/profileStatus';
import { useWhenSeen } from '@/base/navigation/useWhenSeen';
import { loggedInUserSelector } from '@/base/store/slices/userPreferences';
import { getLocalizedText } from '@/base/texts/text';
import { refreshProfiles } from '@/features/person/data/profileList';
import { getBookAppointmentMessage, getProfileListArray, type Speciality } from '../shared/eligibility';

const incomplete: readonly (string | undefined)[] = [
  USER_PROFILE_STATUS.INCOMPLETE_PROFILE,
  USER_PROFILE_STATUS.INCOMPLETE,
];

/** For whom an appointment is, and whether it can be. A guest is nobody yet. */
export function useBookingPatient(doctor: Speciality, profileId?: string) {
  const { userId, userProfileList } = useSelector(loggedInUserSelector());
  const [chosenId, choose] = useState(profileId);
  const profile =
    getSelectedProfileItem(userProfileList, chosenId) ?? getSelectedProfileItem(userProfileList, userId);
  const status = getExtension(profile?.resource.extension, 'status')?.toLowerCase();
  const isIncomplete = incomplete.includes(status);
  const isHolder = profile?.resource.id === userId;

  /** Why the doctor can't be booked for them. The doctors' own line can help with children. */
  function obstacle():
    | { message: string; isStatus?: boolean; isChild?: boolean; isIncomplete?: boolean }
    | undefined {
    if (!profile) return undefined;
    const refused = getBookAppointmentMessage(doctor, profile);
    if (refused) return { message: refused, isChild: (getPatientAge(profile.resource.birthDate) ?? 13) < 13 };
    const message = statusMessage(profile.resource);
    if (message) return { message, isStatus: true };
    return isIncomplete && !isHolder
      ? { message: getLocalizedText('quickBooking.incompleteProfile'), isIncomplete }
      : undefined;
  }

  const reason = obstacle();
  const mayHavePassed = !!userId && (reason?.isStatus || isIncomplete);
  // Somebody may have been approved since the list was read.
  useWhenSeen(() => mayHavePassed && refreshProfiles({ showLoader: false }).catch(() => {}));

  return {
    isGuest: !userId,
    profile,
    patient: profile?.resource,
    choose,
    eligible: getProfileListArray(doctor, userProfileList),
    /** The account holder has to say who they are first. */
    needsCompleting: isIncomplete && isHolder,
    obstacle: reason,
  };
}
