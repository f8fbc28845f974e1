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

const ROW_HEIGHT = 50;
/** The height of the rows is fixed, so the font can't be enlarged further. */
const MAX_FONT_SCALE = 1.5;

/** By how many entries a key turns the wheel, which stops at its ends. */
const keySteps: Record<string, number> = {
  ArrowUp: -1,
  ArrowDown: 1,
  PageUp: -5,
  PageDown: 5,
  Home: -Infinity,
  End: Infinity,
};

interface Props {
  entries: readonly string[];
  /** The entry that is selected at first, or -1 for none. Later changes of this prop have no effect. */
  initialIndex: number;
  onChange: (index: number) => void;
  label?: string;
  /** The relative width beside other wheels. */
  relativeWidth?: number;
  /** The automation ids of the selected entry and of all others. */
  ids?: Record<'middle' | 'other', string>;
}

/** A wheel of texts. The entry in the middle is selected. */
export function Wheel({ entries, initialIndex, onChange, label, relativeWidth = 1, ids }: Props) {
  const styles = Styles(legacyTheme);
  const scrollView = useRef<ComponentRef<typeof ScrollView>>(null);
  const [selectedIndex, setSelectedIndex] = useState(initialIndex);
  const lastIndex = entries.length - 1;

  const clampIndex = (index: number) => Math.min(Math.max(index, 0), lastIndex);
  const scrollToIndex = (index: number, animated = true) =>
    scrollView.current?.scrollTo({ y: clampIndex(index) * ROW_HEIGHT, animated });
  const select = (index: number) => {
    if (index === selectedIndex) return;
    setSelectedIndex(index);
    onChange(index);
  };
  const selectAndScrollTo = (index: number) => {
    // The first entry may already be in the middle: then no scroll event selects it.
    if (selectedIndex < 0) select(clampIndex(index));
    scrollToIndex(index);
  };
  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
    // The wheel can bounce beyond its ends.
    select(clampIndex(Math.round(nativeEvent.contentOffset.y / ROW_HEIGHT)));

  return (
    <View
      style={[styles.wheel, { flex: relativeWidth }]}
      tabIndex={0}
      onKeyDown={event => {
        const step = keySteps[event.nativeEvent.key];
        if (!step) return;
        event.preventDefault();
        selectAndScrollTo(selectedIndex + step);
      }}
      accessible
      accessibilityRole="adjustable"
      accessibilityLabel={label}
      aria-valuemin={0}
      aria-valuemax={lastIndex}
      aria-valuenow={Math.max(selectedIndex, 0)}
      aria-valuetext={entries[selectedIndex] ?? ''}
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      onAccessibilityAction={({ nativeEvent }) =>
        selectAndScrollTo(selectedIndex + (nativeEvent.actionName === 'increment' ? 1 : -1))
      }
    >
      <ScrollView
        ref={scrollView}
        tabIndex={-1}
        // TalkBack would stop at each entry, and turn the wheel. It turns the view around the entries instead.
        importantForAccessibility="no-hide-descendants"
        onLayout={() => scrollToIndex(selectedIndex, false)}
        onScroll={onScroll}
        scrollEventThrottle={16}
        snapToInterval={ROW_HEIGHT}
        // Browsers need this for the snapping.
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
              maxFontSizeMultiplier={MAX_FONT_SCALE}
              onPress={() => selectAndScrollTo(index)}
              style={[styles.entry, index === selectedIndex && styles.middle]}
              {...renderAutomationIDs(ids?.[index === selectedIndex ? 'middle' : 'other'])}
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
    wheel: { height: 3 * ROW_HEIGHT },
    row: { height: ROW_HEIGHT, justifyContent: 'center', paddingHorizontal: 4 },
    entry: {
      ...DAVuved.semiBold,
      ...fontSize.fontSize20,
      lineHeight: Math.floor(ROW_HEIGHT / MAX_FONT_SCALE),
      color: colors.inputText.placeHolder,
      textAlign: 'center',
    },
    middle: { ...fontSize.fontSize22, color: colors.tangaroa },
  });
