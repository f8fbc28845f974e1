import { useEffect, useState } from 'react';
import { useCurrentLanguage } from '@/base/texts/text';
import { LoadingBody } from '@/components/screen/QueryBody';
import { cookies } from '@/platform/cookies';
import { isFromWebsite, isWebsitePage } from '@/server/links/address';
import { addLanguage } from './addLanguage';
import { PageBody } from './PageBody';
import type { WebsiteViewProps } from './types';

/** A page of the website, as large as its parent. No page of another site can open in it. */
export function WebsiteView({ url, session, onMessage }: WebsiteViewProps) {
  const address = addLanguage(url, useCurrentLanguage());
  const [isReady, setIsReady] = useState(false);
  useEffect(() => {
    // Without the cookies of the session the page asks the user to sign in. New cookies also reach an open page.
    const showPage = () => setIsReady(true);
    cookies.set(url, session ?? []).then(showPage, showPage);
  }, [session?.[0]?.value]);
  const hasSession = !!session;
  useEffect(() => {
    // Delete the cookies afterwards: every page of the website would get them, and scripts there can read them.
    if (hasSession) return () => void cookies.clear().catch(() => {});
  }, [hasSession]);
  if (!isReady) return <LoadingBody />;
  return (
    <PageBody
      source={{ uri: address }}
      // For video calls: the video plays inside of the page and by itself, and the camera needs the user's permission.
      allowsInlineMediaPlayback
      mediaPlaybackRequiresUserAction={false}
      mediaCapturePermissionGrantType="grantIfSameHostElsePrompt"
      onMessage={({ nativeEvent }) => isFromWebsite(nativeEvent.url) && onMessage(nativeEvent.data)}
      // The page itself decides what it loads into frames.
      mayLoad={({ url: next, mainDocumentURL }) => {
        const page = mainDocumentURL ?? next;
        const isAllowed = isWebsitePage(page) || page === 'about:blank';
        if (!isAllowed) onMessage(page);
        return isAllowed;
      }}
    />
  );
}
