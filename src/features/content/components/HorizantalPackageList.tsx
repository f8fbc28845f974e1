import { analyticsViewAllEvent } from '@/base/analytics/events/content';
import { analyticsViewAllClick } from '@/base/analytics/events/home';
import { GA_EVENT_PAGE_TYPE } from '@/base/analytics/names/pageTypes';
import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import { isRoute, navigationRef } from '@/base/navigation/ref';
import { useText } from '@/base/texts/text';
import { PackageRow } from '@/features/packages/shared/PackageRow';
import { usePackages } from '@/features/packages/shared/usePackages';
import type { BlockProps } from '../logic/components';
import { useBlockAnalytics } from '../logic/useBlockAnalytics';
import { BlockFrame } from './BlockFrame';

const LIST = 'PackageList';
/** The source of packages that belong to one hospital or clinic. */
const FACILITY = 'facility';
const TYPE = 'health packages';

/** A row of health packages from a source. It is hidden if there are none. */
export function HorizantalPackageList({ data, identifier }: BlockProps) {
  const t = useText();
  const page = useBlockAnalytics();
  const id = data.source_id ? String(data.source_id) : undefined;
  const facilityID = data.source_type === FACILITY ? id : undefined;
  const packages = usePackages(id ? (facilityID ? { facilityId: id } : { sourceId: id }) : null);
  if (!packages.length) return null;

  const title =
    data.title || t(identifier === 'zeko' ? 'PackageListing.WellnessBundles' : 'PackageListing.headerTitle');
  const screenName = page.screen_name;
  const referrerPage = page.referrer_page ?? screenName;
  const listParams = { referrerPage, isFromViewAll: true, isCategory: false };

  function openList() {
    analyticsViewAllEvent({
      section_name: title,
      type: TYPE,
      screen_name: screenName,
      referrer_page: referrerPage,
      page_type: page.page_type,
    });
    navigationRef.navigate(LIST, listParams);
  }

  return (
    <BlockFrame
      data={{ ...data, title }}
      reportViewAll={() =>
        analyticsViewAllClick({
          screen_name: screenName ?? '',
          page_type: GA_EVENT_PAGE_TYPE.HOMEPAGE,
          page_id: '',
          pellio_category: GA_SCREEN_VIEW.DOCTOR_CONSULT,
          section_name: title,
          type: TYPE,
        })
      }
      navigationParams={listParams}
      onViewAll={isRoute(LIST) ? openList : undefined}
    >
      <PackageRow
        profileId={undefined}
        packages={packages}
        analyticsContext={{ section: title, screenName, pageType: page.page_type, referrerPage, facilityID }}
      />
    </BlockFrame>
  );
}
