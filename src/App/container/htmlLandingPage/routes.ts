import type { ScreenEntry } from '@/App/navigation/createStack';

declare module '@/App/navigation/routes' {
  interface Routes {
    HtmlLandingPage: { url?: string; title?: string } | undefined;
  }
}

export const landingPageRoute: ScreenEntry = {
  name: 'HtmlLandingPage',
  screen: async () => (await import('./HtmlLandingPage')).HtmlLandingPage,
};
