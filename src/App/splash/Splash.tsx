/*
 * Draws the splash in one of three forms, chosen by what `useSplash` returns: the bare logo, a
 * picture from the server, or the built-in picture with wordmark and texts. The hook holds the
 * state and the components only render it. Control flows back through a single callback, which the
 * server's picture calls when it is skipped or fails to load.
 */
import { Image } from 'expo-image';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Press } from '@/common/components/buttons/Press';
import { StatusBarLocal } from '@/common/components/screen/statusBars';
import { CommonImages } from '@/common/pictures/commonImages';
import { isRTL } from '@/common/texts/language';
import { useText } from '@/common/texts/text';
import { neutral } from '@/common/theme/ramps';
import { useTokenizedTheme, type TokenizedTheme } from '@/common/theme/tokenized';
import { useSplash } from './useSplash';

function OwnPicture() {
  const t = useText();
  const styles = SplashStyles(useTokenizedTheme());
  // The window's size is followed, so the picture is drawn anew at the right size after a rotation
  // or a resize.
  const { width, height } = useWindowDimensions();
  const Wordmark = isRTL() ? CommonImages.HEADER_LOGO_PELLIO_AR : CommonImages.HEADER_LOGO_PELLIO;
  return (
    <>
      <CommonImages.PELLIO_SPLASH width={width} height={height} />
      <View style={styles.head}>
        <Wordmark width={208} height={83} />
        <Text style={styles.tagLine}>{t('Frame.tagLine')}</Text>
      </View>
      <Text style={styles.caption}>{t('Frame.caption')}</Text>
    </>
  );
}

/**
 * `onDone` serves both the skip button and a failed picture. Nothing here remembers that it has
 * been called, so it can come more than once, for instance on a double tap.
 */
interface ServerPictureProps {
  url: string;
  onDone: () => void;
}

/** It can be skipped, and it ends by itself when it can't be shown. */
function ServerPicture({ url, onDone }: ServerPictureProps) {
  const t = useText();
  const styles = SplashStyles(useTokenizedTheme());
  // Keeps the button clear of a notch or status bar: with an inset of 47 it sits at 71.
  const { top } = useSafeAreaInsets();
  return (
    <>
      <Image source={url} contentFit="cover" onError={onDone} style={StyleSheet.absoluteFill} />
      <Press onPress={onDone} heldOpacity={0.6} style={[styles.skip, { top: top + 24 }]}>
        <Text style={styles.skipText}>{t('NPS.skip')}</Text>
      </Press>
    </>
  );
}

/** The first screen: a picture while the application gets ready for the next one. */
export function Splash() {
  const styles = SplashStyles(useTokenizedTheme());
  // While `display` is unset the logo is shown, just as for a hidden splash. A display of { ms:
  // 2500 } has no `url` and gives the built-in picture.
  const { display, onTimeoutComplete } = useSplash();
  return (
    <View style={styles.screen}>
      <StatusBarLocal />
      {!display || display.isHidden ? (
        // As it stood there while the application was loading.
        <CommonImages.VELMO_ONE_GRADIENT size={96} />
      ) : display.url ? (
        <ServerPicture url={display.url} onDone={onTimeoutComplete} />
      ) : (
        <OwnPicture />
      )}
    </View>
  );
}

/**
 * Called by each component while it renders, so the colours follow the theme. That also lets this
 * constant stand below its users: by the time they render, it has been set. `start` and `end` swap
 * sides in a right-to-left layout. The head's 17% is measured on the whole `screen` view, since
 * fragments add no view of their own: 136 on a height of 800.
 */
const SplashStyles = ({ surface, text, typography }: TokenizedTheme) =>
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
    // It has to be seen on any picture.
    skip: {
      position: 'absolute',
      end: 24,
      paddingHorizontal: 14,
      paddingVertical: 8,
      borderRadius: 18,
      backgroundColor: neutral._backdrop,
    },
    skipText: { ...typography.subhead_bold, color: text.button_action, textDecorationLine: 'underline' },
  });
