import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import type { ScreenEntry } from '@/base/navigation/createStack';
import type { ScreenViewParams } from '@/base/navigation/routes';

/** A page of the website, with a title of the app. */
interface WebPageParams {
  title?: string;
  uri?: string;
  /** The name of the page in analytics. */
  screen_name?: string;
}

interface ContentPageParams extends WebPageParams {
  pellioCategory?: string;
  dynamic_props?: ScreenViewParams['dynamic_props'];
  /** Shows a button that scrolls to the top. */
  scrollToTop?: boolean;
}

declare module '@/base/navigation/routes' {
  interface Routes {
    HelpCenterView: ScreenViewParams | undefined;
    /** `screen_name` is the English name of the topic. */
    FAQWebView: WebPageParams & { supportNumber?: string };
    /** Terms, policies and other texts. */
    PrivacyPolicy: ContentPageParams;
    /** Terms, policies and other texts of the pharmacy. */
    BannerView: ContentPageParams;
    ContactUs: { isFromUploadHomecare?: boolean } | undefined;
  }
}

/** Each URL is a page with its own heading. */
const getContentId = ({ uri }: WebPageParams) => uri;

/** These screens open above the tabs, since users need help everywhere. */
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
  {
    name: 'BannerView',
    getContentId,
    screen: async () => (await import('./screens/PrivacyPolicy')).PrivacyPolicy,
  },
  { name: 'ContactUs', screen: async () => (await import('./screens/ContactUs')).ContactUs },
];
