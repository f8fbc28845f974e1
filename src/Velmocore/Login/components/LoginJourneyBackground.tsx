/*
 * Lays out the frame around a login step: a picture as large as the window, a bar with wordmark
 * and cross, and below it a scrolling area for the sheet. The ref made here goes both to the
 * scroll view and to useFieldInSight, whose result is spread onto that same view, so hook and view
 * have to stay paired.
 */
import { useRef, type ReactNode } from 'react';
import {
  KeyboardAvoidingView,
  ScrollView,
  StyleSheet,
  useWindowDimensions,
  View,
  type ScrollViewInstance,
} from 'react-native';
import { useSafeAreaInsets, type EdgeInsets } from 'react-native-safe-area-context';
import { renderAutomationIDs } from '@/common/components/automation/ids';
import { ZekoAutomationIds } from '@/common/components/automation/zekoIds';
import { Press } from '@/common/components/buttons/Press';
import { Graphic } from '@/common/components/images/Graphic';
import { StatusBarLocal } from '@/common/components/screen/statusBars';
import { CommonImages } from '@/common/pictures/commonImages';
import { LoginImages } from '@/common/pictures/loginImages';
import { isRTL } from '@/common/texts/language';
import { useText } from '@/common/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/common/theme/tokenized';
import { useFieldInSight } from '../logic/useFieldInSight';

interface Props {
  onCross: () => void;
  /** Kept free between the focused field and the keyboard. */
  extraScrollHeight?: number;
  /** The sheet of the screen, which stands at its foot. */
  children: ReactNode;
}

/** The picture behind the steps of the journey, the cross that ends it, and room for the sheet. */
export function LoginJourneyBackground({ onCross, extraScrollHeight = 24, children }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme(), useSafeAreaInsets());
  const { width, height } = useWindowDimensions();
  const scroll = useRef<ScrollViewInstance>(null);
  const fieldInSight = useFieldInSight(scroll, extraScrollHeight);
  // One test chooses both, so the picture and the wordmark can't end up in different languages.
  const [picture, wordmark] = isRTL()
    ? [LoginImages.arabicLoginScreenBackground, CommonImages.HEADER_LOGO_PELLIO_AR]
    : [LoginImages.loginScreenBackground, CommonImages.HEADER_LOGO_PELLIO];

  // The picture is placed absolutely and comes before the bar and the sheet, so these are drawn
  // over it. The bar stands outside the KeyboardAvoidingView, so the cross keeps its place while
  // the keyboard is open. Taps are "handled" so that a button in the sheet reacts to the first
  // press instead of the press only closing the keyboard.
  return (
    <View style={styles.whole}>
      <StatusBarLocal />
      <Graphic source={picture} style={[styles.picture, { width, height }]} />
      <View style={styles.top}>
        <Graphic source={wordmark} style={styles.wordmark} accessibilityLabel="Pellio" />
        <Press
          onPress={onCross}
          heldOpacity={0.6}
          accessibilityLabel={t('Sheet.close')}
          style={styles.cross}
          {...renderAutomationIDs(ZekoAutomationIds.LOGIN_JOURNEY.CLOSE)}
        >
          <Graphic source={CommonImages.CLOSE} style={styles.crossIcon} />
        </Press>
      </View>
      <KeyboardAvoidingView behavior="padding" style={styles.whole}>
        <ScrollView
          ref={scroll}
          {...fieldInSight}
          style={styles.scroll}
          contentContainerStyle={styles.content}
          keyboardShouldPersistTaps="handled"
          bounces={false}
          showsVerticalScrollIndicator={false}
        >
          <View style={styles.spacer} />
          {children}
        </ScrollView>
      </KeyboardAvoidingView>
    </View>
  );
}

/**
 * The content is at least as high as the scroll view, and the spacer takes what the sheet leaves:
 * in a height of 600, a sheet of 400 gets 200 above it and stands at the foot, while one of 700
 * leaves nothing and scrolls. The bar begins below the safe area: with an inset of 47 it is 47 + 8
 * + 44 + 8 = 107 high, 44 being the cross, its tallest child.
 */
const Styles = ({ surface }: TokenizedTheme, { top }: EdgeInsets) =>
  StyleSheet.create({
    whole: { flex: 1 },
    picture: { position: 'absolute', top: 0, start: 0 },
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
    scroll: { flex: 1, borderTopStartRadius: 24, borderTopEndRadius: 24 },
    content: { flexGrow: 1 },
    spacer: { flexGrow: 1 },
  });
