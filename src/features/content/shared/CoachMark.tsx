import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { supportedCountryCodes } from '@/base/constants/app';
import { FLAGSMITH_FLAGS, useEndFlagObject } from '@/base/helpers/flags';
import { scale } from '@/base/helpers/screenSize';
import { CommonImages } from '@/base/pictures/commonImages';
import { processValues } from '@/base/store/singletons/processValues';
import { useText } from '@/base/texts/text';
import { hexToRgba } from '@/base/theme/hexToRgba';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Overlay, OverlayTitle } from '@/components/dialogs/Overlay';
import { Graphic } from '@/components/images/Graphic';
import { plainStorage } from '@/platform/storage';

/** Misspelt, but stored on phones under this name. */
const STORAGE_KEY = 'CoachMarrk';

interface Content {
  title?: string;
  image?: string;
}

/** Introduces the app once, if the flag service has an introduction in the user's language. */
export function CoachMark() {
  const keys = ['coachMark', processValues.languageCode];
  const introduction: Content | undefined = useEndFlagObject({ flag: FLAGSMITH_FLAGS.APP_COMMON, keys });
  return introduction ? <Introduction {...introduction} /> : null;
}

function Introduction({ title, image }: Content) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const [isVisible, setIsVisible] = useState(false);

  useEffect(() => {
    async function checkFirstLaunch() {
      if (await plainStorage.get(STORAGE_KEY)) return;
      setIsVisible(true);
      await plainStorage.set(STORAGE_KEY, 'true');
    }
    // If the device's storage fails, the introduction isn't shown, or is shown again.
    checkFirstLaunch().catch(() => {});
  }, []);

  const close = () => setIsVisible(false);
  return (
    <Overlay animationType="fade" visible={isVisible} onRequestClose={close}>
      <View accessibilityViewIsModal style={styles.layer}>
        <OverlayTitle style={styles.title}>{title}</OverlayTitle>
        <Graphic source={image} resizeMode="stretch" style={styles.picture} />
        <Press
          onPress={close}
          accessibilityLabel={t('Header.close')}
          pressedOpacity={0.6}
          style={styles.close}
        >
          <Graphic source={CommonImages.CLOSE} style={styles.cross} />
        </Press>
      </View>
    </Overlay>
  );
}

const Styles = ({ colors, typography }: TokenizedTheme) =>
  StyleSheet.create({
    layer: {
      flex: 1,
      alignItems: 'center',
      paddingTop: 50,
      backgroundColor: hexToRgba(colors.neutral_600, 0.9),
    },
    title: {
      ...typography.headline_bold,
      marginBottom: 16,
      paddingHorizontal: 16,
      color: colors.neutral_0,
      textAlign: 'center',
    },
    picture: {
      width: '100%',
      height: scale(processValues.countryCode === supportedCountryCodes.AE ? 320 : 148),
      marginBottom: 24,
    },
    close: {
      width: 36,
      height: 36,
      alignItems: 'center',
      justifyContent: 'center',
      borderWidth: 1,
      borderRadius: 18,
      borderColor: colors.neutral_0,
    },
    cross: { width: 16, height: 16, tintColor: colors.neutral_0 },
  });
