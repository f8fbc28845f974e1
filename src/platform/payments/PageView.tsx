import { WebPage } from '../webPage';
import type { PageViewProps } from './types';

/** Shows a page of the payment service, and the bank's pages to which it leads. */
export const PageView = ({ address, onVisit, onLoad, onError }: PageViewProps) => (
  <WebPage
    source={{ uri: address }}
    onLoadStart={({ nativeEvent }) => onVisit(nativeEvent.url)}
    onLoadEnd={onLoad}
    onError={({ nativeEvent }) => onError(nativeEvent.url)}
  />
);
