import { useNavigation } from '@react-navigation/native';
import { View } from 'react-native';
import { analyticsPartnerPackageClick } from '@/base/analytics/events/partnerPackages';
import { CardRow } from '@/components/carousel/CardRow';
import { PartnerTile } from '../components/PartnerTile';
import type { CareviaPackage } from '../data/types';

interface Props {
  packages: readonly CareviaPackage[];
  /** The page and section of the row, for reports. */
  analyticsContext: { section_name?: string; screen_name?: string; page_type?: string };
}

/** A horizontal row of the partner's packages. A press on a package opens its page. */
export function PartnerRow({ packages, analyticsContext }: Props) {
  const { navigate } = useNavigation();
  function open(offer: CareviaPackage) {
    analyticsPartnerPackageClick(analyticsContext, offer);
    navigate('PackageDetail', { id: offer.id, profileId: undefined });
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
