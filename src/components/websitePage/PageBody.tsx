import { useState, type ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { ERROR_ANALYTICS } from '@/base/constants/errors';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { WebPage } from '@/platform/webPage';
import type { ApiError } from '@/server/network/send';
import { ErrorBody, LoadingBody } from '../screen/QueryBody';

const noAnswer = { errorCode: ERROR_ANALYTICS.NETWORK_ERR } as ApiError;

/** A web page on a phone, with a sign while it is being loaded, and a way to try again when that fails. */
export function PageBody(given: Omit<ComponentProps<typeof WebPage>, 'renderLoading' | 'renderError'>) {
  const [tries, setTries] = useState(0);
  const { surface } = useTokenizedTheme();
  // They lie over the page, which has its size all the while.
  const over = [StyleSheet.absoluteFill, { backgroundColor: surface.surface_card }];
  return (
    <WebPage
      key={tries}
      startInLoadingState
      {...given}
      // Plain functions to the view: what has hooks is drawn by them, never handed over in their place.
      renderLoading={() => (
        <View style={over}>
          <LoadingBody />
        </View>
      )}
      renderError={() => (
        <View style={over}>
          <ErrorBody error={noAnswer} onRetry={() => setTries(tries + 1)} />
        </View>
      )}
    />
  );
}
