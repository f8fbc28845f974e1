import { useNavigation } from '@react-navigation/native';
import { analyticsPackageCardViewEvent, analyticsSelectPackageEvent } from '@/base/analytics/events/packages';
import { isRoute } from '@/base/navigation/ref';
import type { ForPatient, StackNavigation } from '@/base/navigation/routes';
import { CardRow } from '@/components/carousel/CardRow';
import { InViewPort } from '@/components/visibility/InViewPort';
import { useImpressionFilter } from '@/components/visibility/useImpressionFilter';
import type { HealthPackage } from '@/features/doctors/data/types';
import { HealthCard } from './HealthCard';

const DETAILS = 'PackageDetails';

interface Props extends ForPatient {
  packages: readonly HealthPackage[];
  /** The page and section of the row, for reports. */
  analyticsContext: {
    section?: string;
    screenName?: string;
    pageType?: string;
    referrerPage?: string;
    /** The clinic whose packages are shown. */
    facilityID?: string;
  };
}

/** A horizontal row of health packages. A press on a package opens its page. */
export function PackageRow({ packages, analyticsContext, profileId }: Props) {
  const { push } = useNavigation<StackNavigation>();
  const hasDetails = isRoute(DETAILS);
  const { section: sectionName, screenName, pageType, referrerPage, facilityID } = analyticsContext;

  const reportOnce = useImpressionFilter();
  const reportView = () =>
    analyticsPackageCardViewEvent({
      packages,
      packageTitle: sectionName,
      screenName,
      pageType,
      referrerPage,
      facilityId: facilityID,
    });

  function open(item: HealthPackage) {
    analyticsSelectPackageEvent({
      packageItem: item,
      sectionName,
      screenName,
      pageType,
      referrerPage: referrerPage?.toLowerCase(),
    });
    // Push instead of navigate, because the row can be on the page of another package.
    push(DETAILS, { packageId: item.id, screenName, referrerPage, facilityID, profileId });
  }
  return (
    <InViewPort onChange={isVisible => isVisible && packages.length > 0 && reportOnce(0, reportView)}>
      <CardRow
        hasLinks={hasDetails}
        data={packages}
        keyExtractor={({ id }) => id}
        renderItem={({ item }) => (
          <HealthCard isUpright item={item} onPressCard={hasDetails ? () => open(item) : undefined} />
        )}
      />
    </InViewPort>
  );
}
