/*
 * Shows a month title with two arrow buttons beside it. The parent steers everything through the
 * handlers: a missing one disables its arrow, and if both are missing no arrows appear. `DayStrip`
 * passes a handler only where its list has an earlier or later month.
 */
import ChevronLeft from 'lucide-react-native/icons/chevron-left';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { StyleSheet, View } from 'react-native';
import { lineIcon } from '@/base/pictures/picture';
import { isRTL } from '@/base/texts/language';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '../buttons/Press';
import { Graphic } from '../images/Graphic';
import { LiveText } from '../visibility/LiveText';

/**
 * Made once outside of the component, so every render uses the same sources.
 */
const [leftArrow, rightArrow] = [lineIcon(ChevronLeft), lineIcon(ChevronRight)];

interface Props {
  title: string;
  /** Left out if there is no earlier month. */
  onPrevious?: () => void;
  /**
   * Left out if there is no later month.
   */
  onNext?: () => void;
}

/** The month above a `DayStrip`, with arrows to the previous and the next month. */
export function MonthBar({ title, onPrevious, onNext }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // In a right-to-left layout the row is mirrored and the previous button stands on the right, so
  // the icons are swapped to keep both pointing outwards.
  const [previousIcon, nextIcon] = isRTL() ? [rightArrow, leftArrow] : [leftArrow, rightArrow];
  // Without a handler the arrow stays in its place, greyed out, so the other one doesn't move
  // under the finger at the first or last month.
  const arrow = (label: string, source: typeof leftArrow, onPress?: () => void) => (
    <Press onPress={onPress} disabled={!onPress} accessibilityLabel={label} style={styles.button}>
      <Graphic source={source} style={[styles.arrow, !onPress && styles.off]} />
    </Press>
  );
  return (
    <View style={styles.bar}>
      <LiveText style={styles.title} accessibilityRole="header">
        {title}
      </LiveText>
      {/* With a single month, disabled arrows would only suggest that there are no more days. */}
      {(onPrevious || onNext) && (
        <>
          {arrow(t('DayStrip.previousMonth'), previousIcon, onPrevious)}
          {arrow(t('DayStrip.nextMonth'), nextIcon, onNext)}
        </>
      )}
    </View>
  );
}

/**
 * The title takes the free width and pushes the arrows to the end. `off` is applied after `arrow`,
 * so its tint wins.
 */
const Styles = ({ colors, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    bar: { flexDirection: 'row', alignItems: 'center', gap: 12 },
    title: { ...typography.subhead_bold, flex: 1, color: text.text_heading },
    button: {
      width: 32,
      height: 32,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: 16,
      backgroundColor: colors.neutral_100,
    },
    arrow: { width: 20, height: 20, tintColor: text.text_heading },
    off: { tintColor: colors.neutral_300 },
  });
