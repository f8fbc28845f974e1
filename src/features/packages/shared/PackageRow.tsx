import { useNavigation } from '@react-navigation/native';
import { FlatList } from 'react-native';
import { analyticsSelectPackageEvent } from '@/base/analytics/events/packages';
import { overScrollMode } from '@/base/helpers/screenSize';
import { isRoute } from '@/base/navigation/ref';
import { HealthCard, type HealthPackage } from './HealthCard';

const DETAILS = 'PackageDetails';

interface Props {
  packages: readonly HealthPackage[];
  /** Where they stand. */
  around: { section?: string; screenName?: string; pageType?: string; referrerPage?: string };
}

/** Health packages beside each other. A press on one opens its page. */
export function PackageRow({ packages, around }: Props) {
  const { navigate } = useNavigation<any>();
  const { section: sectionName, screenName, pageType, referrerPage } = around;

  function open(item: HealthPackage) {
    analyticsSelectPackageEvent({
      packageItem: item,
      sectionName,
      screenName,
      pageType,
      referrerPage: referrerPage?.toLowerCase(),
    });
    navigate(DETAILS, { packageId: item.id, screenName, referrerPage });
  }
  return (
    <FlatList
      horizontal
      showsHorizontalScrollIndicator={false}
      {...overScrollMode}
      data={packages}
      keyExtractor={({ id }) => id}
      contentContainerStyle={{ gap: 12, paddingHorizontal: 16 }}
      renderItem={({ item }) => (
        <HealthCard isUpright item={item} onPressCard={isRoute(DETAILS) ? () => open(item) : undefined} />
      )}
    />
  );
}
