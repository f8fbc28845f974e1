import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import type { ScreenProps } from '@/base/navigation/routes';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { HelpImages } from '../components/HelpImages';
import { PageFrame } from '../components/PageFrame';
import type { WebPageHandle } from '../components/webPageProps';

/** What reports call a page whose opener hasn't said it. */
const screenNames = new Map<string | undefined, string>([
  ['Privacy Policy', GA_SCREEN_VIEW.PRIVACY_POLICY],
  ['Cancellation, Return & Refund Policy', GA_SCREEN_VIEW.RETURN_POLICY],
  ['About Us', GA_SCREEN_VIEW.ABOUT_US],
  ['Terms & Conditions', GA_SCREEN_VIEW.TERMS_COND],
  // Its title in the content service ends in a blank.
  ['Patient Consent Form ', GA_SCREEN_VIEW.CONSENT_FORM],
]);

/** A policy or another page that is to be read, if wanted with a quick way back to its beginning. */
export function PrivacyPolicy({ route: { params } }: ScreenProps<'PrivacyPolicy'>) {
  const { title, uri, screen_name, pellioCategory, dynamic_props, scrollToTop } = params ?? {};
  const t = useText();
  const navigation = useNavigation();
  const page = useRef<WebPageHandle>(null);
  const styles = Styles(useTokenizedTheme());

  useEffect(() => {
    if (dynamic_props) return;
    const name = screen_name ?? screenNames.get(title) ?? title;
    navigation.setParams({
      dynamic_props: { screen_name: name, page_type: 'content', pellio_category: pellioCategory },
    } as never);
  }, []);

  return (
    <PageFrame title={title} uri={uri} page={page}>
      {scrollToTop && (
        <Press
          onPress={() => page.current?.scrollToTop()}
          accessibilityLabel={t('HelpCenter.toTop')}
          pressedOpacity={0.8}
          style={styles.button}
        >
          <Graphic source={HelpImages.ARROW_UP_WHITE} style={styles.arrow} />
        </Press>
      )}
    </PageFrame>
  );
}

const Styles = ({ surface }: TokenizedTheme) =>
  StyleSheet.create({
    button: {
      position: 'absolute',
      // At this side in every language.
      right: 24,
      bottom: 24,
      width: 54,
      height: 54,
      alignItems: 'center',
      justifyContent: 'center',
      borderWidth: 2,
      borderRadius: 27,
      borderColor: surface.surface_card,
      backgroundColor: surface.surface_primary,
    },
    arrow: { width: 24, height: 24 },
  });
