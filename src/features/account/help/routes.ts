import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import type { ScreenEntry } from '@/base/navigation/createStack';
import type { ScreenViewParams } from '@/base/navigation/routes';

/** A page of the website under a title of ours. */
interface WebPageParams {
  title?: string;
  uri?: string;
  /** What reports call it. */
  screen_name?: string;
}

interface ContentPageParams extends WebPageParams {
  pellioCategory?: string;
  dynamic_props?: ScreenViewParams['dynamic_props'];
  /** There is a button that leads back to the beginning. */
  scrollToTop?: boolean;
}

declare module '@/base/navigation/routes' {
  interface Routes {
    HelpCenterView: ScreenViewParams | undefined;
    /** `screen_name` is the English name of the topic. */
    FAQWebView: WebPageParams & { supportNumber?: string };
    /** Terms, policies, and what else is to be read. */
    PrivacyPolicy: ContentPageParams;
    /** The same for the pharmacy. */
    BannerView: ContentPageParams;
    ContactUs: { isFromUploadHomecare?: boolean } | undefined;
  }
}

/** Each page has its own heading. */
const getContentId = ({ uri }: WebPageParams) => uri;

/** They lie over the tabs: help is wanted everywhere. */
export const helpScreens: readonly ScreenEntry[] = [
  {
    name: 'HelpCenterView',
    screen: async () => (await import('./screens/HelpCenterView')).HelpCenterView,
    initialParams: {
      screen_name: GA_SCREEN_VIEW.HELP_CENTER,
      page_type: GA_SCREEN_VIEW.CONTENT_PAGE,
      pellio_category: GA_TABBAR_EVENT.CATEGORY_ZEKO,
    },
  },
  { name: 'FAQWebView', getContentId, screen: async () => (await import('./screens/FAQWebView')).FAQWebView },
  {
    name: 'PrivacyPolicy',
    getContentId,
    screen: async () => (await import('./screens/PrivacyPolicy')).PrivacyPolicy,
    initialParams: { scrollToTop: true },
  },
  { name: 'BannerView', getContentId, screen: async () => (await import('./screens/PrivacyPolicy')).PrivacyPolicy },
  { name: 'ContactUs', screen: async () => (await import('./screens/ContactUs')).ContactUs },
];
