import {
  analyticsBannerClick,
  analyticsBannerImpression,
  analyticsItemSelected,
  analyticsViewItemListBanners,
} from '@/base/analytics/events/content';
import type { ContentComponent, ContentItem } from './components';
import { getBannerEventParams } from './getBannerEventParams';
import type { PageAnalytics } from './useBlockAnalytics';

/** The analytics events of a grid: the grid has come into view, or one of its pictures was pressed. */
export interface GridReports {
  reportSeen: (data: ContentComponent, page: PageAnalytics) => void;
  reportPress: (data: ContentComponent, page: PageAnalytics, item: ContentItem, index: number) => void;
}

const sectionOf = ({ title }: ContentComponent) => ({ section_name: title ?? '' });

/** Reports the tiles as one list, under the name of the grid. */
export const reportAsList = (type: string): GridReports => ({
  reportSeen: (data, page) => analyticsViewItemListBanners(data.media, { ...page, ...sectionOf(data), type }),
  reportPress: (data, page, item, index) =>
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
 * Reports each picture as a banner. The banner's name may depend on the number of pictures, and `getSeenName` may return
 * another name for the event that reports a visible banner.
 */
export function reportAsBanners(
  getName: (count: number) => string,
  fallbackTitle: string | ((data: ContentComponent) => string) = '',
  getSeenName?: (data: ContentComponent) => string,
): GridReports {
  const getPressedName = ({ media }: ContentComponent) => getName(media?.length ?? 0);
  const record = (
    name: string,
    data: ContentComponent,
    page: PageAnalytics,
    item: ContentItem,
    index: number,
  ) => {
    const title = item.name || (typeof fallbackTitle === 'string' ? fallbackTitle : fallbackTitle(data));
    return {
      ...getBannerEventParams(page, name, { ...item, name: title }, index),
      ...sectionOf(data),
      referrer_page: page.referrer_page ?? '',
    };
  };
  return {
    reportSeen: (data, page) =>
      data.media?.forEach((item, index) =>
        analyticsBannerImpression(record((getSeenName ?? getPressedName)(data), data, page, item, index)),
      ),
    reportPress: (data, ...rest) => analyticsBannerClick(record(getPressedName(data), data, ...rest)),
  };
}
