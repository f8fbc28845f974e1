import { healthFeedEvent } from '@/base/analytics/events/healthProfile';
import { GA_HEALTH_PROFILE } from '@/base/analytics/names/healthProfileEvents';
import { GA_VELMO_HOME } from '@/base/analytics/names/homeEvents';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { Skeleton } from '@/components/loaders/Skeleton';
import { HealthFeedCarousel } from '@/features/health/shared/HealthFeedCarousel';
import { useHealthFeed } from '@/features/health/shared/useHealthFeed';
import type { BlockProps } from '../logic/components';
import { BlockFrame } from './BlockFrame';

const placeholders = [
  { width: '100%', height: 20, borderRadius: 8 },
  { width: '100%', height: 140, borderRadius: 24 },
] as const;

/** Parameters for the screen that "View all" opens. */
const listParams = { pageRef: GA_VELMO_HOME.ZEKO_HOMEPAGE, isFromFeed: true };

/** Cards from the patient's health profile. It is hidden if there are fewer cards than the service requires. */
export function WidgetsContainer({ data }: BlockProps) {
  const { surface } = useTokenizedTheme();
  const { data: feed, isFetching } = useHealthFeed(cards => cards === 1);
  if (!feed) return isFetching && <Skeleton shapes={placeholders} style={{ padding: 16 }} />;

  const { config, cards } = feed;
  if (!config.minCards || cards.length < config.minCards) return null;
  const { showViewAllLink } = data.viewAll ?? {};
  return (
    <BlockFrame
      data={{
        ...data,
        title: data.title || config.title,
        backgroundColor: data.backgroundColor ?? surface.surface_primary_light,
        viewAll: { ...data.viewAll, showViewAllLink: showViewAllLink || config.viewAll },
      }}
      navigationParams={listParams}
      reportViewAll={() => healthFeedEvent(GA_HEALTH_PROFILE.VIEW_ALL)}
    >
      <HealthFeedCarousel feed={feed} />
    </BlockFrame>
  );
}
