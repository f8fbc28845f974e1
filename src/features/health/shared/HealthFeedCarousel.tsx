/*
 * Draws the cards of a feed in a row and reports which of them were seen or pressed. Cards with a
 * target get a press handler; the others get none and so can't be pressed. The position in the row
 * serves as the key for rendering, for the impression filter and for analytics.
 */
import { useEffect, useRef } from 'react';
import type { FlatList } from 'react-native';
import { healthFeedEvent } from '@/base/analytics/events/healthProfile';
import { GA_HEALTH_PROFILE } from '@/base/analytics/names/healthProfileEvents';
import { CardRow } from '@/components/carousel/CardRow';
import { InViewPort } from '@/components/visibility/InViewPort';
import { useImpressionFilter } from '@/components/visibility/useImpressionFilter';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { WidgetItemView } from '../profile/components/WidgetItemView';
import { hasTarget, openTarget } from '../profile/logic/feedTargets';
import type { FeedWithInvitation } from '../profile/logic/readFeed';

const { WIDGET_CLICK, WIDGET_VIEW } = GA_HEALTH_PROFILE;

/** The cards of a health feed, side by side. */
export function HealthFeedCarousel({ feed: { cards, summary } }: { feed: FeedWithInvitation }) {
  const list = useRef<FlatList>(null);
  // Keyed by position, so after a change of the feed a new card at position 0 has the same key as
  // the one before it.
  const reportOnce = useImpressionFilter();
  // After a change, the carousel scrolls back to the newest card.
  useEffect(() => list.current?.scrollToOffset({ offset: 0 }), [cards]);
  return (
    <SensitiveView>
      <CardRow
        ref={list}
        hasLinks={cards.some(hasTarget)}
        data={cards}
        keyExtractor={(_, index) => `feed-${index}`}
        renderItem={({ item, index }) => (
          <InViewPort
            onChange={isVisible =>
              isVisible && reportOnce(index, () => healthFeedEvent(WIDGET_VIEW, item, index))
            }
          >
            <WidgetItemView
              card={item}
              onPress={
                hasTarget(item)
                  ? () => {
                      healthFeedEvent(WIDGET_CLICK, item, index);
                      // Gets the whole feed and the summary besides the card, since the screen
                      // that opens may need more than the pressed card.
                      openTarget(item, cards, summary);
                    }
                  : undefined
              }
            />
          </InViewPort>
        )}
      />
    </SensitiveView>
  );
}
