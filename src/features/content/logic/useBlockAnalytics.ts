import { useRoute } from '@react-navigation/native';
import { INITIATION_SOURCES } from '@/base/analytics/names/homeEvents';
import { GA_EVENT_PAGE_TYPE } from '@/base/analytics/names/pageTypes';
import type { ScreenViewParams } from '@/base/navigation/routes';

const consultationHome: Partial<Record<string, string>> = {
  screen_name: INITIATION_SOURCES.DOCTOR_CONSULT_HOMEPAGE,
  page_type: GA_EVENT_PAGE_TYPE.TELECONSULT_HOME,
};

/** Returns the fields that describe the page. All analytics events of a block contain them. */
export function useBlockAnalytics() {
  const params = (useRoute().params ?? {}) as ScreenViewParams & {
    lp?: string;
    page_id?: string;
    referrer_page?: string;
  };
  const ownNames = params.lp === 'teleconsultation' ? consultationHome : undefined;
  const getName = (field: 'screen_name' | 'page_type' | 'page_id') => {
    const name = (params.dynamic_props as typeof params | undefined)?.[field] ?? params[field];
    // The general name "landing page" is replaced by the page's own name, if it has one.
    return name === GA_EVENT_PAGE_TYPE.LANDING_PAGE ? (ownNames?.[field] ?? name) : name;
  };
  return {
    screen_name: getName('screen_name'),
    page_type: getName('page_type'),
    page_id: getName('page_id') ?? null,
    referrer_page: (params.referrer_page as string | undefined) ?? null,
  };
}
export type PageAnalytics = ReturnType<typeof useBlockAnalytics>;
