import { useEffect, useRef, useState } from 'react';
import { useFrameHistory } from '../backButton/useFrameHistory.web';
import { connectivity } from '../connectivity';
import type { PageViewProps } from './types';

/**
 * Shows the page in an `<iframe>`. The app can't see which URL a frame has opened, so the final pages send their own
 * URL as a message. The frame has no origin: it can't access any data of the app, even if both come from the same host.
 */
export function PageView({ address, onVisit, onLoad }: PageViewProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const countLoadedPage = useFrameHistory();
  useEffect(() => {
    const handleMessage = ({ source, data }: MessageEvent) => {
      if (frame.current && source === frame.current.contentWindow && typeof data?.visited === 'string')
        onVisit(data.visited);
    };
    window.addEventListener('message', handleMessage);
    return () => window.removeEventListener('message', handleMessage);
  });

  // Without a network, the frame shows the browser's own error page and stays there. A new key loads the payment page
  // again when the network is back.
  const [frameKey, setFrameKey] = useState(0);
  const hasNetworkError = useRef(false);
  useEffect(
    () =>
      connectivity.watch(() => {
        if (!hasNetworkError.current || !connectivity.isConnected()) return;
        hasNetworkError.current = false;
        setFrameKey(count => count + 1);
      }),
    [],
  );
  return (
    <iframe
      key={frameKey}
      ref={frame}
      src={address}
      title="Pellio"
      onLoad={() => {
        countLoadedPage();
        hasNetworkError.current = !connectivity.isConnected();
        onLoad();
      }}
      sandbox="allow-scripts allow-forms"
      style={{ border: 0, width: '100%', height: '100%' }}
    />
  );
}
