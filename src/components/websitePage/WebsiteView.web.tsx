import { useEffect, useRef, useState } from 'react';
import { ERROR_ANALYTICS } from '@/base/constants/errors';
import { useCurrentLanguage } from '@/base/texts/text';
import { QueryBody } from '@/components/screen/QueryBody';
import { useFrameHistory } from '@/platform/backButton/useFrameHistory.web';
import { websites } from '@/server/links/address';
import { useQuery } from '@/server/network/useQuery';
import { addLanguage } from './addLanguage';
import { ExternalSiteNotice } from './ExternalSiteNotice';
import type { WebsiteViewProps } from './types';
import { withOtherOrigin } from './withOtherOrigin';

const escapeHtml = (address: string) => address.replaceAll('&', '&amp;').replaceAll('"', '&quot;');

/**
 * An HTML document that contains the page in a frame and allows only the website there. The app itself can't check this,
 * because it can't see whether the page in a frame has changed to another site.
 */
const createFrameDocument = (page: string, sites: string[], permissions: string) => `
  <meta http-equiv="Content-Security-Policy" content="frame-src ${escapeHtml(sites.join(' '))}">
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
  <iframe src="${escapeHtml(page)}" allow="${permissions}" onload="tell({ isLoaded: true })"></iframe>`;

/** Windows that a page opens are outside of the app. */
const SANDBOX = 'allow-scripts allow-forms allow-popups allow-popups-to-escape-sandbox';

/** The frame for a video call: a browser allows camera and microphone only for a page that has an origin. */
function getCallFrame(url: string) {
  const page = withOtherOrigin(url);
  if (!page) return undefined;
  const sites = websites().flatMap(site => withOtherOrigin(site)?.href ?? []);
  const permissions = 'camera; microphone';
  return {
    srcDoc: createFrameDocument(page.href, sites, permissions),
    allow: permissions,
    sandbox: `${SANDBOX} allow-same-origin`,
  };
}

const getIsolatedFrame = (url: string) => ({
  srcDoc: createFrameDocument(new URL(url).href, websites(), ''),
  allow: '',
  sandbox: SANDBOX,
});

/**
 * Checks whether the address can be reached: without a network the frame would show the browser's own error page, which
 * the app can't detect.
 */
const checkConnection = (url: string) =>
  fetch(url, { method: 'HEAD', mode: 'no-cors', credentials: 'omit' }).then(
    () => true,
    () => Promise.reject({ errorCode: ERROR_ANALYTICS.NETWORK_ERR, data: {} }),
  );

/**
 * A page of the website, as large as its parent. It can run scripts, send forms and send us messages, but has no access to
 * the data that the app stores: it has no origin, or another one during a video call. It has no cookies either, so it
 * gets the values that its scripts would read from them, and nothing else.
 */
export function WebsiteView({ url, session, usesCamera, onMessage }: WebsiteViewProps) {
  const address = addLanguage(url, useCurrentLanguage());
  const frame = useRef<HTMLIFrameElement>(null);
  const reportLoaded = useFrameHistory();
  const [externalOrigin, setExternalOrigin] = useState<string>();
  const query = useQuery(address, checkConnection);
  const readableCookies = session?.filter(({ httpOnly }) => !httpOnly);
  const sendSession = () =>
    readableCookies && frame.current?.contentWindow?.postMessage({ session: readableCookies }, '*');
  useEffect(() => {
    const handleMessage = ({ source, data }: MessageEvent) => {
      if (!frame.current || source !== frame.current.contentWindow) return;
      if (data.ledTo) setExternalOrigin(data.ledTo);
      else if (data.isLoaded) {
        reportLoaded();
        sendSession();
      } else onMessage(data.text);
    };
    window.addEventListener('message', handleMessage);
    return () => window.removeEventListener('message', handleMessage);
  });
  // A call can last longer than a token is valid.
  useEffect(() => void sendSession(), [session?.[0]?.value]);
  if (externalOrigin)
    return <ExternalSiteNotice origin={externalOrigin} onReturn={() => setExternalOrigin(undefined)} />;
  return (
    <QueryBody query={query}>
      {() => (
        <iframe
          ref={frame}
          {...(((session || usesCamera) && getCallFrame(address)) || getIsolatedFrame(address))}
          title="Pellio"
          style={{ border: 0, width: '100%', height: '100%' }}
        />
      )}
    </QueryBody>
  );
}
