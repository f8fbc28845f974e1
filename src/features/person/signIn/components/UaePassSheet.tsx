import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { LoginImages } from '@/base/pictures/loginImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { OverlayTitle } from '@/components/dialogs/Overlay';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { BottomModal } from '@/components/sheets/BottomModal';
import { PageBody } from '@/components/websitePage/PageBody';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { incomingLinks } from '@/platform/incomingLinks';
import { openAddress } from '@/platform/openAddress';
import { registerUaePassSheet } from '@/platform/uaePass';
import { getAppLink, type AppLink } from '@/platform/uaePass/appLink';

interface Page {
  address: string;
  /** The sign-in ends when the page leads to a URL that begins with this. */
  redirectUrl: string;
  /** Closes the sheet. Without a URL, the user has given up. */
  end: (url?: string) => void;
}

function PageSheet({ address, redirectUrl, end }: Page) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const [uri, setUri] = useState(address);
  /** The link with which the page has opened the UAE Pass app, until the user is back. */
  const [appLink, setAppLink] = useState<AppLink>();

  useEffect(() => {
    if (!appLink) return;
    // Anybody can open these links, so they complete nothing: UAE Pass's page knows whether the user has confirmed.
    return incomingLinks.watch(link => {
      if (link.startsWith(`${redirectUrl}/failure`)) end();
      if (!link.startsWith(`${redirectUrl}/success`)) return;
      setAppLink(undefined);
      setUri(appLink.successUrl);
    });
  }, [appLink]);

  function openLink(link: string) {
    if (link.startsWith(redirectUrl)) return end(link);
    const newAppLink = getAppLink(link, address, redirectUrl);
    if (newAppLink) setAppLink(newAppLink);
    void openAddress(newAppLink?.address ?? link);
  }

  return (
    <BottomModal visible height="85%" scrolls={false} isKeyboardAvoidingShown onClose={() => end()}>
      <OverlayTitle style={styles.title}>{t('LoginFlow.uaePass')}</OverlayTitle>
      <SensitiveView style={styles.whole}>
        <View style={styles.whole} aria-hidden={!!appLink}>
          <PageBody source={{ uri }} openLink={openLink} />
        </View>
        {appLink && (
          <View style={styles.cover}>
            <PlaceholderView
              image={LoginImages.fingerPrintIcon}
              title={t('LoginFlow.confirmInUaePass')}
              enableButton
              buttonTitle={t('LoginFlow.openUaePass')}
              onPressButton={() => void openAddress(appLink.address)}
            />
          </View>
        )}
      </SensitiveView>
    </BottomModal>
  );
}

/** UAE Pass's page, which opens the UAE Pass app. If the user leaves the sign-in, the page closes too. */
export function UaePassSheet() {
  const [openedPage, setOpenedPage] = useState<Page>();
  const page = useIsFocused() ? openedPage : undefined;
  useEffect(
    () =>
      registerUaePassSheet(
        (address, redirectUrl) =>
          new Promise(resolve => {
            const end = (url?: string) => {
              setOpenedPage(undefined);
              resolve(url);
            };
            setOpenedPage({ address, redirectUrl, end });
          }),
      ),
    [],
  );
  useEffect(() => () => page?.end(), [page]);
  return page && <PageSheet {...page} />;
}

const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    title: { ...typography.title_bold, marginBottom: 16, color: text.text_heading, textAlign: 'center' },
    whole: { flex: 1 },
    cover: { ...StyleSheet.absoluteFill, backgroundColor: surface.surface_card },
  });
