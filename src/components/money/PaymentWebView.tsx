import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CALLBACK_URL } from '@/base/constants/websites';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { useHostedPage } from '@/platform/payments/hostedPage';
import { PageView } from '@/platform/payments/PageView';
import { Overlay } from '../dialogs/Overlay';
import { WithIconsContainer } from '../headers/WithIconsContainer';
import { LoadingBody } from '../screen/QueryBody';
import { KeyboardLiftView } from '../sheets/KeyboardLiftView';
import { getPageEnding } from './pageEnding';

/** The page of the payment service, shown over the checkout. When the buyer leaves the checkout, the page closes too. */
export function PaymentWebView() {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { top, bottom } = useSafeAreaInsets();
  const hostedPage = useHostedPage();
  // Another checkout may be mounted below this one: only the focused checkout shows the page.
  const page = useIsFocused() ? hostedPage : undefined;
  const [loadedAddress, setLoadedAddress] = useState<string>();
  useEffect(() => () => page?.end('left'), [page]);
  if (!page) return null;

  const endings = page.endings ?? { [CALLBACK_URL.REDIRECT()]: 'done', [CALLBACK_URL.CANCEL()]: 'left' };
  function handleVisit(address: string) {
    const ending = getPageEnding(address, endings);
    if (ending) page!.end(ending);
  }
  return (
    <Overlay
      name={t('Payment.title')}
      transparent={false}
      animationType="slide"
      onRequestClose={() => page.end('left')}
    >
      <KeyboardLiftView>
        {() => (
          <View style={[styles.whole, { paddingTop: top, paddingBottom: bottom }]}>
            <WithIconsContainer
              title={t('Payment.title')}
              hideBackIcon
              rightIcon={CommonImages.CLOSE}
              rightIconLabel={t('Payment.close')}
              onPressRightIcon={() => page.end('left')}
            />
            <SensitiveView style={styles.whole}>
              <PageView
                address={page.address}
                onVisit={handleVisit}
                onLoad={() => setLoadedAddress(page.address)}
                // If the page after the payment can't be loaded, the payment has ended all the same.
                onError={address => page.end(getPageEnding(address, endings) ?? 'pageFailed')}
              />
              {loadedAddress !== page.address && (
                <View style={styles.loader}>
                  <LoadingBody />
                </View>
              )}
            </SensitiveView>
          </View>
        )}
      </KeyboardLiftView>
    </Overlay>
  );
}

const Styles = ({ surface }: TokenizedTheme) =>
  StyleSheet.create({
    whole: { flex: 1, backgroundColor: surface.surface_card },
    loader: { ...StyleSheet.absoluteFill, justifyContent: 'center', backgroundColor: surface.surface_card },
  });
