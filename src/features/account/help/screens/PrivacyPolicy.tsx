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
import type { WebPageHandle } from '../components/webPageProps';
import { WebPageScreen } from '../components/WebPageScreen';

/** The names of pages in analytics, if the previous screen hasn't passed one. */
const screenNames = new Map<string | undefined, string>([
  ['Privacy Policy', GA_SCREEN_VIEW.PRIVACY_POLICY],
  ['Cancellation, Return & Refund Policy', GA_SCREEN_VIEW.RETURN_POLICY],
  ['About Us', GA_SCREEN_VIEW.ABOUT_US],
  ['Terms & Conditions', GA_SCREEN_VIEW.TERMS_COND],
  // This title ends with a space in the content service.
  ['Patient Consent Form ', GA_SCREEN_VIEW.CONSENT_FORM],
]);

/** A policy or another text from the website, with an optional button that scrolls to the top. */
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
    <WebPageScreen title={title} uri={uri} page={page}>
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
    </WebPageScreen>
  );
}

const Styles = ({ surface }: TokenizedTheme) =>
  StyleSheet.create({
    button: {
      position: 'absolute',
      // The button is on the right in every language.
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
