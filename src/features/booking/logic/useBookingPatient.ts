import { useSelector } from 'react-redux';
import { getPatientAge } from '@/base/helpers/patientAge';
import { statusMessage } from '@/features/person/shared/profileStatus';
import { usePatientToBookFor } from '@/features/person/shared/usePatientToBookFor';
import { useOnVisible } from '@/base/navigation/useOnVisible';
import { accountHolder, signedInAccount } from '@/base/store/patient';
import { getLocalizedText } from '@/base/texts/text';
import { refreshProfiles } from '@/features/person/data/profileList';
import { isProfileIncomplete as isIncomplete } from '@/server/session/profileEntry';
import { getProfileListArray, refusalByAge, tooSmall, type Speciality } from '../shared/eligibility';
import type { Patient } from 'fhir/r4';

interface Reason {
  message: string;
  isStatus?: boolean;
  isChild?: boolean;
  isIncomplete?: boolean;
}

/**
 * The reason why this patient can't see this doctor. With `isChild`, the support line for doctors can help, or a
 * pediatrician.
 */
export function obstacleFor(
  profile: { resource: Patient },
  doctor: Speciality,
  refusal = refusalByAge,
): Reason | undefined {
  const refused = refusal(doctor, profile);
  if (refused) return { message: refused, isChild: (getPatientAge(profile.resource.birthDate) ?? 13) < 13 };
  const message = statusMessage(profile.resource);
  if (message) return { message, isStatus: true };
  return isIncomplete(profile)
    ? { message: getLocalizedText('quickBooking.incompleteProfile'), isIncomplete: true }
    : undefined;
}

/** The patient of an appointment, and whether they can see the doctor. A guest has none. */
export function useBookingPatient(doctor: Speciality, profileId?: string, refusal = refusalByAge) {
  const { userId, userProfileList } = useSelector(signedInAccount);
  const holder = useSelector(accountHolder);
  const { patient, choose } = usePatientToBookFor(profileId);
  const profile = patient && { resource: patient };
  const isHolder = patient === holder;
  const found = profile && obstacleFor(profile, doctor, refusal);
  // Only the account holder is asked to complete the profile here.
  const needsCompleting = isHolder && !!profile && isIncomplete(profile);
  const reason = found?.isIncomplete && isHolder ? undefined : found;
  const mayHavePassed = !!userId && (reason?.isStatus || (!!profile && isIncomplete(profile)));
  // The profile may have been approved since the list was read.
  useOnVisible(() => mayHavePassed && refreshProfiles({ showLoader: false }).catch(() => {}));

  return {
    isGuest: !userId,
    profile,
    patient,
    choose,
    eligible: getProfileListArray(doctor, userProfileList),
    tooSmall: tooSmall(doctor, userProfileList),
    /** The account holder's profile has to be completed first. */
    needsCompleting,
    obstacle: reason,
  };
}
