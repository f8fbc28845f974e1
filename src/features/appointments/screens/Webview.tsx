import { useRoute } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { goBackOrHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { LoadingBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { WebsiteView } from '@/components/websitePage/WebsiteView';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { keepAwake } from '@/platform/keepAwake';
import { isWebsitePage, getSiteName } from '@/server/links/address';
import { handleWebViewOnMessage } from '../logic/handleWebViewOnMessage';
import { useWebsiteSession } from '../logic/useWebsiteSession';

/** Shows a page of the website inside the app. The page can receive the user's session, and open screens. */
export function Webview({ route: { params } }: ScreenProps<'Webview'>) {
  const t = useText();
  const { key } = useRoute();
  const { uri, title, isSignedIn } = params;
  const [isBarShown, setIsBarShown] = useState(true);
  const { session, isReady } = useWebsiteSession(uri, !!isSignedIn);
  // Only the pages of video calls have the session. If the phone locked itself, the patient would miss the doctor's
  // call.
  useEffect(() => {
    if (!isSignedIn) return;
    keepAwake(true, key);
    return () => keepAwake(false, key);
  }, [isSignedIn, key]);
  return (
    <Screen
      scrolls={false}
      header={
        isBarShown && (
          <HeaderWithIcons
            headerTitle={title || getSiteName(uri)}
            leftImage={CommonImages.ARROW_LEFT}
            leftImageOnClick={goBackOrHome}
          />
        )
      }
    >
      {isWebsitePage(uri) ? (
        <SensitiveView style={styles.page}>
          {isReady ? (
            <WebsiteView
              url={uri}
              session={session}
              onMessage={text => handleWebViewOnMessage(text, { key, params }, setIsBarShown)}
            />
          ) : (
            <LoadingBody />
          )}
        </SensitiveView>
      ) : (
        <PlaceholderView image={CommonImages.SOMETHING_WENT_WRONG} title={t('Screen.couldNotLoad')} />
      )}
    </Screen>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
