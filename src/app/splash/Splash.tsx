import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { StartImages } from '@/base/pictures/startImages';
import { useText } from '@/base/texts/text';
import { neutral } from '@/base/theme/colors';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { StatusBarLocal } from '@/components/screen/statusBars';
import { Image } from '@/platform/images';
import { BuiltInPicture } from './BuiltInPicture';
import { useSplash } from './useSplash';

interface ServerPictureProps {
  url: string;
  onDone: () => void;
}

/** The user can skip the picture. If it can't be shown, the splash screen ends. */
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

/** The first screen. It shows the same as before the app was loaded, until the next screen is ready. */
export function Splash() {
  const styles = SplashStyles(useTokenizedTheme());
  const { display, Question, onTimeoutComplete } = useSplash();
  if (Question) return <Question />;
  if (display && !display.isHidden && !display.url) return <BuiltInPicture />;
  return (
    <View style={styles.screen}>
      <StatusBarLocal />
      {display?.url ? (
        <ServerPicture url={display.url} onDone={onTimeoutComplete} />
      ) : (
        // The same logo was visible while the app was loading.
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
    // The button has to be visible on every picture.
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
