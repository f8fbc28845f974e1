import { useWindowDimensions } from 'react-native';
import { navigationRef } from '@/base/navigation/ref';
import { CardRow } from '@/components/carousel/CardRow';
import { getClinicList } from '@/features/doctors/data/clinics';
import { SearchClinicCard } from '@/features/doctors/shared/cards/SearchClinicCard';
import { useDistanceOrigin } from '@/features/places/shared/useDistanceOrigin';
import { sendRequest } from '@/server/network/sendRequest';
import { useOptionalQuery } from '@/server/network/useOptionalQuery';
import type { BlockProps } from '../logic/components';
import { BlockFrame } from './BlockFrame';

/** A row of the nearest clinics. It is hidden if there are none. */
export function FacilitiesNearBy({ data }: BlockProps) {
  const { width } = useWindowDimensions();
  const query = useOptionalQuery({ ...useDistanceOrigin(), pageSize: 10 }, params =>
    sendRequest(getClinicList, { params }),
  );
  const clinics = query.data?.data ?? [];
  if (!clinics.length) return null;
  return (
    <BlockFrame data={data}>
      <CardRow
        hasLinks
        data={clinics}
        keyExtractor={({ id }) => id}
        renderItem={({ item }) => (
          <SearchClinicCard
            clinicData={item}
            // Narrow enough for the edge of the next card to show.
            style={{ width: Math.min(width - 56, 360) }}
            onPressCard={() => navigationRef.navigate('ClinicDetails', { id: item.id })}
          />
        )}
      />
    </BlockFrame>
  );
}
