import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { analyticsMyPackagesView } from '@/base/analytics/events/myPackages';
import { PACKAGE_TYPE } from '@/base/constants/packages';
import { PRE_LOGIN_SCREEN } from '@/base/constants/screens';
import { FLAG_KEYS, FLAGSMITH_FLAGS, useEndFlagObject } from '@/base/helpers/flags';
import { goBackOrHome, openHome } from '@/base/navigation/home';
import { navigationRef } from '@/base/navigation/ref';
import type { ScreenProps } from '@/base/navigation/routes';
import { useOnVisible } from '@/base/navigation/useOnVisible';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { CommonImages } from '@/base/pictures/commonImages';
import { SearchImages } from '@/base/pictures/searchImages';
import { accountHolderId } from '@/base/store/patient';
import { isGuestUserSelector } from '@/base/store/slices/session';
import { useText } from '@/base/texts/text';
import { HomecareAutomationIds } from '@/components/automation/homecareIds';
import { Tabs } from '@/components/choices/Tabs';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { Screen } from '@/components/screen/Screen';
import { refreshProfiles } from '@/features/person/data/profileList';
import { BiometricOffer } from '@/features/person/shared/BiometricOffer';
import { PatientPicker } from '@/features/person/shared/PatientPicker';
import { SignInButton } from '@/features/person/shared/SignInButton';
import { useMember } from '@/features/person/shared/useMember';
import { errorToast } from '@/server/network/toasts';
import { isProfileIncomplete } from '@/server/session/profileEntry';
import { CarePackageList } from '../components/CarePackageList';
import { ClinicPackageList } from '../components/ClinicPackageList';

const referrerPage = 'my packages listing';

/** The health packages that were bought for the family, at a clinic or at home. */
export function MyPackages({ route: { params = {} } }: ScreenProps<'MyPackages'>) {
  const t = useText();
  const isGuest = useSelector(isGuestUserSelector()) === true;
  const [type, setType] = useState<string>(PACKAGE_TYPE.AT_CLINIC);
  const hasCare = useEndFlagObject({
    flag: FLAGSMITH_FLAGS.HC_APP_HOMECARE,
    keys: [FLAG_KEYS.HOMECARE_ENABLED],
  });
  const ownId = useSelector(accountHolderId);
  const [chosenId, setChosenId] = useRestorableState<string>('patient');
  const patient = useMember(chosenId ?? ownId);
  const isIncomplete = !!patient && isProfileIncomplete({ resource: patient });
  // The hospital can change the state of a profile at any time.
  useOnVisible(() => ownId && refreshProfiles({ showLoader: false }).catch(errorToast));

  useEffect(() => {
    analyticsMyPackagesView(type);
  }, [type]);

  function goBack() {
    if (params.isFromBookings) return openHome();
    if (params.isFromQuickLink)
      return navigationRef.navigate(
        'TabBar',
        { screen: 'Account', params: { screen: 'Account' } },
        { pop: true },
      );
    goBackOrHome();
  }
  function renderContent() {
    if (isGuest)
      return (
        <PlaceholderView
          image={SearchImages.PACKAGE}
          title={t('guestPlaceholder.myPackagesTitle')}
          description={t('guestPlaceholder.myPackagesDesc')}
        >
          <SignInButton referrerPage={referrerPage} page={PRE_LOGIN_SCREEN.MY_PACKAGES} />
        </PlaceholderView>
      );
    if (isIncomplete)
      return (
        <PlaceholderView
          image={CommonImages.PLACEHOLDER_FAMILY}
          ids={{ container: HomecareAutomationIds.HC_MYINSURANCE.IN_COMPLETE_PLACEHOLDER_VIEW }}
          title={t('Homecare.completeProfileTitle')}
          description={t('MyPackage.completeProfile')}
          enableButton
          buttonTitle={t('Homecare.completeProfileCTA')}
          onPressButton={() =>
            patient.id === ownId
              ? navigationRef.navigate('CompleteProfile', { isFromPackages: true, referrerPage })
              : navigationRef.navigate('AddEditFamilyMember', { userProfile: { resource: patient } })
          }
        />
      );
    return type === PACKAGE_TYPE.AT_HOME ? <CarePackageList /> : <ClinicPackageList userId={patient?.id} />;
  }
  return (
    <Screen
      scrolls={false}
      header={<WithIconsContainer title={t('Homecare.myPackage')} handleNavigation={goBack} />}
    >
      <View style={styles.top}>
        {!isGuest && (
          <PatientPicker
            label={t('MyPackage.whose')}
            patient={patient}
            onChoose={({ id }) => setChosenId(id)}
          />
        )}
        <Tabs
          label={t('Homecare.myPackage')}
          tabs={[
            { value: PACKAGE_TYPE.AT_CLINIC, label: t('MyPackage.atClinic') },
            ...(hasCare === true ? [{ value: PACKAGE_TYPE.AT_HOME, label: t('MyPackage.atHome') }] : []),
          ]}
          selectedValue={type}
          onSelect={setType}
        />
      </View>
      {renderContent()}
      <BiometricOffer />
    </Screen>
  );
}

const styles = StyleSheet.create({
  top: { gap: 12, padding: 16, paddingBottom: 0 },
});
