import { useNavigation } from '@react-navigation/native';
import { analyticsSelectPackageEvent } from '@/base/analytics/events/packages';
import { isRoute } from '@/base/navigation/ref';
import { CardRow } from '@/components/carousel/CardRow';
import type { HealthPackage } from '@/features/doctors/data/types';
import { HealthCard } from './HealthCard';

const DETAILS = 'PackageDetails';

interface Props {
  packages: readonly HealthPackage[];
  /** Where they stand. */
  around: {
    section?: string;
    screenName?: string;
    pageType?: string;
    referrerPage?: string;
    /** The house whose packages they are. */
    facilityID?: string;
  };
}

/** Health packages beside each other. A press on one opens its page. */
export function PackageRow({ packages, around }: Props) {
  const { navigate } = useNavigation();
  const hasDetails = isRoute(DETAILS);
  const { section: sectionName, screenName, pageType, referrerPage, facilityID } = around;

  function open(item: HealthPackage) {
    analyticsSelectPackageEvent({
      packageItem: item,
      sectionName,
      screenName,
      pageType,
      referrerPage: referrerPage?.toLowerCase(),
    });
    navigate(DETAILS, { packageId: item.id, screenName, referrerPage, facilityID });
  }
  return (
    <CardRow
      hasLinks={hasDetails}
      data={packages}
      keyExtractor={({ id }) => id}
      renderItem={({ item }) => (
        <HealthCard isUpright item={item} onPressCard={hasDetails ? () => open(item) : undefined} />
      )}
    />
  );
}
