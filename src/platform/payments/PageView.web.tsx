import { useEffect, useRef, useState } from 'react';
import { useFrameHistory } from '../backButton/useFrameHistory.web';
import { connectivity } from '../connectivity';
import type { PageViewProps } from './types';

/**
 * The same in a frame. Nobody can see where a frame has gone to, so the pages for afterwards tell their own address. It
 * has no origin: it reaches nothing that the application has stored, though both may come from the same host.
 */
export function PageView({ address, onVisit, onLoad }: PageViewProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const hasLoaded = useFrameHistory();
  useEffect(() => {
    const listen = ({ source, data }: MessageEvent) => {
      if (frame.current && source === frame.current.contentWindow && typeof data?.visited === 'string')
        onVisit(data.visited);
    };
    window.addEventListener('message', listen);
    return () => window.removeEventListener('message', listen);
  });

  // Without a network the frame shows the browser's own error page, and stays there. The next round loads the order's
  // page again.
  const [round, setRound] = useState(0);
  const isLost = useRef(false);
  useEffect(
    () =>
      connectivity.watch(() => {
        if (!isLost.current || !connectivity.isConnected()) return;
        isLost.current = false;
        setRound(count => count + 1);
      }),
    [],
  );
  return (
    <iframe
      key={round}
      ref={frame}
      src={address}
      title="Pellio"
      onLoad={() => {
        hasLoaded();
        isLost.current = !connectivity.isConnected();
        onLoad();
      }}
      sandbox="allow-scripts allow-forms"
      style={{ border: 0, width: '100%', height: '100%' }}
    />
  );
}
