import { useEffect, useRef, useState } from 'react';
import { QueryBody } from '@/components/screen/QueryBody';
import { ERROR_ANALYTICS } from '@/base/constants/errors';
import { useFrameHistory } from '@/platform/backButton/useFrameHistory.web';
import { websites } from '@/server/links/address';
import { useQuery } from '@/server/network/useQuery';
import { useCurrentLanguage } from '@/base/texts/text';
import { apart } from './apart';
import { inLanguage } from './inLanguage';
import { LedElsewhere } from './LedElsewhere';
import type { WebsiteViewProps } from './types';

const inHTML = (address: string) => address.replaceAll('&', '&amp;').replaceAll('"', '&quot;');

/**
 * Holds the page in a frame of its own, which lets nothing but the website in. Nobody else can hold it: a page that
 * has gone elsewhere can't be told from the one that was there before.
 */
const holder = (page: string, sites: string[], rights: string) => `
  <meta http-equiv="Content-Security-Policy" content="frame-src ${inHTML(sites.join(' '))}">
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
    addEventListener('securitypolicyviolation', ({ blockedURI }) => tell({ ledTo: blockedURI }));
  </script>
  <iframe src="${inHTML(page)}" allow="${rights}" onload="tell({ isLoaded: true })"></iframe>`;

/** What a page wants to open beside itself opens outside the application. */
const RIGHTS = 'allow-scripts allow-forms allow-popups allow-popups-to-escape-sandbox';

/** A browser gives camera and microphone only to a page that has an origin. */
function callFrame(url: string) {
  const page = apart(url);
  if (!page) return undefined;
  const sites = websites().flatMap(site => apart(site)?.href ?? []);
  const rights = 'camera; microphone';
  return {
    srcDoc: holder(page.href, sites, rights),
    allow: rights,
    sandbox: `${RIGHTS} allow-same-origin`,
  };
}

const sealedFrame = (url: string) => ({
  srcDoc: holder(new URL(url).href, websites(), ''),
  allow: '',
  sandbox: RIGHTS,
});

/**
 * Without a network the frame would show the browser's own error page, which can't be detected. So the address is tried
 * first.
 */
const knock = (url: string) =>
  fetch(url, { method: 'HEAD', mode: 'no-cors', credentials: 'omit' }).then(
    () => true,
    () => Promise.reject({ errorCode: ERROR_ANALYTICS.NETWORK_ERR, data: {} }),
  );

/**
 * A page of the website in the room that is given to it. It can run and send forms, and tell us things, and reaches
 * nothing that the application has stored: it has no origin, or, where a doctor calls, another one. It has no cookies
 * either, so it is told what its scripts would read in them, and nothing else.
 */
export function WebsiteView({ url, session, usesCamera, onMessage }: WebsiteViewProps) {
  const address = inLanguage(url, useCurrentLanguage());
  const frame = useRef<HTMLIFrameElement>(null);
  const hasLoaded = useFrameHistory();
  const [ledTo, setLedTo] = useState<string>();
  const reached = useQuery(address, knock);
  const readable = session?.filter(({ httpOnly }) => !httpOnly);
  const tellSession = () => readable && frame.current?.contentWindow?.postMessage({ session: readable }, '*');
  useEffect(() => {
    const listen = ({ source, data }: MessageEvent) => {
      if (!frame.current || source !== frame.current.contentWindow) return;
      if (data.ledTo) setLedTo(data.ledTo);
      else if (data.isLoaded) {
        hasLoaded();
        tellSession();
      } else onMessage(data.text);
    };
    window.addEventListener('message', listen);
    return () => window.removeEventListener('message', listen);
  });
  // A call can last longer than a token.
  useEffect(() => void tellSession(), [session?.[0]?.value]);
  if (ledTo) return <LedElsewhere origin={ledTo} onReturn={() => setLedTo(undefined)} />;
  return (
    <QueryBody query={reached}>
      {() => (
        <iframe
          ref={frame}
          {...(((session || usesCamera) && callFrame(address)) || sealedFrame(address))}
          title="Pellio"
          style={{ border: 0, width: '100%', height: '100%' }}
        />
      )}
    </QueryBody>
  );
}
