import { useEffect, useState } from 'react';
import { isFromWebsite, isWebsitePage } from '@/server/links/address';
import { LoadingBody } from '@/components/screen/QueryBody';
import { cookies } from '@/platform/cookies';
import { useCurrentLanguage } from '@/base/texts/text';
import { inLanguage } from './inLanguage';
import { PageBody } from './PageBody';
import type { WebsiteViewProps } from './types';

/** A page of the website in the room that is given to it. No other page takes its place. */
export function WebsiteView({ url, session, onMessage }: WebsiteViewProps) {
  const address = inLanguage(url, useCurrentLanguage());
  const [isReady, setIsReady] = useState(false);
  useEffect(() => {
    // Without the session's cookies the page asks to sign in. Renewed ones reach it while it is open.
    const ready = () => setIsReady(true);
    cookies.set(url, session ?? []).then(ready, ready);
  }, [session?.[0]?.value]);
  const hasSession = !!session;
  useEffect(() => {
    // Otherwise every page of the website would get it, and scripts there can read it.
    if (hasSession) return () => void cookies.clear().catch(() => {});
  }, [hasSession]);
  if (!isReady) return <LoadingBody />;
  return (
    <PageBody
      source={{ uri: address }}
      // Video calls are held here: the picture stays in its place, begins by itself, and is sent when the person allows it.
      allowsInlineMediaPlayback
      mediaPlaybackRequiresUserAction={false}
      mediaCapturePermissionGrantType="grantIfSameHostElsePrompt"
      onMessage={({ nativeEvent }) => isFromWebsite(nativeEvent.url) && onMessage(nativeEvent.data)}
      // What the page itself loads into frames is judged by the page.
      mayLoad={({ url: next, mainDocumentURL }) => {
        const page = mainDocumentURL ?? next;
        const stays = isWebsitePage(page) || page === 'about:blank';
        if (!stays) onMessage(page);
        return stays;
      }}
    />
  );
}
