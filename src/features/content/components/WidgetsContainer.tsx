import { healthFeedEvent } from '@/base/analytics/events/healthProfile';
import { GA_HEALTH_PROFILE } from '@/base/analytics/names/healthProfileEvents';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { Skeleton } from '@/components/loaders/Skeleton';
import { HealthFeedCarousel } from '@/features/health/shared/HealthFeedCarousel';
import { useHealthFeed } from '@/features/health/shared/useHealthFeed';
import type { BlockProps } from '../logic/components';
import { BlockFrame } from './BlockFrame';

const outlines = [
  { width: '100%', height: 20, borderRadius: 8 },
  { width: '100%', height: 140, borderRadius: 24 },
] as const;

/** What the patient's health profile has to say. With less than the service wants to be shown it takes no room. */
export function WidgetsContainer({ data }: BlockProps) {
  const { surface } = useTokenizedTheme();
  const { data: feed, isLoading } = useHealthFeed(cards => cards === 1);
  if (!feed) return isLoading && <Skeleton shapes={outlines} style={{ padding: 16 }} />;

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
      reportViewAll={() => healthFeedEvent(GA_HEALTH_PROFILE.VIEW_ALL)}
    >
      <HealthFeedCarousel feed={feed} />
    </BlockFrame>
  );
}
