import { useNavigation } from '@react-navigation/native';
import { View } from 'react-native';
import { createEvent } from '@/base/analytics/events';
import { getPackageListDataForAnalytics } from '@/base/analytics/items/packageItems';
import { CAREVIA_CATEGORY } from '@/base/analytics/names/businessLines';
import { GA_LOG_EVENT_PACKAGES } from '@/base/analytics/names/packageEvents';
import { CardRow } from '@/components/carousel/CardRow';
import { PartnerTile } from '../components/PartnerTile';
import type { CareviaPackage } from '../data/types';

interface Props {
  packages: readonly CareviaPackage[];
  /** The page and section of the row, for reports. */
  around: { section_name?: string; screen_name?: string; page_type?: string };
}

/** Packages of the partner's beside each other. A press on one opens its page. */
export function PartnerRow({ packages, around }: Props) {
  const { navigate } = useNavigation();
  function open(offer: CareviaPackage) {
    void createEvent(GA_LOG_EVENT_PACKAGES.SELECT_PACKAGE, {
      ...around,
      pellio_category: CAREVIA_CATEGORY.pellio_category,
      ...getPackageListDataForAnalytics(offer),
    });
    navigate('PackageDetail', { id: offer.id });
  }
  return (
    <CardRow
      hasLinks
      data={packages}
      keyExtractor={({ id }) => id}
      renderItem={({ item }) => (
        <View style={{ width: 162 }}>
          <PartnerTile offer={item} onPress={() => open(item)} />
        </View>
      )}
    />
  );
}
