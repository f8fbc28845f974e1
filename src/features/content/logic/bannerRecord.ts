import type { ContentItem } from './components';
import type { PageAnalytics } from './useBlockAnalytics';

/** The fields for reports on a banner, when it is seen and when it is pressed. */
export const toBannerRecord = (
  page: PageAnalytics,
  bannerName: string,
  item: ContentItem,
  index: number,
  untitled = '',
) => ({
  ...page,
  banner_name: bannerName,
  banner_url: item.mobile ?? '',
  banner_id: String(item.id ?? ''),
  banner_position: index + 1,
  banner_title: item.name ?? untitled,
});
