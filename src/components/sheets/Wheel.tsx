import { useRef, useState, type ComponentRef } from 'react';
import {
  ScrollView,
  StyleSheet,
  Text,
  View,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
} from 'react-native';
import { legacyTheme, type LegacyTheme } from '@/base/theme/legacy';

const ROW = 50;
/** The rows keep their height, so letters grow no further than they allow. */
const LARGEST = 1.5;

/** How far a key turns it; it stops at its ends. */
const keys: Record<string, number> = {
  ArrowUp: -1,
  ArrowDown: 1,
  PageUp: -5,
  PageDown: 5,
  Home: -Infinity,
  End: Infinity,
};

interface Props {
  entries: readonly string[];
  /** Where it stands at first. From then on it turns by itself and tells. */
  start: number;
  onTurn: (index: number) => void;
  label?: string;
  /** How wide it is beside others. */
  share?: number;
}

/** A wheel of texts. The one in the middle is the chosen one. */
export function Wheel({ entries, start, onTurn, label, share = 1 }: Props) {
  const styles = Styles(legacyTheme);
  const scroller = useRef<ComponentRef<typeof ScrollView>>(null);
  const [middle, setMiddle] = useState(start);
  const last = entries.length - 1;

  const turnTo = (index: number, animated = true) =>
    scroller.current?.scrollTo({ y: Math.min(Math.max(index, 0), last) * ROW, animated });
  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    // The wheel swings over its ends.
    const index = Math.min(Math.max(Math.round(nativeEvent.contentOffset.y / ROW), 0), last);
    if (index === middle) return;
    setMiddle(index);
    onTurn(index);
  };

  return (
    <View
      style={[styles.wheel, { flex: share }]}
      tabIndex={0}
      onKeyDown={event => {
        const step = keys[event.nativeEvent.key];
        if (!step) return;
        event.preventDefault();
        turnTo(middle + step);
      }}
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
        tabIndex={-1}
        onLayout={() => turnTo(middle, false)}
        onScroll={onScroll}
        scrollEventThrottle={16}
        snapToInterval={ROW}
        // The browser snaps by this.
        pagingEnabled
        decelerationRate="fast"
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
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
