import { useEffect, useState } from 'react';
import { isWebsitePage } from '@/server/links/address';
import { LoadingBody } from '@/components/screen/ReadBody';
import { cookies } from '@/platform/cookies';
import { useLanguageInUse } from '@/base/texts/text';
import { inLanguage } from './inLanguage';
import { PageBody } from './PageBody';
import type { WebsiteViewProps } from './types';

/** A page of the website in the room that is given to it. No other page takes its place. */
export function WebsiteView({ url, session, onMessage }: WebsiteViewProps) {
  const address = inLanguage(url, useLanguageInUse());
  const [isReady, setIsReady] = useState(!session);
  useEffect(() => {
    // Without the session's cookies the page asks to sign in. Renewed ones reach it while it is open.
    if (session) void cookies.set(url, session).finally(() => setIsReady(true));
  }, [session?.[0]?.value]);
  if (!isReady) return <LoadingBody />;
  return (
    <PageBody
      source={{ uri: address }}
      // Video calls are held here: the picture stays in its place, begins by itself, and is sent when the person allows it.
      allowsInlineMediaPlayback
      mediaPlaybackRequiresUserAction={false}
      mediaCapturePermissionGrantType="grantIfSameHostElsePrompt"
      onMessage={({ nativeEvent }) => isWebsitePage(nativeEvent.url) && onMessage(nativeEvent.data)}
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
