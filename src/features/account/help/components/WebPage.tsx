import { useImperativeHandle, useRef } from 'react';
import { PageBody } from '@/components/websitePage/PageBody';
import { openBrowserTab } from '@/platform/browserTab';
import type { WebPageHandle } from '@/platform/webPage';
import { leavesSite } from '@/server/links/address';
import type { WebPageProps } from './webPageProps';

const SCROLL_TO_TOP = "window.scrollTo({ top: 0, left: 0, behavior: 'smooth' }); true;";

/** A page of a website in the room that is given to it. No other site takes its place. */
export function WebPage({ uri, ref }: WebPageProps) {
  const view = useRef<WebPageHandle>(null);
  // The address may lead on before there is a page.
  const shown = useRef('');
  useImperativeHandle(ref, () => ({
    scrollToTop: () => view.current?.injectJavaScript(SCROLL_TO_TOP),
  }));
  return (
    <PageBody
      ref={view}
      source={{ uri }}
      onLoadEnd={({ nativeEvent }) => (shown.current = nativeEvent.url)}
      mayLoad={({ url, mainDocumentURL }) => {
        const next = mainDocumentURL ?? url;
        const stays = !shown.current || !leavesSite(shown.current, next);
        if (!stays) void openBrowserTab(next);
        return stays;
      }}
    />
  );
}
