import { WebPage } from '../webPage';
import type { PageViewProps } from './types';

/** A page of the payment service, and of the bank that it leads to, in the room that is given to it. */
export const PageView = ({ address, onVisit, onLoad, onError }: PageViewProps) => (
  <WebPage
    source={{ uri: address }}
    onLoadStart={({ nativeEvent }) => onVisit(nativeEvent.url)}
    onLoadEnd={onLoad}
    onError={({ nativeEvent }) => onError(nativeEvent.url)}
  />
);
