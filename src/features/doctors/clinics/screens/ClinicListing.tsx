import { useNavigation } from '@react-navigation/native';
import { analyticsFacilityClick } from '@/base/analytics/events/doctors';
import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_EVENT_SCREEN_NAMES } from '@/base/analytics/names/eventScreens';
import { GA_EVENT_PAGE_TYPE } from '@/base/analytics/names/pageTypes';
import { goBackOrHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { DoctorImages } from '@/base/pictures/doctorImages';
import { UserManager } from '@/base/store/singletons/userManager';
import { useText } from '@/base/texts/text';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { PagedList } from '@/components/screen/PagedList';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { Screen } from '@/components/screen/Screen';
import { BiometricOffer } from '@/features/person/shared/BiometricOffer';
import { useDistanceOrigin } from '@/features/places/shared/useDistanceOrigin';
import { sendRequest } from '@/server/network/sendRequest';
import { useInfiniteQuery } from '@/server/network/useInfiniteQuery';
import { getClinicList } from '../../data/clinics';
import type { ClinicItem } from '../../data/types';
import { SearchClinicCard } from '../../shared/cards/SearchClinicCard';
import { clinicCardShapes } from '../../shared/cards/shapes';
import { ClinicSearchEntry } from '../components/ClinicSearchEntry';

/** Clinics and hospitals, the nearest first. */
export function ClinicListing({ route: { params = {} } }: ScreenProps<'ClinicListing'>) {
  const t = useText();
  const navigation = useNavigation();
  const { facilityType } = params;
  const clinics = useInfiniteQuery(
    { ...useDistanceOrigin(), pageSize: 10, ...(facilityType && { facilityType }) },
    (query, page) => sendRequest(getClinicList, { params: { ...query, page } }),
    ({ data = [] }) => data,
    // The service may leave clinics out of a page, so only an empty page is the last one.
    1,
  );

  function open(clinic: ClinicItem) {
    analyticsFacilityClick({
      screen_name: GA_EVENT_SCREEN_NAMES.CLINIC_LISTING_SCREEN,
      page_type: GA_EVENT_PAGE_TYPE.CLINIC_LISTING_PAGE,
      pellio_category: GA_TABBAR_EVENT.TELECONSULTATION_CATEGORY,
      facility_name: clinic.name,
      facility_id: clinic.facilityId,
      facility_type: clinic.facilityType?.toLowerCase(),
    });
    UserManager.getInstance().setIsFromRecentSearch(false);
    navigation.navigate('ClinicDetails', { id: clinic.id });
  }

  return (
    <Screen
      scrolls={false}
      header={<WithIconsContainer title={t('DoctorDetails.clinics')} handleNavigation={goBackOrHome} />}
    >
      <PagedList
        query={clinics}
        header={
          <ClinicSearchEntry
            params={params}
            eventPageType={GA_EVENT_PAGE_TYPE.CLINIC_LISTING_PAGE}
            eventScreenName={GA_EVENT_SCREEN_NAMES.CLINIC_LISTING_SCREEN}
          />
        }
        rowShapes={clinicCardShapes}
        empty={<PlaceholderView image={DoctorImages.NO_CLINICS} title={t('Clinics.none')} />}
        renderItem={clinic => <SearchClinicCard clinicData={clinic} onPressCard={() => open(clinic)} />}
      />
      <BiometricOffer />
    </Screen>
  );
}
