import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CommonImages } from '@/base/pictures/commonImages';
import { CALLBACK_URL } from '@/base/constants/websites';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Overlay } from '../dialogs/Overlay';
import { WithIconsContainer } from '../headers/WithIconsContainer';
import { LoadingBody } from '../screen/QueryBody';
import { KeyboardLiftView } from '../sheets/KeyboardLiftView';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { useHostedPage } from '@/platform/payments/hostedPage';
import { PageView } from '@/platform/payments/PageView';
import { endingAt } from './pageEnding';

/** The page of the payment service, over the screen that pays. Whoever leaves that screen leaves the page too. */
export function PaymentWebView() {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { top, bottom } = useSafeAreaInsets();
  const shown = useHostedPage();
  // Another checkout may lie below.
  const page = useIsFocused() ? shown : undefined;
  const [loaded, setLoaded] = useState<string>();
  useEffect(() => () => page?.end('left'), [page]);
  if (!page) return null;

  const endings = page.endings ?? { [CALLBACK_URL.REDIRECT()]: 'done', [CALLBACK_URL.CANCEL()]: 'left' };
  function visit(address: string) {
    const ending = endingAt(address, endings);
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
                onVisit={visit}
                onLoad={() => setLoaded(page.address)}
                // The page for afterwards may be missing: then the payment is over all the same.
                onError={address => page.end(endingAt(address, endings) ?? 'broken')}
              />
              {loaded !== page.address && (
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
