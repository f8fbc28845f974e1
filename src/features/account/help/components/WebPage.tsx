import { useImperativeHandle, useRef } from 'react';
import { PageBody } from '@/components/websitePage/PageBody';
import { openBrowserTab } from '@/platform/browserTab';
import type { WebPageHandle } from '@/platform/webPage';
import { leavesSite } from '@/server/links/address';
import type { WebPageProps } from './webPageProps';

const SCROLL_TO_TOP = "window.scrollTo({ top: 0, left: 0, behavior: 'smooth' }); true;";

/** Shows a page of a website inside a screen. Links to other sites open in the browser. */
export function WebPage({ uri, ref }: WebPageProps) {
  const view = useRef<WebPageHandle>(null);
  // The first URL can redirect before a page is shown.
  const currentUrl = useRef('');
  useImperativeHandle(ref, () => ({
    scrollToTop: () => view.current?.injectJavaScript(SCROLL_TO_TOP),
  }));
  return (
    <PageBody
      ref={view}
      source={{ uri }}
      onLoadEnd={({ nativeEvent }) => (currentUrl.current = nativeEvent.url)}
      mayLoad={({ url, mainDocumentURL }) => {
        const nextUrl = mainDocumentURL ?? url;
        // The first URL can open again, after the phone has ended the page's process.
        const isSameSite =
          !currentUrl.current || [uri, currentUrl.current].some(page => !leavesSite(page, nextUrl));
        if (!isSameSite) void openBrowserTab(nextUrl);
        return isSameSite;
      }}
    />
  );
}
