import type { ScreenEntry } from '@/base/navigation/createStack';

declare module '@/base/navigation/routes' {
  interface Routes {
    HtmlLandingPage: { url?: string; title?: string } | undefined;
  }
}

export const landingPageRoute: ScreenEntry = {
  name: 'HtmlLandingPage',
  screen: async () => (await import('./HtmlLandingPage')).HtmlLandingPage,
};
