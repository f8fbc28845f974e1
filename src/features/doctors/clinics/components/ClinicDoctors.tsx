import { StyleSheet, View } from 'react-native';
import { analyticsDoctorClick } from '@/base/analytics/events/doctorCards';
import { INITIATION_SOURCES } from '@/base/analytics/names/homeEvents';
import { useText } from '@/base/texts/text';
import { TransparentButton } from '@/components/buttons/TransparentButton';
import { Skeleton } from '@/components/loaders/Skeleton';
import { QueryBody } from '@/components/screen/QueryBody';
import type { DoctorItem } from '../../data/types';
import { FilterDoctorListCard, type DoctorCardSelection } from '../../shared/cards/FilterDoctorListCard';
import { doctorCardShapes } from '../../shared/cards/shapes';
import { useOpenDoctor } from '../../shared/openDoctor';
import { useFavouriteDoctors } from '../../shared/useFavouriteDoctors';
import type { ClinicDoctorList } from '../logic/useClinicDoctors';

interface Props {
  facilityName: string;
  /** The clinic's id, and its name in the other language: lists may contain either. */
  clinicAliases: readonly string[];
  list: ClinicDoctorList;
  /** Opens the list of doctors. */
  openList: () => void;
}

const { CLINIC_DETAILS_PAGE, DOCTOR_CARD, SOONEST_AVAILABLE } = INITIATION_SOURCES;

export function ClinicDoctors({ facilityName, clinicAliases, list, openList }: Props) {
  const t = useText();
  const favourites = useFavouriteDoctors();
  const openDoctor = useOpenDoctor();

  function open(doctor: DoctorItem, choice: DoctorCardSelection) {
    analyticsDoctorClick({
      doctor,
      facilities: doctor.facilityDetails,
      kind: DOCTOR_CARD,
      screenName: doctor.facility?.[0]?.toLowerCase() ?? '',
      pageType: CLINIC_DETAILS_PAGE,
      section: SOONEST_AVAILABLE,
      referrer: CLINIC_DETAILS_PAGE,
    });
    openDoctor(doctor, choice, { previousScreen: facilityName });
  }

  const renderCards = (doctors: readonly DoctorItem[]) =>
    doctors.map(doctor => (
      <FilterDoctorListCard
        key={doctor.id}
        item={doctor}
        favourites={favourites}
        clinicFilter={[facilityName, ...clinicAliases]}
        onPressCard={choice => open(doctor, choice)}
      />
    ));
  const loading = <Skeleton shapes={doctorCardShapes} gap={16} />;

  return (
    <View style={styles.cards}>
      <QueryBody query={list.doctors} loading={loading}>
        {renderCards}
      </QueryBody>
      {list.hasMore && (
        <>
          {list.areAllShown && (
            <QueryBody query={list.othersQuery} loading={loading}>
              {renderCards}
            </QueryBody>
          )}
          <TransparentButton
            notRequiredHorizontalSpace
            text={t(list.areAllShown ? 'clinic.txtLess' : 'clinic.txtMore')}
            onPress={list.canShowAll ? list.toggleAll : openList}
          />
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ cards: { gap: 16 } });
