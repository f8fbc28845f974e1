import {
  analyticsBannerClick,
  analyticsBannerImpression,
  analyticsItemSelected,
  analyticsViewItemListBanners,
} from '@/base/analytics/events/content';
import { toBannerRecord } from './bannerRecord';
import type { ContentComponent, ContentItem } from './components';
import type { PageAnalytics } from './useBlockAnalytics';

/** Reports that a grid has come into view, and that one of its pictures was pressed. */
export interface GridReports {
  seen: (data: ContentComponent, page: PageAnalytics) => void;
  pressed: (data: ContentComponent, page: PageAnalytics, item: ContentItem, index: number) => void;
}

const sectionOf = ({ title }: ContentComponent) => ({ section_name: title ?? '' });

/** Reports the tiles as one list, under the name of the grid. */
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
 * Reports the pictures as single banners. Their name may depend on their number, and be another when they are seen than
 * when they are pressed.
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
