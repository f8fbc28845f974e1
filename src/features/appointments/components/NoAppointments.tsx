import { useSelector } from 'react-redux';
import { getExtension } from '@/base/helpers/fhir';
import {
  isProfileUnderReviewOrRejectced,
  titleAndDescriptionForInvalidProfile,
} from '@/features/person/shared/profileStatus';
import { CommonImages } from '@/base/pictures/commonImages';
import { DoctorImages } from '@/base/pictures/doctorImages';
import type { RootState } from '@/base/store/state';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { needsCompleting, type ProfileEntry } from '@/server/session/profileEntry';

const profileOf = (member: string) => (state: RootState) =>
  state.userReducer.loggedInUser.userProfileList.find(({ resource }) => resource.id === member);
const statusOf = (profile?: ProfileEntry) =>
  getExtension(profile?.resource.extension, 'status')?.toLowerCase();

/** Whether the hospital has to know more of somebody before their appointments are shown. */
export function useIsHeldBack(member: string) {
  const profile = useSelector(profileOf(member));
  return !!profile && (isProfileUnderReviewOrRejectced(statusOf(profile)) || needsCompleting(profile));
}

/** Somebody has no appointments: none yet, or because of how it stands with their profile. */
export function NoAppointments({ member }: { member: string }) {
  const t = useText();
  const theme = useTokenizedTheme();
  const profile = useSelector(profileOf(member));
  const status = statusOf(profile);
  if (isProfileUnderReviewOrRejectced(status)) {
    const { placeHolderImage, ...texts } = titleAndDescriptionForInvalidProfile(status);
    return <PlaceholderView theme={theme} image={placeHolderImage} {...texts} />;
  }
  if (profile && needsCompleting(profile))
    return (
      <PlaceholderView
        theme={theme}
        image={CommonImages.PLACEHOLDER_FAMILY}
        title={t('MyAppointments.inCompleteProfileTitle')}
        description={t('MyAppointments.inCompleteProfileDesc')}
      />
    );
  return (
    <PlaceholderView
      theme={theme}
      image={DoctorImages.DOCTOR_IMAGE}
      title={t('MyAppointments.NoAppointmentsFound')}
      description={t('MyAppointments.PlaceHolderDesc')}
    />
  );
}
