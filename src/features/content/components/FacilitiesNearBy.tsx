import { useWindowDimensions } from 'react-native';
import { navigationRef } from '@/base/navigation/ref';
import { CardRow } from '@/components/carousel/CardRow';
import { getClinicList } from '@/features/doctors/data/clinics';
import { SearchClinicCard } from '@/features/doctors/shared/cards/SearchClinicCard';
import { usePlace } from '@/features/places/shared/usePlace';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';
import type { BlockProps } from '../logic/components';
import { BlockFrame } from './BlockFrame';

/** The nearest clinics, side by side. Without any it takes no room. */
export function FacilitiesNearBy({ data }: BlockProps) {
  const { width } = useWindowDimensions();
  const clinics = useRead({ ...usePlace(), pageSize: 10 }, params => ask(getClinicList, { params }));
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
            // The next one shows that there are more.
            style={{ width: Math.min(width - 56, 360) }}
            onPressCard={() => navigationRef.navigate('ClinicDetails', { id: item.id })}
          />
        )}
      />
    </BlockFrame>
  );
}
