import { useRoute } from '@react-navigation/native';

/** What the events of a block say of the page on which it stands. */
export function useBlockAnalytics() {
  const params = (useRoute().params ?? {}) as Record<string, any>;
  const named = (field: string): string | undefined => params.dynamic_props?.[field] ?? params[field];
  return {
    screen_name: named('screen_name'),
    page_type: named('page_type'),
    page_id: named('page_id') ?? null,
    referrer_page: (params.referrer_page as string | undefined) ?? null,
  };
}
export type PageAnalytics = ReturnType<typeof useBlockAnalytics>;
