import { useWindowDimensions } from 'react-native';
import { navigationRef } from '@/base/navigation/ref';
import { CardRow } from '@/components/carousel/CardRow';
import { getClinicList } from '@/features/doctors/data/clinics';
import { SearchClinicCard } from '@/features/doctors/shared/cards/SearchClinicCard';
import { usePlace } from '@/features/places/shared/usePlace';
import { useReadAside } from '@/server/network/useReadAside';
import { ask } from '@/server/network/wrapper';
import type { BlockProps } from '../logic/components';
import { BlockFrame } from './BlockFrame';

/** A row of the nearest clinics. It is hidden if there are none. */
export function FacilitiesNearBy({ data }: BlockProps) {
  const { width } = useWindowDimensions();
  const clinics = useReadAside({ ...usePlace(), pageSize: 10 }, params => ask(getClinicList, { params }));
  const near = clinics.data?.data ?? [];
  if (!near.length) return null;
  return (
    <BlockFrame data={data}>
      <CardRow
        hasLinks
        data={near}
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
