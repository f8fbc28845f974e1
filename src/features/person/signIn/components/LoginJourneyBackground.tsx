import { useState, type ReactNode } from 'react';
import { KeyboardAvoidingView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets, type EdgeInsets } from 'react-native-safe-area-context';
import { CommonImages } from '@/base/pictures/commonImages';
import { LoginImages } from '@/base/pictures/loginImages';
import { WELCOME_SIZE } from '@/base/pictures/loginScenes';
import { isRTL } from '@/base/texts/language';
import { useText } from '@/base/texts/text';
import { sky } from '@/base/theme/colors';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { ZekoAutomationIds } from '@/components/automation/zekoIds';
import { Press } from '@/components/buttons/Press';
import { FieldScroll } from '@/components/fields/FieldScroll';
import { Graphic } from '@/components/images/Graphic';
import { StatusBarLocal } from '@/components/screen/statusBars';

interface Props {
  onCross: () => void;
  /** The sheet at the bottom of the screen. */
  children: ReactNode;
}

/** The corner radius of the sheet. The picture extends behind the sheet by the same distance. */
const CORNER = 24;

/**
 * Returns the size of the picture: as wide as the window, or smaller if there is less room above the sheet. A picture
 * that would be too small is hidden.
 */
function getPictureStyle(windowWidth: number, availableHeight: number) {
  const [across, down] = WELCOME_SIZE;
  const height = Math.min((windowWidth * down) / across, availableHeight + CORNER);
  return height < 120 ? { display: 'none' as const } : { height, width: (height * across) / down };
}

/** The background of the sign-in, with a picture above the sheet and a button that closes the sign-in. */
export function LoginJourneyBackground({ onCross, children }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme(), useSafeAreaInsets());
  const { width } = useWindowDimensions();
  const [availableHeight, setAvailableHeight] = useState(0);
  const [picture, wordmark] = isRTL()
    ? [LoginImages.arabicLoginScreenBackground, CommonImages.HEADER_LOGO_PELLIO_AR]
    : [LoginImages.loginScreenBackground, CommonImages.HEADER_LOGO_PELLIO];

  return (
    <View style={styles.sky}>
      <StatusBarLocal />
      <View style={styles.top}>
        <Graphic source={wordmark} style={styles.wordmark} accessibilityLabel="Pellio" />
        <Press
          onPress={onCross}
          pressedOpacity={0.6}
          accessibilityLabel={t('Sheet.close')}
          style={styles.cross}
          {...renderAutomationIDs(ZekoAutomationIds.LOGIN_JOURNEY.CLOSE)}
        >
          <Graphic source={CommonImages.CLOSE} style={styles.crossIcon} />
        </Press>
      </View>
      <KeyboardAvoidingView behavior="padding" style={styles.whole}>
        <FieldScroll
          style={styles.scroll}
          contentContainerStyle={styles.content}
          keyboardShouldPersistTaps="handled"
          bounces={false}
          showsVerticalScrollIndicator={false}
        >
          <View
            style={styles.room}
            onLayout={({ nativeEvent }) => setAvailableHeight(nativeEvent.layout.height)}
          >
            <Graphic source={picture} style={[styles.picture, getPictureStyle(width, availableHeight)]} />
          </View>
          {children}
        </FieldScroll>
      </KeyboardAvoidingView>
    </View>
  );
}

const Styles = ({ surface }: TokenizedTheme, { top }: EdgeInsets) =>
  StyleSheet.create({
    whole: { flex: 1 },
    sky: { flex: 1, backgroundImage: `linear-gradient(${sky.morning.join()} 70%)` },
    top: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      paddingTop: top + 8,
      paddingBottom: 8,
      paddingHorizontal: 16,
    },
    wordmark: { width: 104, height: 40 },
    cross: {
      width: 44,
      height: 44,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: 22,
      backgroundColor: surface.surface_card,
    },
    crossIcon: { width: 20, height: 20 },
    scroll: { flex: 1, borderTopStartRadius: CORNER, borderTopEndRadius: CORNER },
    content: { flexGrow: 1 },
    room: { flexGrow: 1 },
    picture: { position: 'absolute', bottom: -CORNER, alignSelf: 'center' },
  });
