import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { analyticsSpecialityClick } from '@/base/analytics/events/doctors';
import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_EVENT_PAGE_TYPE } from '@/base/analytics/names/pageTypes';
import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import { analyticsScreenView } from '@/base/analytics/screenView';
import { goBackOrHome } from '@/base/navigation/home';
import type { Routes } from '@/base/navigation/routes';
import { CommonImages } from '@/base/pictures/commonImages';
import { UserManager } from '@/base/store/singletons/userManager';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { Screen } from '@/components/screen/Screen';
import { shareText } from '@/components/status/shareText';
import { useDistanceOrigin } from '@/features/places/shared/useDistanceOrigin';
import type { CmsFacilityAttributes, SpecialityItem } from '../../data/types';
import { getSpecialityName } from '../../shared/getSpecialityName';
import { clinicMessage, clinicName, getDistance } from '../logic/clinicFacts';
import { useClinicDoctors } from '../logic/useClinicDoctors';
import { ClinicAbout } from './ClinicAbout';
import { ClinicDoctors } from './ClinicDoctors';
import { ClinicPictures } from './ClinicPictures';
import { ClinicSearchEntry } from './ClinicSearchEntry';
import { SpecialityGrid } from './SpecialityGrid';

interface Props {
  clinic: CmsFacilityAttributes;
  qmxId?: string;
  params: Routes['ClinicDetails'];
}

const { CLINIC_DETAILS_PAGE, DOCTOR_LISTING_PAGE } = GA_EVENT_PAGE_TYPE;

export function ClinicPage({ clinic, qmxId, params }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const navigation = useNavigation();
  const { facilityName, facilityId, specialityList = [] } = clinic;
  const list = useClinicDoctors(facilityName);
  const { count, speciality, setSpeciality } = list;
  const name = clinicName(clinic);
  const distance = getDistance(clinic, useDistanceOrigin());

  useEffect(() => {
    UserManager.getInstance().setIsFromRecentSearch(false);
    analyticsScreenView({
      screenName: facilityName.toLowerCase(),
      pageType: CLINIC_DETAILS_PAGE,
      category: GA_SCREEN_VIEW.DOCTOR_CONSULT,
      pageId: facilityId,
    });
  }, [facilityName, facilityId]);

  function select(selected: SpecialityItem) {
    const reportedName = facilityName.replace(/[(),.]/g, '');
    const { CATEGORY_TELECONSULT } = GA_TABBAR_EVENT;
    const { referrerPage } = params;
    analyticsSpecialityClick({
      module: CATEGORY_TELECONSULT,
      screenName: reportedName,
      pageType: DOCTOR_LISTING_PAGE,
      speciality: selected.name,
      section: reportedName,
      referrer: referrerPage,
    });
    setSpeciality(selected);
  }

  const openDoctors = () =>
    navigation.navigate('DoctorListing', {
      facilityid: facilityName,
      apiFacilityID: facilityId,
      selectedSpeciality: speciality?.name ?? null,
      categoryName: speciality && getSpecialityName(speciality),
      localizedFacilityName: clinic.localizedFacilityName,
      from: 'clinicDetail',
      isFromFacility: true,
      uniqueFacilityId: params.id,
      viaBookAppointment: true,
      profileId: undefined,
    });

  return (
    <Screen
      style={styles.page}
      header={
        <HeaderWithIcons
          headerTitle={name}
          headerDescription={distance}
          leftImage={CommonImages.ARROW_LEFT}
          leftImageOnClick={goBackOrHome}
          rightImage1={CommonImages.ICON_SHARE}
          rightImage1Label={t('ShareIcon.share')}
          rightImage1OnClick={() => void shareText(clinicMessage(clinic, qmxId))}
        />
      }
      footer={
        count > 0 && <ThemedSubmitButton title={t('DoctorDetails.bookAppointment')} onPress={openDoctors} />
      }
    >
      <ClinicPictures clinic={clinic} />
      <ClinicAbout clinic={clinic} />
      {specialityList.length > 0 && (
        <View style={styles.part}>
          <Text accessibilityRole="header" style={styles.heading}>
            {t('clinicDetail.speciality')}
          </Text>
          <SpecialityGrid specialities={specialityList} selectedId={speciality?.id} onSelect={select} />
        </View>
      )}
      <ClinicSearchEntry
        params={params}
        eventPageType={CLINIC_DETAILS_PAGE}
        eventScreenName={facilityName}
        eventPageId={facilityId}
      />
      <ClinicDoctors
        facilityName={facilityName}
        clinicAliases={[qmxId ?? params.id, name]}
        list={list}
        openList={openDoctors}
      />
    </Screen>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    page: { gap: 24 },
    part: { gap: 16 },
    heading: { ...typography.headline_bold, color: text.text_heading },
  });
