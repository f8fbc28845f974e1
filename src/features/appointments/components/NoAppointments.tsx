import { useSelector } from 'react-redux';
import { getExtension } from '@/base/helpers/fhir';
import {
  isProfileUnderReviewOrRejectced,
  titleAndDescriptionForInvalidProfile,
} from '@/features/person/shared/profileStatus';
import { CommonImages } from '@/base/pictures/commonImages';
import { DoctorImages } from '@/base/pictures/doctorImages';
import { familyMemberById } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { isProfileIncomplete } from '@/server/session/profileEntry';
import type { Patient } from 'fhir/r4';

const statusOf = (patient?: Patient) => getExtension(patient?.extension, 'status')?.toLowerCase();

/** Whether the hospital has to know more of somebody before their appointments are shown. */
export function useIsHeldBack(member: string) {
  const patient = useSelector(familyMemberById(member));
  return (
    !!patient &&
    (isProfileUnderReviewOrRejectced(statusOf(patient)) || isProfileIncomplete({ resource: patient }))
  );
}

/** Somebody has no appointments: none yet, or because of how it stands with their profile. */
export function NoAppointments({ member }: { member: string }) {
  const t = useText();
  const patient = useSelector(familyMemberById(member));
  const status = statusOf(patient);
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
