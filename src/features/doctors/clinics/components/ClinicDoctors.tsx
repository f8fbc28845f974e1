import { StyleSheet, View } from 'react-native';
import { Skeleton } from '@/components/loaders/Skeleton';
import { ReadBody } from '@/components/screen/ReadBody';
import { analyticsDoctorClick } from '@/base/analytics/events/doctorCards';
import { INITIATION_SOURCES } from '@/base/analytics/names/homeEvents';
import type { DoctorItem } from '../../data/types';
import { FilterDoctorListCard, type CardChoice } from '../../shared/cards/FilterDoctorListCard';
import { doctorCardShapes } from '../../shared/cards/shapes';
import { openDoctor } from '../../shared/openDoctor';
import { useFavouriteDoctors } from '../../shared/useFavouriteDoctors';
import type { useClinicDoctors } from '../logic/useClinicDoctors';

interface Props {
  facilityName: string;
  /** Its number, and its name in the other language. */
  clinic: readonly string[];
  doctors: ReturnType<typeof useClinicDoctors>['doctors'];
}

const { CLINIC_DETAILS_PAGE, DOCTOR_CARD, SOONEST_AVAILABLE } = INITIATION_SOURCES;

export function ClinicDoctors({ facilityName, clinic, doctors }: Props) {
  const favourites = useFavouriteDoctors();

  function open(doctor: DoctorItem, choice: CardChoice) {
    analyticsDoctorClick(
      doctor.facility?.[0]?.toLowerCase() ?? '',
      doctor.facilityDetails,
      CLINIC_DETAILS_PAGE,
      doctor,
      DOCTOR_CARD,
      SOONEST_AVAILABLE,
      CLINIC_DETAILS_PAGE,
    );
    openDoctor(doctor, choice, { previousScreen: facilityName });
  }

  return (
    <ReadBody read={doctors} loading={<Skeleton shapes={doctorCardShapes} gap={16} />}>
      {({ data }) => (
        <View style={styles.cards}>
          {Array.isArray(data) &&
            data.map(doctor => (
              <FilterDoctorListCard
                key={doctor.id}
                item={doctor}
                favourites={favourites}
                atClinics={[facilityName, ...clinic]}
                onPressCard={choice => open(doctor, choice)}
              />
            ))}
        </View>
      )}
    </ReadBody>
  );
}

const styles = StyleSheet.create({ cards: { gap: 16 } });
