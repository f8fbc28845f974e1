import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Press } from '@/components/buttons/Press';
import { StatusBarLocal } from '@/components/screen/statusBars';
import { StartImages } from '@/base/pictures/startImages';
import { useText } from '@/base/texts/text';
import { neutral } from '@/base/theme/colors';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Image } from '@/platform/images';
import { OwnPicture } from './OwnPicture';
import { useSplash } from './useSplash';

interface ServerPictureProps {
  url: string;
  onDone: () => void;
}

/** It can be skipped, and it ends by itself when it can't be shown. */
function ServerPicture({ url, onDone }: ServerPictureProps) {
  const t = useText();
  const styles = SplashStyles(useTokenizedTheme());
  const { top } = useSafeAreaInsets();
  return (
    <>
      <Image
        source={url}
        accessibilityLabel=""
        contentFit="cover"
        onError={onDone}
        style={StyleSheet.absoluteFill}
      />
      <Press onPress={onDone} pressedOpacity={0.6} style={[styles.skip, { top: top + 24 }]}>
        <Text style={styles.skipText}>{t('NPS.skip')}</Text>
      </Press>
    </>
  );
}

/** The first screen: what stood there before the application, while it gets ready for the next one. */
export function Splash() {
  const styles = SplashStyles(useTokenizedTheme());
  const { display, Question, onTimeoutComplete } = useSplash();
  if (Question) return <Question />;
  if (display && !display.isHidden && !display.url) return <OwnPicture />;
  return (
    <View style={styles.screen}>
      <StatusBarLocal />
      {display?.url ? (
        <ServerPicture url={display.url} onDone={onTimeoutComplete} />
      ) : (
        // As it stood there while the application was loading.
        <StartImages.VELMO_ONE_GRADIENT size={96} />
      )}
    </View>
  );
}

const SplashStyles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    screen: {
      flex: 1,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: surface.surface_card,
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
