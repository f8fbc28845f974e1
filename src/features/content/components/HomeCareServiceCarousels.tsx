import { createEvent } from '@/base/analytics/events';
import { GA_LOG_EVENT_CATEGORIES } from '@/base/analytics/names/pharmacyEvents';
import { isRoute, navigationRef } from '@/base/navigation/ref';
import { ServiceRow } from '@/features/homecare/shared/ServiceRow';
import { useServices } from '@/features/homecare/shared/useServices';
import type { BlockProps } from '../logic/components';
import { useBlockAnalytics } from '../logic/useBlockAnalytics';
import { BlockFrame } from './BlockFrame';

const LIST = 'ServiceAndPackageList';

const createCarousel = (kind: 'services' | 'packages', type: string) =>
  function HomeCareServiceCarousels({ data }: BlockProps) {
    const { screen_name: screenName, page_type: pageType } = useBlockAnalytics();
    const { title, source_id, source_type } = data;
    const items = useServices(kind, source_id, source_type);
    if (!items.length) return null;
    return (
      <BlockFrame
        data={data}
        reportViewAll={() =>
          void createEvent(GA_LOG_EVENT_CATEGORIES.CATEGORY_VIEW_ALL, { sectionName: title })
        }
        onViewAll={
          isRoute(LIST)
            ? () => navigationRef.navigate(LIST, { title: '', type, headerTitle: title, data: items })
            : undefined
        }
      >
        <ServiceRow items={items} analyticsContext={{ sectionName: title, screenName, pageType }} />
      </BlockFrame>
    );
  };

/** A row of services at home. It is hidden if there are none. */
export const HomecareServices = createCarousel('services', 'Services');
/** A row of packages for care at home. It is hidden if there are none. */
export const HomecarePackages = createCarousel('packages', 'Packages');
