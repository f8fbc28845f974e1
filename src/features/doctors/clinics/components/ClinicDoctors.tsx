import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useCustomTheme } from '@/base/theme/orbisk';
import { TransparentButton } from '@/components/buttons/TransparentButton';
import { Skeleton } from '@/components/loaders/Skeleton';
import { ReadBody } from '@/components/screen/ReadBody';
import { analyticsDoctorClickEvent } from '@/base/analytics/events/doctorCards';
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

/** So many are enough for a first look. */
const FIRST = 2;

export function ClinicDoctors({ facilityName, clinic, doctors }: Props) {
  const t = useText();
  const theme = useCustomTheme();
  const favourites = useFavouriteDoctors();
  const [isWhole, setIsWhole] = useState(false);

  function open(doctor: DoctorItem, choice: CardChoice) {
    analyticsDoctorClickEvent(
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
            data
              .slice(0, isWhole ? undefined : FIRST)
              .map(doctor => (
                <FilterDoctorListCard
                  key={doctor.id}
                  item={doctor}
                  favourites={favourites}
                  atClinics={[facilityName, ...clinic]}
                  onPressCard={choice => open(doctor, choice)}
                />
              ))}
          {Array.isArray(data) && data.length > FIRST && (
            <TransparentButton
              theme={theme}
              notRequiredHorizontalSpace
              text={t(isWhole ? 'clinic.txtLess' : 'clinic.txtMore')}
              onPress={() => setIsWhole(!isWhole)}
            />
          )}
        </View>
      )}
    </ReadBody>
  );
}

const styles = StyleSheet.create({ cards: { gap: 16 } });
