/*
 * Lets the user pick the clinic and the patient for a package, then opens the checkout with both.
 * The route brings the package and perhaps the clinic on whose page it was found. The selected
 * clinic isn't stored but derived in each render from the loaded list, the id that was tapped and
 * the id from the route. The button, the warning and the list all use that derived clinic, so they
 * can't disagree.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { analyticsSelectFacilityForPackage } from '@/base/analytics/events/packages';
import type { ScreenProps } from '@/base/navigation/routes';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { useScreenCallback } from '@/base/navigation/useScreenCallback';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { usePatientToBookFor } from '@/features/person/shared/usePatientToBookFor';
import { useDistanceOrigin } from '@/features/places/shared/useDistanceOrigin';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import { ClinicChoice } from '../../components/ClinicChoice';
import { PatientSection } from '../../components/PatientSection';
import { getPackageClinicList } from '../../data/packages';

/** The user chooses a clinic for a package, and the patient. */
export function ClinicList({ route: { params } }: ScreenProps<'ClinicList'>) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const navigation = useNavigation();
  const { packageDetail, facilityID, referrerPage } = params;
  const { patient, choose } = usePatientToBookFor(params.profileId);
  // Wraps `choose` for the route of the checkout, which receives it as `onPatient`. The patient
  // selection of this screen can thus be changed from there.
  const onPatient = useScreenCallback('patient', choose);
  // Holds just the id of the tapped clinic. If a newly loaded list lacks that id, the selection
  // falls back to the clinic from the route, or to none.
  const [chosenId, setChosenId] = useRestorableState<string>('clinic');
  // Records that the button was pressed without a clinic. It is never set back, so the footer also
  // checks `clinic`: the warning goes away as soon as one is selected.
  const [isClinicMissing, setIsClinicMissing] = useState(false);
  // `limit: false` differs from the request of the details screen, which passes `true` for its
  // short list of the nearest clinics.
  const query = useQuery({ packageId: String(packageDetail.packageId), ...useDistanceOrigin() }, request =>
    sendRequest(getPackageClinicList, { params: { ...request, limit: false } }),
  );
  // Until the list has loaded, there is no clinic to select. A tapped clinic wins over the one
  // from the route, whose id may match either `id` or `facilityId`. Example: with clinics 7 and 9,
  // where 9 has the `facilityId` F2, the route value F2 selects 9 until the user taps 7.
  const clinics = query.data ?? [];
  // If the user found the package on a clinic's page, that clinic is selected at first.
  const clinic =
    clinics.find(({ id }) => id === chosenId) ??
    clinics.find(({ id, facilityId }) => !!facilityID && [id, facilityId].includes(facilityID));

  function openCheckout() {
    // Stops before the event and the navigation, both of which need the clinic.
    if (!clinic) return setIsClinicMissing(true);
    analyticsSelectFacilityForPackage({
      packageItem: packageDetail,
      facilityId: clinic.id,
      facilityName: clinic.name,
      referrerPage: referrerPage?.toLowerCase(),
    });
    // The checkout gets a `facilityId` in any case: where the clinic has none, its own `id` takes
    // that place.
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
      header={
        <WithIconsContainer
          title={preventLineBreaks(packageDetail.name)}
          handleNavigation={navigation.goBack}
        />
      }
      style={styles.content}
      footer={
        <>
          {isClinicMissing && !clinic && (
            <Text accessibilityRole="alert" style={styles.lacking}>
              {t('PackageDetails.chooseClinic')}
            </Text>
          )}
          <ThemedSubmitButton title={t('Services.proceedBtn')} onPress={openCheckout} />
        </>
      }
    >
      <PatientSection
        patient={patient}
        onChoose={choose}
        screenName="package clinics detail"
        referrerPage={referrerPage}
      />
      <QueryBody query={query}>
        {all => (
          <ClinicChoice
            clinics={all}
            pictureOf={({ facilityImageMobile }) => facilityImageMobile?.[0]}
            selectedClinic={clinic}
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
