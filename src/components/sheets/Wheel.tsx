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
import { renderAutomationIDs } from '../automation/ids';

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
  /** Where it stands at first. From then on it turns by itself and tells. At -1 nothing is chosen yet. */
  start: number;
  onTurn: (index: number) => void;
  label?: string;
  /** How wide it is beside others. */
  share?: number;
  /** How test tools know the entry in the middle, and all others. */
  ids?: Record<'middle' | 'other', string>;
}

/** A wheel of texts. The one in the middle is the chosen one. */
export function Wheel({ entries, start, onTurn, label, share = 1, ids }: Props) {
  const styles = Styles(legacyTheme);
  const scroller = useRef<ComponentRef<typeof ScrollView>>(null);
  const [middle, setMiddle] = useState(start);
  const last = entries.length - 1;

  const nearest = (index: number) => Math.min(Math.max(index, 0), last);
  const turnTo = (index: number, animated = true) =>
    scroller.current?.scrollTo({ y: nearest(index) * ROW, animated });
  const choose = (index: number) => {
    if (index === middle) return;
    setMiddle(index);
    onTurn(index);
  };
  const goTo = (index: number) => {
    // The first entry may be in its place already, so that nothing turns.
    if (middle < 0) choose(nearest(index));
    turnTo(index);
  };
  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
    // The wheel swings over its ends.
    choose(nearest(Math.round(nativeEvent.contentOffset.y / ROW)));

  return (
    <View
      style={[styles.wheel, { flex: share }]}
      tabIndex={0}
      onKeyDown={event => {
        const step = keys[event.nativeEvent.key];
        if (!step) return;
        event.preventDefault();
        goTo(middle + step);
      }}
      accessible
      accessibilityRole="adjustable"
      accessibilityLabel={label}
      aria-valuemin={0}
      aria-valuemax={last}
      aria-valuenow={Math.max(middle, 0)}
      aria-valuetext={entries[middle] ?? ''}
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      onAccessibilityAction={({ nativeEvent }) =>
        goTo(middle + (nativeEvent.actionName === 'increment' ? 1 : -1))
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
              onPress={() => goTo(index)}
              style={[styles.entry, index === middle && styles.middle]}
              {...renderAutomationIDs(ids?.[index === middle ? 'middle' : 'other'])}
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
