import type { ComponentRef, Ref } from 'react';
import { WebView, type WebViewProps } from 'react-native-webview';
import { openAddress } from '../openAddress';
import { getAppUrl } from './getAppUrl';

type Request = Parameters<NonNullable<WebViewProps['onShouldStartLoadWithRequest']>>[0];

export type WebPageHandle = ComponentRef<typeof WebView>;

interface Props extends Omit<WebViewProps, 'onShouldStartLoadWithRequest' | 'originWhitelist'> {
  ref?: Ref<WebPageHandle>;
  /** Decides whether a page may be loaded, also in a frame of the page. Without this function, all pages may. */
  mayLoad?: (request: Request) => boolean;
}

const isPage = (address: string) => /^(https?|about|blob|data):/i.test(address);

/**
 * Shows a web page. Links that aren't web pages, such as phone numbers, chats or banking apps, are opened by the phone.
 * The app doesn't check first whether the phone can open a link, since phones only answer this for apps that the build
 * names.
 */
export const WebPage = ({ mayLoad, ...rest }: Props) => (
  <WebView
    setSupportMultipleWindows={false}
    allowFileAccess={false}
    {...rest}
    originWhitelist={['*']}
    onShouldStartLoadWithRequest={request => {
      if (isPage(request.url)) return mayLoad?.(request) ?? true;
      const address = getAppUrl(request.url);
      if (address) void openAddress(address);
      return false;
    }}
  />
);
