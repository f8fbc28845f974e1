import { useRoute } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { goBackOrHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { useUnsavedChanges } from '@/base/navigation/unsavedChanges';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { LeaveConfirmation } from '@/components/dialogs/LeaveConfirmation';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { LoadingBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { WebsiteView } from '@/components/websitePage/WebsiteView';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { keepAwake } from '@/platform/keepAwake';
import { isWebsitePage, getSiteName } from '@/server/links/address';
import { CallPermissions } from '../components/CallPermissions';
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
  // The page hides the bar while the doctor is there.
  const isInCall = !!isSignedIn && !isBarShown;
  // If the phone closes the app in the waiting room, the next start leads back to it. `LeaveConfirmation` does the same
  // for a call.
  useUnsavedChanges(!!isSignedIn && !isInCall);
  const isHandlingMessage = useRef(false);
  function handleMessage(text: string) {
    isHandlingMessage.current = true;
    handleWebViewOnMessage(text, { key, params }, setIsBarShown);
    isHandlingMessage.current = false;
  }
  const page = isReady ? (
    <WebsiteView url={uri} session={session} onMessage={handleMessage} />
  ) : (
    <LoadingBody />
  );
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
          {isSignedIn ? <CallPermissions>{page}</CallPermissions> : page}
        </SensitiveView>
      ) : (
        <PlaceholderView image={CommonImages.SOMETHING_WENT_WRONG} title={t('Screen.couldNotLoad')} />
      )}
      {/* The page can also close by itself, for example after the call. */}
      <LeaveConfirmation
        isUnsaved={isInCall}
        isClosing={() => isHandlingMessage.current}
        description={t('WaitingRoom.leavingCall')}
      />
    </Screen>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
