import type { ComponentRef, Ref } from 'react';
import { WebView, type WebViewProps } from 'react-native-webview';
import { openAddress } from '../openAddress';
import { addressOfApplication } from './applications';

type Request = Parameters<NonNullable<WebViewProps['onShouldStartLoadWithRequest']>>[0];

export type WebPageHandle = ComponentRef<typeof WebView>;

interface Props extends Omit<WebViewProps, 'onShouldStartLoadWithRequest' | 'originWhitelist'> {
  ref?: Ref<WebPageHandle>;
  /** Whether a page may be loaded, here or in a frame of the page. Without it all may. */
  mayLoad?: (request: Request) => boolean;
}

const isPage = (address: string) => /^(https?|about|blob|data):/i.test(address);

/**
 * A web page in the room that is given to it. Links that are no page, such as a telephone number, a chat or a bank's
 * application, are the phone's to open. We don't ask first whether it can: it only tells of those that a build names.
 */
export const WebPage = ({ mayLoad, ...given }: Props) => (
  <WebView
    setSupportMultipleWindows={false}
    allowFileAccess={false}
    {...given}
    originWhitelist={['*']}
    onShouldStartLoadWithRequest={request => {
      if (isPage(request.url)) return mayLoad?.(request) ?? true;
      const address = addressOfApplication(request.url);
      if (address) void openAddress(address);
      return false;
    }}
  />
);
