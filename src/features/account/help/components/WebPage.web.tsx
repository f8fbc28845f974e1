import { useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { LoadingBody } from '@/components/screen/QueryBody';
import { useFrameHistory } from '@/platform/backButton/useFrameHistory.web';
import type { WebPageProps } from './webPageProps';

/**
 * Shows a page of a website inside a screen. The sandbox gives the page no origin, so it can't read the app's stored
 * data, even if both come from the same host.
 */
export function WebPage({ uri, title, ref }: WebPageProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const hasLoaded = useFrameHistory();
  const [isLoading, setIsLoading] = useState(true);
  useImperativeHandle(ref, () => ({
    // Scripts can't access a page of another origin, so the frame opens the URL again with "#". This adds nothing to
    // the history.
    scrollToTop: () => frame.current?.contentWindow?.location.replace(`${uri.split('#')[0]}#top`),
  }));
  return (
    <>
      <iframe
        ref={frame}
        src={uri}
        title={title}
        sandbox="allow-scripts allow-forms allow-popups"
        onLoad={() => {
          hasLoaded();
          setIsLoading(false);
        }}
        style={{ border: 0, width: '100%', height: '100%' }}
      />
      {isLoading && (
        <View style={StyleSheet.absoluteFill}>
          <LoadingBody />
        </View>
      )}
    </>
  );
}
