import type { Patient } from 'fhir/r4';
import { useSelector } from 'react-redux';
import { getExtension } from '@/base/helpers/fhir';
import { CommonImages } from '@/base/pictures/commonImages';
import { DoctorImages } from '@/base/pictures/doctorImages';
import { familyMemberById } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import {
  isProfileUnderReviewOrRejectced,
  titleAndDescriptionForInvalidProfile,
} from '@/features/person/shared/profileStatus';
import { isProfileIncomplete } from '@/server/session/profileEntry';

const getProfileStatus = (patient?: Patient) => getExtension(patient?.extension, 'status')?.toLowerCase();

/** Whether the hospital needs more information about a patient before the appointments are shown. */
export function useIsProfileInsufficient(memberId: string) {
  const patient = useSelector(familyMemberById(memberId));
  return (
    !!patient &&
    (isProfileUnderReviewOrRejectced(getProfileStatus(patient)) || isProfileIncomplete({ resource: patient }))
  );
}

/** The placeholder of an empty list. Says so if the patient's profile has to be completed or reviewed first. */
export function NoAppointments({ member: memberId }: { member: string }) {
  const t = useText();
  const patient = useSelector(familyMemberById(memberId));
  const status = getProfileStatus(patient);
  if (isProfileUnderReviewOrRejectced(status)) {
    const { placeHolderImage, ...texts } = titleAndDescriptionForInvalidProfile(status);
    return <PlaceholderView image={placeHolderImage} {...texts} />;
  }
  if (patient && isProfileIncomplete({ resource: patient }))
    return (
      <PlaceholderView
        image={CommonImages.PLACEHOLDER_FAMILY}
        title={t('MyAppointments.inCompleteProfileTitle')}
        description={t('MyAppointments.inCompleteProfileDesc')}
      />
    );
  return (
    <PlaceholderView
      image={DoctorImages.DOCTOR_IMAGE}
      title={t('MyAppointments.NoAppointmentsFound')}
      description={t('MyAppointments.PlaceHolderDesc')}
    />
  );
}
