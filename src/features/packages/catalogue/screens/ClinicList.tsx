import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { analyticsSelectFacilityForPackage } from '@/base/analytics/events/packages';
import type { ScreenProps } from '@/base/navigation/routes';
import { useScreenCallback } from '@/base/navigation/useScreenCallback';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { usePatientToBookFor } from '@/features/person/shared/usePatientToBookFor';
import { useDistanceOrigin } from '@/features/places/shared/useDistanceOrigin';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';
import { ClinicChoice } from '../../components/ClinicChoice';
import { MemberSection } from '../../components/MemberSection';
import { getPackageClinicList } from '../../data/packages';

/** Where somebody wants to have a package, and for whom it is. */
export function ClinicList({ route: { params } }: ScreenProps<'ClinicList'>) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const navigation = useNavigation();
  const { packageDetail, facilityID, referrerPage } = params;
  const { patient, choose } = usePatientToBookFor(params.profileId);
  const onPatient = useScreenCallback('patient', choose);
  const [chosenId, setChosenId] = useRestorableState<string>('clinic');
  const [isLacking, setIsLacking] = useState(false);
  const read = useQuery({ packageId: String(packageDetail.packageId), ...useDistanceOrigin() }, wanted =>
    sendRequest(getPackageClinicList, { params: { ...wanted, limit: false } }),
  );
  const clinics = read.data ?? [];
  // A package that was found on a clinic's page begins with that clinic.
  const clinic =
    clinics.find(({ id }) => id === chosenId) ??
    clinics.find(({ id, facilityId }) => !!facilityID && [id, facilityId].includes(facilityID));

  function goOn() {
    if (!clinic) return setIsLacking(true);
    analyticsSelectFacilityForPackage({
      packageItem: packageDetail,
      facilityId: clinic.id,
      facilityName: clinic.name,
      referrerPage: referrerPage?.toLowerCase(),
    });
    navigation.navigate('PackageCheckout', {
      userId: patient?.id ?? '',
      packageDetails: packageDetail,
      clinicDetails: { ...clinic, facilityId: clinic.facilityId ?? clinic.id },
      referrerPage,
      onPatient,
    });
  }
  return (
    <Screen
      header={<WithIconsContainer title={packageDetail.name} handleNavigation={navigation.goBack} />}
      style={styles.content}
      footer={
        <>
          {isLacking && !clinic && (
            <Text accessibilityRole="alert" style={styles.lacking}>
              {t('PackageDetails.chooseClinic')}
            </Text>
          )}
          <ThemedSubmitButton title={t('Services.proceedBtn')} onPress={goOn} />
        </>
      }
    >
      <MemberSection
        patient={patient}
        onChoose={choose}
        screenName="package clinics detail"
        referrerPage={referrerPage}
      />
      <QueryBody query={read}>
        {all => (
          <ClinicChoice
            clinics={all}
            pictureOf={({ facilityImageMobile }) => facilityImageMobile?.[0]}
            chosen={clinic}
            onChoose={({ id }) => setChosenId(id)}
          />
        )}
      </QueryBody>
    </Screen>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    content: { gap: 16 },
    lacking: { ...typography.content_semibold, color: text.caution_action },
  });
