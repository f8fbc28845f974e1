import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { analyticsSelectFacilityForPackage } from '@/base/analytics/events/packages';
import type { ScreenProps } from '@/base/navigation/routes';
import { useAnswer } from '@/base/navigation/useAnswer';
import { useKept } from '@/base/navigation/useKept';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { ReadBody } from '@/components/screen/ReadBody';
import { Screen } from '@/components/screen/Screen';
import { useBookedFor } from '@/features/person/shared/useBookedFor';
import { usePlace } from '@/features/places/shared/usePlace';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';
import { ClinicChoice } from '../../components/ClinicChoice';
import { MemberSection } from '../../components/MemberSection';
import { getPackageClinicList } from '../../data/packages';

/** Where somebody wants to have a package, and for whom it is. */
export function ClinicList({ route: { params } }: ScreenProps<'ClinicList'>) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const navigation = useNavigation();
  const { packageDetail, facilityID, referrerPage } = params;
  const { patient, choose } = useBookedFor(params.profileId);
  const onPatient = useAnswer('patient', choose);
  const [chosenId, setChosenId] = useKept<string>('clinic');
  const [isLacking, setIsLacking] = useState(false);
  const read = useRead({ packageId: String(packageDetail.packageId), ...usePlace() }, wanted =>
    ask(getPackageClinicList, { params: { ...wanted, limit: false } }),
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
      <ReadBody read={read}>
        {all => (
          <ClinicChoice
            clinics={all}
            pictureOf={({ facilityImageMobile }) => facilityImageMobile?.[0]}
            chosen={clinic}
            onChoose={({ id }) => setChosenId(id)}
          />
        )}
      </ReadBody>
    </Screen>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    content: { gap: 16 },
    lacking: { ...typography.content_semibold, color: text.caution_action },
  });
