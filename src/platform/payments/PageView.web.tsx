import { useEffect, useRef, useState } from 'react';
import { useFrameHistory } from '../backButton/useFrameHistory.web';
import { connectivity } from '../connectivity';
import { getFrameSandbox } from './getFrameSandbox';
import type { PageViewProps } from './types';

/**
 * Shows the page in an `<iframe>`. The app can't see which URL a frame has opened, so the final pages send their own
 * URL as a message.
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
      // Keep this before `src`: a new page in the frame gets the sandbox that applies when `src` changes.
      sandbox={getFrameSandbox(address)}
      src={address}
      title="Pellio"
      onLoad={() => {
        countLoadedPage();
        hasNetworkError.current = !connectivity.isConnected();
        onLoad();
      }}
      style={{ border: 0, width: '100%', height: '100%' }}
    />
  );
}
