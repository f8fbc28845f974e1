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

/** Banners are told of one by one, under a name that may go by their count. */
export function asBanners(nameOf: (count: number) => string, untitled = ''): GridReports {
  const record = (data: ContentComponent, page: PageAnalytics, item: ContentItem, index: number) => ({
    ...toBannerRecord(page, nameOf(data.media?.length ?? 0), { ...item, name: item.name || untitled }, index),
    ...sectionOf(data),
    referrer_page: page.referrer_page ?? '',
  });
  return {
    seen: (data, page) =>
      data.media?.forEach((item, index) => analyticsBannerImpression(record(data, page, item, index))),
    pressed: (...pressed) => analyticsBannerClick(record(...pressed)),
  };
}
