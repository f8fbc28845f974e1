import { useEffect, useRef } from 'react';
import type { PageViewProps } from './types';

/**
 * The same in a frame. Nobody can see where a frame has gone to, so the pages for afterwards tell their own address. It
 * has no origin: it reaches nothing that the application has stored, though both may come from the same host.
 */
export function PageView({ address, onVisit, onLoad }: PageViewProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  useEffect(() => {
    const listen = ({ source, data }: MessageEvent) => {
      if (frame.current && source === frame.current.contentWindow && typeof data?.visited === 'string')
        onVisit(data.visited);
    };
    window.addEventListener('message', listen);
    return () => window.removeEventListener('message', listen);
  });
  return (
    <iframe
      ref={frame}
      src={address}
      title="Pellio"
      onLoad={onLoad}
      sandbox="allow-scripts allow-forms"
      style={{ border: 0, width: '100%', height: '100%' }}
    />
  );
}
