import { useEffect, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { getErrorText } from '@/server/network/errorTexts';
import type { ApiError } from '@/server/network/send';
import { ERROR_ANALYTICS } from '@/base/constants/errors';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { connectivity } from '@/platform/connectivity';
import { DotsLoader } from '../loaders/DotsLoader';
import { PlaceholderView } from './PlaceholderView';

/** While a screen has nothing to show yet. */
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

/** Says why a screen couldn't be filled, and lets the person try again. Without a network it waits for one itself. */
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

interface Props<Data> {
  /** What `useQuery` gives. */
  query: { data?: Data; error?: ApiError; isLoading: boolean; refetch: () => void };
  /** Stands in place of the dots: the shapes of what is coming. */
  loading?: ReactNode;
  isEmpty?: (data: Data) => boolean;
  /**
   * Usually a `PlaceholderView` that says what will stand here one day, and how it gets there. What is never empty goes
   * without: then there has been no answer, and one can try again.
   */
  empty?: ReactNode;
  children: (data: Data) => ReactNode;
}

/** What a screen has read, or how it stands with that: loading, failed with a way to try again, or empty. */
export function QueryBody<Data>({ query, loading = <LoadingBody />, isEmpty, empty, children }: Props<Data>) {
  if (query.data !== undefined) {
    if (!isEmpty?.(query.data)) return children(query.data);
    if (empty !== undefined) return empty;
  }
  if (query.isLoading) return loading;
  return <ErrorBody error={query.error} onRetry={query.refetch} />;
}

const styles = StyleSheet.create({
  loading: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', minHeight: 120 },
});
