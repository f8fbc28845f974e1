import { useEffect, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ERROR_ANALYTICS } from '@/base/constants/errors';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { connectivity } from '@/platform/connectivity';
import { getErrorText } from '@/server/network/errorTexts';
import type { ApiError } from '@/server/network/send';
import { DotsLoader } from '../loaders/DotsLoader';
import { PlaceholderView } from './PlaceholderView';

/** The loading state of a screen. */
export function LoadingBody() {
  const t = useText();
  return (
    <View
      accessible
      accessibilityRole="progressbar"
      accessibilityLabel={t('Screen.loading')}
      style={styles.loading}
    >
      <DotsLoader />
    </View>
  );
}

/** Explains why a screen couldn't be loaded, with a retry button. It retries by itself when the network is back. */
export function ErrorBody({ error, onRetry }: { error?: ApiError; onRetry: () => void }) {
  const t = useText();
  const isOffline = error?.errorCode === ERROR_ANALYTICS.NETWORK_ERR && connectivity.isConnected() === false;
  useEffect(() => {
    if (isOffline) return connectivity.watch(() => void (connectivity.isConnected() && onRetry()));
  }, [isOffline]);
  return (
    <PlaceholderView
      image={isOffline ? CommonImages.CONNECTION_TOWER : CommonImages.SOMETHING_WENT_WRONG}
      title={t(isOffline ? 'Screen.offline' : 'Screen.couldNotLoad')}
      description={isOffline ? t('Screen.offlineHint') : getErrorText(error)}
      enableButton
      buttonTitle={t('Screen.retry')}
      onPressButton={onRetry}
    />
  );
}

/** The result of `useQuery`. */
export interface QueryResult<Data = unknown> {
  data?: Data;
  error?: ApiError;
  isFetching: boolean;
  refetch: () => void;
}

interface Props<Data> {
  query: QueryResult<Data>;
  /** Replaces the dots, for example with a skeleton of the content. */
  loading?: ReactNode;
  isEmpty?: (data: Data) => boolean;
  /**
   * Usually a `PlaceholderView` that tells the user what will appear here, and how. Leave this out if the data is never
   * empty: empty data then counts as a missing answer, and the user can retry.
   */
  empty?: ReactNode;
  children: (data: Data) => ReactNode;
}

/** Shows the data of a query, or its loading, error or empty state. */
export function QueryBody<Data>({ query, loading = <LoadingBody />, isEmpty, empty, children }: Props<Data>) {
  if (query.data !== undefined) {
    if (!isEmpty?.(query.data)) return children(query.data);
    if (empty !== undefined) return empty;
  }
  if (query.isFetching) return loading;
  return <ErrorBody error={query.error} onRetry={query.refetch} />;
}

const styles = StyleSheet.create({
  loading: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', minHeight: 120 },
});
