/*
 * Builds a picker out of a snapping scroll view three rows high. The scroll offset is the source
 * of truth: taps, accessibility actions and the first layout only scroll, and the scroll events
 * then set the middle entry and tell the caller.
 */
import { useRef, useState, type ComponentRef } from 'react';
import {
  ScrollView,
  StyleSheet,
  Text,
  View,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
} from 'react-native';
import type { LegacyTheme } from '@/common/theme/legacy';
import { pickStyles, type AnyTheme } from '@/common/theme/pickStyles';

/**
 * A blank row before and after the entries lets the first and the last reach the middle, so entry
 * n is centred at an offset of n * ROW. Entry 3 begins at 200 in the content, and an offset of 150
 * puts it at 50, the second of the three visible rows.
 */
const ROW = 50;
/** The rows keep their height, so letters grow no further than they allow. */
const LARGEST = 1.5;

interface Props {
  entries: readonly string[];
  /** Where it stands at first. From then on it turns by itself and tells. */
  start: number;
  onTurn: (index: number) => void;
  label?: string;
  /** How wide it is beside others. */
  share?: number;
  theme?: AnyTheme;
}

/** A wheel of texts. The one in the middle is the chosen one. */
export function Wheel({ entries, start, onTurn, label, share = 1, theme }: Props) {
  const styles = pickStyles(theme, { legacy: Styles });
  const scroller = useRef<ComponentRef<typeof ScrollView>>(null);
  const [middle, setMiddle] = useState(start);
  const last = entries.length - 1;

  // Leaves `middle` alone, as the scrolling it causes updates that through `onScroll`.
  const turnTo = (index: number, animated = true) => scroller.current?.scrollTo({ y: index * ROW, animated });
  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    // The wheel swings over its ends.
    const index = Math.min(Math.max(Math.round(nativeEvent.contentOffset.y / ROW), 0), last);
    // Many events arrive during one turn, and only a change of row goes further: offset 74 rounds
    // to entry 1, 76 to entry 2. The caller therefore hears of entries passed on the way, not just
    // of the one where the wheel rests.
    if (index === middle) return;
    setMiddle(index);
    onTurn(index);
  };

  return (
    <View
      style={[styles.wheel, { flex: share }]}
      accessible
      accessibilityRole="adjustable"
      accessibilityLabel={label}
      aria-valuemin={0}
      aria-valuemax={last}
      aria-valuenow={middle}
      aria-valuetext={entries[middle]}
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      onAccessibilityAction={({ nativeEvent }) =>
        turnTo(middle + (nativeEvent.actionName === 'increment' ? 1 : -1))
      }
    >
      <ScrollView
        ref={scroller}
        onLayout={() => turnTo(middle, false)}
        onScroll={onScroll}
        scrollEventThrottle={16}
        snapToInterval={ROW}
        // The browser snaps by this.
        pagingEnabled
        decelerationRate="fast"
        showsVerticalScrollIndicator={false}
        nestedScrollEnabled
      >
        <View style={styles.row} />
        {entries.map((entry, index) => (
          <View key={index} style={styles.row}>
            <Text
              numberOfLines={1}
              adjustsFontSizeToFit
              maxFontSizeMultiplier={LARGEST}
              onPress={() => turnTo(index)}
              style={[styles.entry, index === middle && styles.middle]}
            >
              {entry}
            </Text>
          </View>
        ))}
        <View style={styles.row} />
      </ScrollView>
    </View>
  );
}

/**
 * The line height is 33, which at the largest letter scale of 1.5 becomes 49.5 and still fits the
 * row of 50.
 */
const Styles = ({ colors, fonts: { DAVuved }, fontSize }: LegacyTheme) =>
  StyleSheet.create({
    wheel: { height: 3 * ROW },
    row: { height: ROW, justifyContent: 'center', paddingHorizontal: 4 },
    entry: {
      ...DAVuved.semiBold,
      ...fontSize.fontSize20,
      lineHeight: Math.floor(ROW / LARGEST),
      color: colors.inputText.placeHolder,
      textAlign: 'center',
    },
    middle: { ...fontSize.fontSize22, color: colors.tangaroa },
  });
