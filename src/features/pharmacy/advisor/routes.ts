/*
 * Declares the three routes of the skin advisor with their parameters and lists the screens that
 * belong to them. The screens are imported dynamically, when their loader is called, and the two
 * report screens start with the parameters that their analytics need.
 */
import { GA_EVENT_PAGE_TYPE } from '@/base/analytics/names/pageTypes';
import type { ScreenEntry } from '@/base/navigation/createStack';
import type { ScreenViewParams } from '@/base/navigation/routes';
import type { SkinReport } from './data/skinReports';

/**
 * This merges with the Routes interface of the navigation, so the route names and parameters used
 * elsewhere are checked by the compiler.
 */
declare module '@/base/navigation/routes' {
  interface Routes {
    /** The skin advisor: it asks questions, can analyse a selfie, and recommends products. */
    SkinAI: ScreenViewParams | undefined;
    SkinHealthViewList: ScreenViewParams | undefined;
    /**
     * Unlike the other two routes, this one can't be opened without parameters, because the report
     * is drawn from summaryData.
     */
    SkinHealthView: ScreenViewParams & {
      summaryData: SkinReport['summary'];
      createdDate?: string;
      referrer_page?: string;
    };
  }
}

const pellio_category = 'revieve';

export const advisorScreens: readonly ScreenEntry[] = [
  { name: 'SkinAI', screen: async () => (await import('./screens/SkinAI')).SkinAI },
  {
    name: 'SkinHealthViewList',
    screen: async () => (await import('./screens/SkinReports')).SkinReports,
    initialParams: {
      screen_name: 'skin analysis reports',
      page_type: GA_EVENT_PAGE_TYPE.REPORTS_LISTING_PAGE,
      pellio_category,
    },
  },
  {
    name: 'SkinHealthView',
    screen: async () => (await import('./screens/SkinReport')).SkinReport,
    initialParams: {
      screen_name: 'skin analysis report',
      page_type: GA_EVENT_PAGE_TYPE.SKIN_ANALYSIS_REPORT_PAGE,
      pellio_category,
    },
  },
];
