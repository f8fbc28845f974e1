import { useEffect, useRef } from 'react';
import { isOwnSite } from '@/App/links/address';
import type { LandingPageViewProps } from './types';

/** The frame can neither open windows nor lead the application's own page elsewhere. */
export function LandingPageView({ url, onLink }: LandingPageViewProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  useEffect(() => {
    const listen = ({ source, origin, data }: MessageEvent) => {
      if (source === frame.current?.contentWindow && isOwnSite(origin)) onLink(data);
    };
    window.addEventListener('message', listen);
    return () => window.removeEventListener('message', listen);
  });
  return (
    <iframe
      ref={frame}
      src={url}
      title="Pellio"
      sandbox="allow-scripts allow-same-origin allow-forms"
      style={{ border: 0, width: '100%', height: '100%' }}
    />
  );
}
