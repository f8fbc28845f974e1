import { useRef, useState } from 'react';
import { StyleSheet, View, type GestureResponderEvent } from 'react-native';
import { isRTL } from '@/base/texts/language';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';

export type Range = readonly [low: number, high: number];

interface Props {
  bounds: Range;
  value: Range;
  /** Called while a thumb is moved. */
  onMove: (value: Range) => void;
  /** Called when a thumb is released. */
  onRelease: () => void;
  /** The names of the thumbs for screen readers. */
  labels: readonly [string, string];
}

const THUMB = 28;
/** The size of a thumb's touch area, and the height of the slider. */
const TOUCH = 44;
const AROUND = (TOUCH - THUMB) / 2;
const keys: Record<string, number> = { ArrowUp: 1, ArrowRight: 1, ArrowDown: -1, ArrowLeft: -1 };

/** A range between two thumbs. Neither passes the other. */
export function TwoPointSlider({ bounds: [min, max], value, onMove, onRelease, labels }: Props) {
  const styles = Styles(useTokenizedTheme());
  const [width, setWidth] = useState(0);
  const grip = useRef({ x: 0, value: 0 });
  const room = Math.max(width - THUMB, 1);
  const span = Math.max(max - min, 1);
  const step = Math.max(1, Math.round(span / 50));
  const at = (place: 0 | 1) => ((Math.min(Math.max(value[place], min), max) - min) / span) * room;

  function set(place: 0 | 1, wanted: number) {
    const rounded = Math.round(wanted);
    onMove(
      place
        ? [value[0], Math.min(max, Math.max(rounded, value[0]))]
        : [Math.max(min, Math.min(rounded, value[1])), value[1]],
    );
  }
  const thumb = (place: 0 | 1) => (
    <View
      accessible
      accessibilityRole="adjustable"
      accessibilityLabel={labels[place]}
      aria-valuemin={min}
      aria-valuemax={max}
      aria-valuenow={value[place]}
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      onAccessibilityAction={({ nativeEvent }) =>
        set(place, value[place] + (nativeEvent.actionName === 'increment' ? step : -step))
      }
      tabIndex={0}
      onKeyDown={event => {
        const { key } = event.nativeEvent;
        const way = keys[key];
        if (!way) return;
        event.preventDefault();
        const isTurned = isRTL() && /Left|Right/.test(key);
        set(place, value[place] + (isTurned ? -way : way) * step);
      }}
      onStartShouldSetResponder={() => true}
      onResponderTerminationRequest={() => false}
      onResponderGrant={({ nativeEvent }: GestureResponderEvent) => {
        grip.current = { x: nativeEvent.pageX, value: value[place] };
      }}
      onResponderMove={({ nativeEvent }: GestureResponderEvent) => {
        const way = (nativeEvent.pageX - grip.current.x) * (isRTL() ? -1 : 1);
        set(place, grip.current.value + (way / room) * span);
      }}
      onResponderRelease={onRelease}
      // Where both lie at the upper end, only the lower one can still move.
      style={[styles.grip, { start: at(place) - AROUND, zIndex: !place && at(0) > room / 2 ? 1 : 0 }]}
    >
      <View style={styles.thumb} />
    </View>
  );
  return (
    <View style={styles.slider} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      <View style={styles.track} />
      <View style={[styles.chosen, { start: at(0) + THUMB / 2, width: Math.max(at(1) - at(0), 0) }]} />
      {thumb(0)}
      {thumb(1)}
    </View>
  );
}

const Styles = ({ colors, surface }: TokenizedTheme) => {
  const track = { position: 'absolute', top: 20, height: 4, borderRadius: 10 } as const;
  return StyleSheet.create({
    slider: { height: TOUCH },
    track: { ...track, start: 0, end: 0, backgroundColor: surface.surface_primary_light },
    chosen: { ...track, backgroundColor: surface.surface_primary },
    grip: { position: 'absolute', padding: AROUND },
    thumb: {
      width: THUMB,
      height: THUMB,
      borderWidth: 4,
      borderRadius: THUMB / 2,
      borderColor: colors.neutral_0,
      backgroundColor: surface.surface_primary,
      boxShadow: [{ offsetX: 0, offsetY: 1, blurRadius: 4, color: colors.neutral_400 }],
    },
  });
};
