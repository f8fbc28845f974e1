import {
  analyticsBannerClick,
  analyticsBannerImpression,
  analyticsItemSelected,
  analyticsViewItemListBanners,
} from '@/base/analytics/events/content';
import { toBannerRecord } from './bannerRecord';
import type { ContentComponent, ContentItem } from './components';
import type { PageAnalytics } from './useBlockAnalytics';

/** What the reports hear of a grid: when it comes into view, and when one of its pictures is pressed. */
export interface GridReports {
  seen: (data: ContentComponent, page: PageAnalytics) => void;
  pressed: (data: ContentComponent, page: PageAnalytics, item: ContentItem, index: number) => void;
}

const sectionOf = ({ title }: ContentComponent) => ({ section_name: title ?? '' });

/** Tiles are one list, under the name of the grid. */
export const asTiles = (type: string): GridReports => ({
  seen: (data, page) => analyticsViewItemListBanners(data.media, { ...page, ...sectionOf(data), type }),
  pressed: (data, page, item, index) =>
    analyticsItemSelected({
      ...page,
      ...sectionOf(data),
      item_name: item.name ?? '',
      item_id: String(item.id ?? ''),
      item_url: item.mobileLink ?? '',
      position: index + 1,
      type,
    }),
});

/**
 * Banners are told of one by one, under a name that may go by their count. What comes into view can have another name
 * than what is pressed.
 */
export function asBanners(
  nameOf: (count: number) => string,
  untitled: string | ((data: ContentComponent) => string) = '',
  seenAs?: (data: ContentComponent) => string,
): GridReports {
  const pressedAs = ({ media }: ContentComponent) => nameOf(media?.length ?? 0);
  const record = (
    name: string,
    data: ContentComponent,
    page: PageAnalytics,
    item: ContentItem,
    index: number,
  ) => {
    const title = item.name || (typeof untitled === 'string' ? untitled : untitled(data));
    return {
      ...toBannerRecord(page, name, { ...item, name: title }, index),
      ...sectionOf(data),
      referrer_page: page.referrer_page ?? '',
    };
  };
  return {
    seen: (data, page) =>
      data.media?.forEach((item, index) =>
        analyticsBannerImpression(record((seenAs ?? pressedAs)(data), data, page, item, index)),
      ),
    pressed: (data, ...pressed) => analyticsBannerClick(record(pressedAs(data), data, ...pressed)),
  };
}
