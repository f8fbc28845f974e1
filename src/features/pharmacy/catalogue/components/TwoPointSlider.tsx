import { useRef, useState } from 'react';
import { StyleSheet, View, type GestureResponderEvent } from 'react-native';
import { isRTL } from '@/base/texts/language';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';

export type Range = readonly [low: number, high: number];

interface Props {
  bounds: Range;
  value: Range;
  /** Called while the user moves a thumb. */
  onMove: (value: Range) => void;
  /** Called when the user releases a thumb. */
  onRelease: () => void;
  /** The names of the thumbs for screen readers. */
  labels: readonly [string, string];
}

const THUMB = 28;
/** The size of a thumb's touch area, and the height of the slider. */
const TOUCH = 44;
const THUMB_MARGIN = (TOUCH - THUMB) / 2;
const directionOfKeys: Record<string, number> = { ArrowUp: 1, ArrowRight: 1, ArrowDown: -1, ArrowLeft: -1 };

/** A slider for a range with two thumbs, which can't pass each other. */
export function TwoPointSlider({ bounds: [min, max], value, onMove, onRelease, labels }: Props) {
  const styles = Styles(useTokenizedTheme());
  const [width, setWidth] = useState(0);
  const dragStart = useRef({ x: 0, value: 0 });
  const trackWidth = Math.max(width - THUMB, 1);
  const span = Math.max(max - min, 1);
  const step = Math.max(1, Math.round(span / 50));
  const getOffset = (index: 0 | 1) =>
    ((Math.min(Math.max(value[index], min), max) - min) / span) * trackWidth;

  function setThumb(index: 0 | 1, newValue: number) {
    const rounded = Math.round(newValue);
    onMove(
      index
        ? [value[0], Math.min(max, Math.max(rounded, value[0]))]
        : [Math.max(min, Math.min(rounded, value[1])), value[1]],
    );
  }
  const renderThumb = (index: 0 | 1) => (
    <View
      accessible
      accessibilityRole="adjustable"
      accessibilityLabel={labels[index]}
      aria-valuemin={min}
      aria-valuemax={max}
      aria-valuenow={value[index]}
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      onAccessibilityAction={({ nativeEvent }) =>
        setThumb(index, value[index] + (nativeEvent.actionName === 'increment' ? step : -step))
      }
      tabIndex={0}
      onKeyDown={event => {
        const { key } = event.nativeEvent;
        const direction = directionOfKeys[key];
        if (!direction) return;
        event.preventDefault();
        const isReversed = isRTL() && /Left|Right/.test(key);
        setThumb(index, value[index] + (isReversed ? -direction : direction) * step);
      }}
      onStartShouldSetResponder={() => true}
      onResponderTerminationRequest={() => false}
      onResponderGrant={({ nativeEvent }: GestureResponderEvent) => {
        dragStart.current = { x: nativeEvent.pageX, value: value[index] };
      }}
      onResponderMove={({ nativeEvent }: GestureResponderEvent) => {
        const distance = (nativeEvent.pageX - dragStart.current.x) * (isRTL() ? -1 : 1);
        setThumb(index, dragStart.current.value + (distance / trackWidth) * span);
      }}
      onResponderRelease={onRelease}
      // If both thumbs are at the upper end, the lower one has to be on top, since only this one can still move.
      style={[
        styles.grip,
        { start: getOffset(index) - THUMB_MARGIN, zIndex: !index && getOffset(0) > trackWidth / 2 ? 1 : 0 },
      ]}
    >
      <View style={styles.thumb} />
    </View>
  );
  return (
    <View style={styles.slider} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      <View style={styles.track} />
      <View
        style={[
          styles.chosen,
          { start: getOffset(0) + THUMB / 2, width: Math.max(getOffset(1) - getOffset(0), 0) },
        ]}
      />
      {renderThumb(0)}
      {renderThumb(1)}
    </View>
  );
}

const Styles = ({ colors, surface }: TokenizedTheme) => {
  const track = { position: 'absolute', top: 20, height: 4, borderRadius: 10 } as const;
  return StyleSheet.create({
    slider: { height: TOUCH },
    track: { ...track, start: 0, end: 0, backgroundColor: surface.surface_primary_light },
    chosen: { ...track, backgroundColor: surface.surface_primary },
    grip: { position: 'absolute', padding: THUMB_MARGIN },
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
