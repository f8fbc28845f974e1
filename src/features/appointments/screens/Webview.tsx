import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { isValidUrl } from '@/base/helpers/links';
import { goBackOrHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { LoadingBody } from '@/components/screen/ReadBody';
import { Screen } from '@/components/screen/Screen';
import { WebsiteView } from '@/components/websitePage/WebsiteView';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { PageView } from '@/platform/payments/PageView';
import { isWebsitePage, ownerOf } from '@/server/links/address';
import { handleWebViewOnMessage } from '../logic/handleWebViewOnMessage';
import { useWebsiteSession } from '../logic/useWebsiteSession';

const nothing = () => {};

/** A web page inside the application. Only pages of our website can have a session and ask for screens. */
export function Webview({ route: { params } }: ScreenProps<'Webview'>) {
  const t = useText();
  const { uri, title, isSignedIn } = params;
  const [isBarShown, setIsBarShown] = useState(true);
  const [hasFailed, setHasFailed] = useState(!isValidUrl(uri));
  const { session, isReady } = useWebsiteSession(uri, !!isSignedIn);
  return (
    <Screen
      scrolls={false}
      header={
        isBarShown && (
          <HeaderWithIcons
            headerTitle={title || ownerOf(uri)}
            leftImage={CommonImages.ARROW_LEFT}
            leftImageOnClick={goBackOrHome}
          />
        )
      }
    >
      {hasFailed ? (
        <PlaceholderView image={CommonImages.SOMETHING_WENT_WRONG} title={t('Screen.couldNotLoad')} />
      ) : (
        <SensitiveView style={styles.page}>
          {!isReady ? (
            <LoadingBody />
          ) : isWebsitePage(uri) ? (
            <WebsiteView
              url={uri}
              session={session}
              onMessage={text => handleWebViewOnMessage(text, params, setIsBarShown)}
            />
          ) : (
            <PageView
              address={uri}
              onVisit={nothing}
              onLoad={nothing}
              onError={address => address === uri && setHasFailed(true)}
            />
          )}
        </SensitiveView>
      )}
    </Screen>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
