import { useFocusEffect, useNavigation } from '@react-navigation/native';
import { useCallback, useEffect, useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import { analyticsScreenView } from '@/base/analytics/screenView';
import { goBackOrHome, openHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { ProfileImages } from '@/base/pictures/profileImages';
import { accountHolder, accountHolderId } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { SubmitButton } from '@/components/buttons/SubmitButton';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { LoadingBody, QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { backButton } from '@/platform/backButton';
import { useQuery } from '@/server/network/useQuery';
import { isProfileIncomplete } from '@/server/session/profileEntry';
import { SignInButton } from '../../shared/SignInButton';
import { DeleteAccount } from '../components/DeleteAccount';
import { ProfileOverview } from '../components/ProfileOverview';
import { readProfile } from '../logic/readProfile';
import { useAccountDeletion } from '../logic/useAccountDeletion';

const view = {
  screenName: GA_SCREEN_VIEW.MY_PROFILE,
  pageType: GA_SCREEN_VIEW.PROFILE_PAGE,
  category: GA_TABBAR_EVENT.CATEGORY_ZEKO,
};

/** The account holder's own profile, with buttons to edit it and to delete the account. */
export function ProfileDetails({ route: { params } }: ScreenProps<'ProfileDetails'>) {
  const t = useText();
  const { navigate } = useNavigation();
  const userId = useSelector(accountHolderId);
  const profile = useQuery(userId || null, readProfile);
  const deletion = useAccountDeletion();
  useEffect(() => analyticsScreenView(view), []);
  useOnReturn(profile.refetch);

  // A change that was still being saved when the user returned to this page arrives in the list of profiles.
  const listedProfile = useSelector(accountHolder);
  const lastListedProfile = useRef(listedProfile);
  useEffect(() => {
    if (listedProfile !== lastListedProfile.current) profile.refetch();
    lastListedProfile.current = listedProfile;
  }, [listedProfile]);

  // A user who has just deleted the account isn't asked to sign in before the home opens.
  const [wasSignedIn, setWasSignedIn] = useState(!!userId);
  if (userId && !wasSignedIn) setWasSignedIn(true);

  const leave = params?.forceUpdateEmail ? openHome : goBackOrHome;
  useFocusEffect(
    useCallback(
      () =>
        backButton.on(() => {
          leave();
          return true;
        }),
      [leave],
    ),
  );

  const isComplete = !!profile.data && !isProfileIncomplete({ resource: profile.data });
  return (
    <Screen
      header={<WithIconsContainer title={t('ProfileDetails.title')} handleNavigation={leave} />}
      footer={
        isComplete && (
          <SubmitButton
            titleText={t('EditProfile.EditProfile')}
            onPressSubmit={() => navigate('CompleteProfile', { isEdit: true })}
          />
        )
      }
    >
      {userId ? (
        <QueryBody query={profile}>
          {patient => (
            <>
              <ProfileOverview patient={patient} />
              <DeleteAccount isDeleting={deletion.isPending} onDelete={() => void deletion.mutateAsync()} />
            </>
          )}
        </QueryBody>
      ) : wasSignedIn ? (
        <LoadingBody />
      ) : (
        <PlaceholderView
          image={ProfileImages.INCOMPLETE_MEDICAL_PROFILE}
          title={t('guestPlaceholder.profileTitle')}
          description={t('guestPlaceholder.profileDesc')}
        >
          <SignInButton referrerPage={GA_SCREEN_VIEW.MY_PROFILE} />
        </PlaceholderView>
      )}
    </Screen>
  );
}
