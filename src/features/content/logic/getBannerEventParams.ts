import type { ContentItem } from './components';
import type { PageAnalytics } from './useBlockAnalytics';

/** The fields of the analytics events for a banner that was seen or pressed. */
export const getBannerEventParams = (
  page: PageAnalytics,
  bannerName: string,
  item: ContentItem,
  index: number,
  fallbackTitle = '',
) => ({
  ...page,
  banner_name: bannerName,
  banner_url: item.mobile ?? '',
  banner_id: String(item.id ?? ''),
  banner_position: index + 1,
  banner_title: item.name ?? fallbackTitle,
});
