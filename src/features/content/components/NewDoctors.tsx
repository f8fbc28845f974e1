import { StyleSheet, View } from 'react-native';
import { INITIATION_SOURCES } from '@/base/analytics/names/homeEvents';
import { navigationRef } from '@/base/navigation/ref';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { getDoctorList } from '@/features/doctors/data/doctors';
import type { DoctorItem } from '@/features/doctors/data/types';
import {
  FilterDoctorListCard,
  type DoctorCardSelection,
} from '@/features/doctors/shared/cards/FilterDoctorListCard';
import { openDoctor } from '@/features/doctors/shared/openDoctor';
import { reportDoctor } from '@/features/doctors/shared/reportDoctor';
import { useFavouriteDoctors } from '@/features/doctors/shared/useFavouriteDoctors';
import { useDistanceOrigin } from '@/features/places/shared/useDistanceOrigin';
import { sendRequest } from '@/server/network/sendRequest';
import { useOptionalQuery } from '@/server/network/useOptionalQuery';
import type { BlockProps } from '../logic/components';
import { BlockFrame } from './BlockFrame';

const { EPHARMACY_HOMEPAGE } = INITIATION_SOURCES;

function open(doctor: DoctorItem, choice: DoctorCardSelection) {
  reportDoctor(doctor);
  openDoctor(doctor, choice, { previousScreen: EPHARMACY_HOMEPAGE, isNewDoctor: true });
}

/** Two of the newest doctors. It is hidden if there are none. */
export function NewDoctors({ data }: BlockProps) {
  const favourites = useFavouriteDoctors();
  const query = useOptionalQuery({ isNewDoctor: true, pageSize: 2, ...useDistanceOrigin() }, params =>
    sendRequest(getDoctorList, { params }),
  );
  // The cards show when each doctor is free next, so they are updated when the user returns.
  useOnReturn(query.refetch);
  const { data: doctors = [], totalSearchHits = 0 } = query.data ?? {};
  if (!doctors.length) return null;
  const viewAll = {
    ...data.viewAll,
    showViewAllLink: !!data.viewAll?.showViewAllLink && totalSearchHits > 1,
  };
  return (
    <BlockFrame
      data={{ ...data, viewAll }}
      onViewAll={() =>
        navigationRef.navigate('NewDoctorListing', { isNewDoctor: true, profileId: undefined })
      }
    >
      <View style={styles.cards}>
        {doctors.map(doctor => (
          <FilterDoctorListCard
            key={doctor.id}
            item={doctor}
            favourites={favourites}
            onPressCard={choice => open(doctor, choice)}
          />
        ))}
      </View>
    </BlockFrame>
  );
}

const styles = StyleSheet.create({ cards: { gap: 16, paddingHorizontal: 16 } });
