import { useFocusEffect, useNavigation } from '@react-navigation/native';
import { useCallback, useEffect } from 'react';
import { useSelector } from 'react-redux';
import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import { analyticsScreenView } from '@/base/analytics/screenView';
import { goBackOrHome, openHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { holderId } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { SubmitButton } from '@/components/buttons/SubmitButton';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { LoadingBody, ReadBody } from '@/components/screen/ReadBody';
import { Screen } from '@/components/screen/Screen';
import { backButton } from '@/platform/backButton';
import { useRead } from '@/server/network/useRead';
import { needsCompleting } from '@/server/session/profileEntry';
import { DeleteAccount } from '../components/DeleteAccount';
import { ProfileOverview } from '../components/ProfileOverview';
import { readProfile } from '../logic/readProfile';
import { useAccountDeletion } from '../logic/useAccountDeletion';

const view = {
  screenName: GA_SCREEN_VIEW.MY_PROFILE,
  pageType: GA_SCREEN_VIEW.PROFILE_PAGE,
  category: GA_TABBAR_EVENT.CATEGORY_ZEKO,
};

/** The account holder's own profile, and what can be done with it. */
export function ProfileDetails({ route: { params } }: ScreenProps<'ProfileDetails'>) {
  const t = useText();
  const { navigate } = useNavigation();
  const userId = useSelector(holderId);
  const profile = useRead(userId || null, readProfile);
  const deletion = useAccountDeletion();
  useEffect(() => analyticsScreenView(view), []);
  useOnReturn(profile.readAgain);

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

  const isComplete = !!profile.data && !needsCompleting({ resource: profile.data });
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
        <ReadBody read={profile}>
          {patient => (
            <>
              <ProfileOverview patient={patient} />
              <DeleteAccount isDeleting={deletion.isActing} onDelete={() => void deletion.run()} />
            </>
          )}
        </ReadBody>
      ) : (
        <LoadingBody />
      )}
    </Screen>
  );
}
