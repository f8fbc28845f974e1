import { useEffect, useRef, useState } from 'react';
import { ErrorBody } from '@/components/screen/ReadBody';
import { websites } from '@/server/links/address';
import type { WebsiteViewProps } from './types';

/**
 * Holds the page in a frame of its own, which lets nothing but the website in. Nobody else can hold it: a page that
 * has gone elsewhere can't be told from the one that was there before.
 */
const holder = (url: string) => `
  <meta http-equiv="Content-Security-Policy" content="frame-src ${websites().join(' ')}">
  <style>
    body { margin: 0 }
    iframe { position: fixed; border: 0; width: 100%; height: 100% }
  </style>
  <script>
    const tell = message => parent.postMessage(message, '*');
    addEventListener('message', ({ source, data }) => {
      if (source === frames[0]) tell({ text: data });
      else if (source === parent) frames[0].postMessage(data, '*');
    });
    addEventListener('securitypolicyviolation', () => tell({ isAway: true }));
  </script>
  <iframe src="${new URL(url).href.replaceAll('&', '&amp;')}" onload="tell({ isLoaded: true })"></iframe>`;

/**
 * A page of the website in the room that is given to it. It can run and send forms, and tell us things. Without an origin
 * it reaches nothing that the application has stored, though both may come from the same host. It has no cookies either,
 * so it is told what would stand in them.
 */
export function WebsiteView({ url, session, onMessage }: WebsiteViewProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const [isAway, setIsAway] = useState(false);
  useEffect(() => {
    const listen = ({ source, data }: MessageEvent) => {
      const page = frame.current?.contentWindow;
      if (!page || source !== page) return;
      if (data.isAway) setIsAway(true);
      else if (!data.isLoaded) onMessage(data.text);
      else if (session) page.postMessage({ session }, '*');
    };
    window.addEventListener('message', listen);
    return () => window.removeEventListener('message', listen);
  });
  if (isAway) return <ErrorBody onRetry={() => setIsAway(false)} />;
  return (
    <iframe
      ref={frame}
      srcDoc={holder(url)}
      title="Pellio"
      sandbox="allow-scripts allow-forms"
      style={{ border: 0, width: '100%', height: '100%' }}
    />
  );
}
