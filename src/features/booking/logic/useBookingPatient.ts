import type { Patient } from 'fhir/r4';
import { useSelector } from 'react-redux';
import { getPatientAge } from '@/base/helpers/patientAge';
import { useOnVisible } from '@/base/navigation/useOnVisible';
import { accountHolder, signedInAccount } from '@/base/store/patient';
import { getLocalizedText } from '@/base/texts/text';
import { refreshProfiles } from '@/features/person/data/profileList';
import { statusMessage } from '@/features/person/shared/profileStatus';
import { usePatientToBookFor } from '@/features/person/shared/usePatientToBookFor';
import { isProfileIncomplete as isIncomplete } from '@/server/session/profileEntry';
import {
  getProfileListArray,
  getIneligibilityReason,
  getTooYoungChildren,
  type Speciality,
} from '../shared/eligibility';

interface Reason {
  message: string;
  isStatus?: boolean;
  isChild?: boolean;
  isIncomplete?: boolean;
}

/**
 * The reason why this patient can't see this doctor. If `isChild` is set, a pediatrician or the support line for
 * doctors can help.
 */
export function obstacleFor(
  profile: { resource: Patient },
  doctor: Speciality,
  getRefusal = getIneligibilityReason,
): Reason | undefined {
  const refusal = getRefusal(doctor, profile);
  if (refusal) return { message: refusal, isChild: (getPatientAge(profile.resource.birthDate) ?? 13) < 13 };
  const message = statusMessage(profile.resource);
  if (message) return { message, isStatus: true };
  return isIncomplete(profile)
    ? { message: getLocalizedText('quickBooking.incompleteProfile'), isIncomplete: true }
    : undefined;
}

/** The patient of an appointment, and whether they can see the doctor. For guests, the patient is undefined. */
export function useBookingPatient(
  doctor: Speciality,
  profileId?: string,
  getRefusal = getIneligibilityReason,
  nameInVisit?: string,
) {
  const { userId, userProfileList } = useSelector(signedInAccount);
  const accountHolderPatient = useSelector(accountHolder);
  const { patient, choose } = usePatientToBookFor(profileId, nameInVisit);
  const profile = patient && { resource: patient };
  const isAccountHolder = patient === accountHolderPatient;
  const obstacle = profile && obstacleFor(profile, doctor, getRefusal);
  // Only account holders are asked to complete their profile here.
  const needsCompleting = isAccountHolder && !!profile && isIncomplete(profile);
  const shownObstacle = obstacle?.isIncomplete && isAccountHolder ? undefined : obstacle;
  const mayBeApproved = !!userId && (shownObstacle?.isStatus || (!!profile && isIncomplete(profile)));
  // The profile may have been approved since the list was read.
  useOnVisible(() => mayBeApproved && refreshProfiles({ showLoader: false }).catch(() => {}));

  return {
    isGuest: !userId,
    profile,
    patient,
    choose,
    eligible: getProfileListArray(doctor, userProfileList),
    tooYoungChildren: getTooYoungChildren(doctor, userProfileList),
    /** The account holder's profile has to be completed first. */
    needsCompleting,
    obstacle: shownObstacle,
  };
}
