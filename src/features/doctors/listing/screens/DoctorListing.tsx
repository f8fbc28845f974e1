import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { analyticsDoctorCardClickListing } from '@/base/analytics/events/doctorCards';
import { GA_EVENT_SCREEN_NAMES } from '@/base/analytics/names/eventScreens';
import { INITIATION_SOURCES } from '@/base/analytics/names/homeEvents';
import { GA_EVENT_PAGE_TYPE } from '@/base/analytics/names/pageTypes';
import { CONSULTATION_TYPE } from '@/base/constants/appointments';
import { renderBoldText } from '@/base/helpers/boldText';
import { goBackOrHome } from '@/base/navigation/home';
import type { ForPatient, ScreenProps } from '@/base/navigation/routes';
import { DoctorImages } from '@/base/pictures/doctorImages';
import { isRTL } from '@/base/texts/language';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { AutomationIds } from '@/components/automation/automationIds';
import { DoctorFilterModalDynamic } from '@/components/filters/DoctorFilterModalDynamic';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { PagedList } from '@/components/screen/PagedList';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { Screen } from '@/components/screen/Screen';
import { LiveText } from '@/components/visibility/LiveText';
import type { DoctorItem } from '../../data/types';
import { FilterDoctorListCard, type DoctorCardSelection } from '../../shared/cards/FilterDoctorListCard';
import { doctorCardShapes } from '../../shared/cards/shapes';
import { useOpenDoctor } from '../../shared/openDoctor';
import { useFavouriteDoctors } from '../../shared/useFavouriteDoctors';
import { FilterRow } from '../components/FilterRow';
import { InActiveDoctorCard } from '../components/InActiveDoctorCard';
import type { DoctorListingParams } from '../logic/doctorQuery';
import { useDoctorListing } from '../logic/useDoctorListing';

export const DoctorListing = ({ route: { params } }: ScreenProps<'DoctorListing'>) => (
  // A link can change the parameters of the open screen. The new key then creates a new list.
  <Listing key={JSON.stringify(params)} params={params} />
);

export const NewDoctorListing = ({ route: { params } }: ScreenProps<'NewDoctorListing'>) => (
  <Listing params={params} isOfNewDoctors />
);

interface Props {
  params: DoctorListingParams & ForPatient;
  isOfNewDoctors?: boolean;
}

function Listing({ params, isOfNewDoctors = false }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const list = useDoctorListing(params, isOfNewDoctors);
  const favourites = useFavouriteDoctors();
  const openDoctor = useOpenDoctor(params.profileId);
  const [areFiltersShown, setAreFiltersShown] = useState(false);
  const { pages, total, speciality } = list;
  const heading = getHeading();

  function getHeading() {
    if (isOfNewDoctors) return t('DoctorListing.newDoctors');
    if (params.facilityid) return (isRTL() && params.localizedFacilityName) || params.facilityid;
    if (list.isForSymptom) return t('DoctorListing.specialityTitle');
    if (!params.title && !params.selectedSpeciality) return t('DoctorListing.doctors');
    return speciality ?? (pages.isFetching ? undefined : params.title);
  }

  function open(doctor: DoctorItem, choice: DoctorCardSelection) {
    analyticsDoctorCardClickListing({
      doctor,
      facilities: doctor.facilityDetails,
      kind: choice.selectedConsultation?.GA_Event ?? INITIATION_SOURCES.DOCTOR_CARD_VIEW_MORE,
      screenName: params.isFromSpeciality ? params.title : (doctor.facility?.[0]?.toLowerCase() ?? ''),
      pageType: INITIATION_SOURCES.DOCTOR_LISTING_PAGE,
      section: '',
      referrer: INITIATION_SOURCES.DOCTOR_LISTING_PAGE,
    });
    // Users who have filtered for video consultations still want one if they press the doctor instead of a time.
    const videoSelection = list.isVideo && { selectedConsultation: CONSULTATION_TYPE.ONLINE_OBJ };
    const previousScreen = isOfNewDoctors ? GA_EVENT_SCREEN_NAMES.DOCTOR_LISTING : doctor.specialization;
    openDoctor(doctor, { ...videoSelection, ...choice }, { previousScreen });
  }

  const header = (
    <View style={styles.header}>
      <FilterRow
        list={list}
        isForVideo={params.mode === 'video'}
        onOpenFilters={() => setAreFiltersShown(true)}
      />
      {params.viaInActiveDoctor && !!params.inActiveDoctorName && (
        <InActiveDoctorCard doctorName={params.inActiveDoctorName} speciality={params.title} />
      )}
      {(total > 0 || (!!pages.data && !list.selectedCount)) && (
        <LiveText style={styles.count}>
          {renderBoldText(t('DoctorListing.available', { count: total }), styles.number)}
        </LiveText>
      )}
    </View>
  );

  const isFiltered = list.selectedCount > 0 || list.isToday || list.isVideo;
  return (
    <Screen
      scrolls={false}
      header={<WithIconsContainer key={heading} title={heading} handleNavigation={goBackOrHome} />}
    >
      <PagedList
        query={pages}
        header={header}
        rowShapes={doctorCardShapes}
        empty={
          <PlaceholderView
            image={DoctorImages.DOCTOR_IMAGE}
            ids={{ image: AutomationIds.DOCTOR_DETAIL.LIST_PLACEHOLDER }}
            title={t(isFiltered ? 'DoctorListing.txtDoctorPlacceholder' : 'Search.noResultsFound')}
            description={t(
              isFiltered ? 'DoctorListing.FilterPlacecholderText' : 'DoctorListing.FilterNoPlacecholderText',
            )}
          />
        }
        renderItem={doctor => (
          <FilterDoctorListCard
            item={doctor}
            favourites={favourites}
            filterOnlineConsultation={list.isVideo}
            clinicFilter={list.clinics}
            onPressCard={choice => open(doctor, choice)}
          />
        )}
      />
      <DoctorFilterModalDynamic
        visible={areFiltersShown}
        onClose={() => setAreFiltersShown(false)}
        filterList={list.facets}
        setMainFilterData={list.setFacets}
        clearFilter={list.clearFacets}
        filterCount={list.selectedCount > 0 ? total : 0}
        isLoading={pages.isFetching}
        screen_name={list.screenName}
        page_type={GA_EVENT_PAGE_TYPE.DOCTOR_LISTING_PAGE}
        page_id={list.pageId}
      />
    </Screen>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    header: { gap: 16 },
    count: { ...typography.subhead_regular, color: text.text_body },
    number: { ...typography.subhead_bold, color: text.text_heading },
  });
