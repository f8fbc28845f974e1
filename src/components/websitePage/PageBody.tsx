import { useState, type ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { ERROR_ANALYTICS } from '@/base/constants/errors';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { WebPage } from '@/platform/webPage';
import type { ApiError } from '@/server/network/send';
import { ErrorBody, LoadingBody } from '../screen/QueryBody';

const networkError = { errorCode: ERROR_ANALYTICS.NETWORK_ERR } as ApiError;

/** A web page on a phone, with its loading state, and an error state with a retry button. */
export function PageBody(props: Omit<ComponentProps<typeof WebPage>, 'renderLoading' | 'renderError'>) {
  const [retryCount, setRetryCount] = useState(0);
  const { surface } = useTokenizedTheme();
  // These states cover the page, whose size never changes.
  const coverStyle = [StyleSheet.absoluteFill, { backgroundColor: surface.surface_card }];
  return (
    <WebPage
      key={retryCount}
      startInLoadingState
      {...props}
      // The web view calls these as plain functions: components with hooks must be rendered inside of them.
      renderLoading={() => (
        <View style={coverStyle}>
          <LoadingBody />
        </View>
      )}
      renderError={() => (
        <View style={coverStyle}>
          <ErrorBody error={networkError} onRetry={() => setRetryCount(retryCount + 1)} />
        </View>
      )}
    />
  );
}
