/*
 * Lays a logo, a tag line and a caption over a picture as large as the window. Opening renders it
 * while the app is loading and Splash renders it again afterwards, so the change from one to the
 * other keeps the same view. Its texts come from useText, for which createOpeningState calls
 * showTexts beforehand.
 */
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { StartImages } from '@/base/pictures/startImages';
import { isRTL } from '@/base/texts/language';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { StatusBarLocal } from '@/components/screen/statusBars';

/** The built-in picture of the splash screen. Users see it first, so this file imports little. */
export function BuiltInPicture() {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { width, height } = useWindowDimensions();
  const Wordmark = isRTL() ? StartImages.HEADER_LOGO_PELLIO_AR : StartImages.HEADER_LOGO_PELLIO;
  return (
    <View style={styles.screen}>
      <StatusBarLocal />
      <StartImages.PELLIO_SPLASH width={width} height={height} />
      <View style={styles.head}>
        <Wordmark width={208} height={83} />
        <Text style={styles.tagLine}>{t('Frame.tagLine')}</Text>
      </View>
      <Text style={styles.caption}>{t('Frame.caption')}</Text>
    </View>
  );
}

/**
 * The head and the caption are positioned absolutely, so they don't push the picture out of the
 * centre. In a window 800 high, the head begins at 136. The sides are start and end, which follow
 * the layout direction.
 */
const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    screen: {
      flex: 1,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: surface.surface_card,
    },
    head: { position: 'absolute', top: '17%', start: 24, end: 24, alignItems: 'center', gap: 20 },
    tagLine: {
      ...typography.title_medium,
      fontSize: 22,
      lineHeight: 28,
      color: text.text_heading,
      textAlign: 'center',
    },
    caption: {
      ...typography.content_regular,
      position: 'absolute',
      bottom: 40,
      start: 24,
      end: 24,
      color: text.text_body,
      textAlign: 'center',
    },
  });
