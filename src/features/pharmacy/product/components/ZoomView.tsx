import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { isRTL } from '@/base/texts/language';

/** The highest zoom. Beyond it pictures are blurred. */
const MOST = 4;
/** A double tap goes halfway. */
const HALFWAY = 2.5;
/** A finger that has gone this far sideways means the next picture. */
const SWIPE = 60;

interface Props {
  /** False for what can't be seen better from nearby, as the still of a film. */
  canZoom?: boolean;
  /** A swipe over the whole picture: 1 for the next, -1 for the one before. */
  onSwipe?: (step: 1 | -1) => void;
  /** Called on a tap if the picture can't be enlarged. */
  onTap?: () => void;
  children: ReactNode;
}

/** Enlarges its content with a pinch or a double tap, and moves it with one finger. */
export function ZoomView({ canZoom = true, onSwipe, onTap, children }: Props) {
  const scale = useSharedValue(1);
  const from = useSharedValue({ scale: 1, x: 0, y: 0 });
  const x = useSharedValue(0);
  const y = useSharedValue(0);
  const next = isRTL() ? 1 : -1;

  const remember = () => {
    'worklet';
    from.set({ scale: scale.get(), x: x.get(), y: y.get() });
  };
  const rest = () => {
    'worklet';
    scale.set(withTiming(1));
    x.set(withTiming(0));
    y.set(withTiming(0));
  };
  const swipe = (distance: number) => onSwipe?.(Math.sign(distance) === next ? 1 : -1);

  const pinch = Gesture.Pinch()
    .enabled(canZoom)
    .onStart(remember)
    .onUpdate(({ scale: by }) => scale.set(Math.min(Math.max(from.get().scale * by, 1), MOST)))
    .onEnd(() => void (scale.get() === 1 && rest()));
  const pan = Gesture.Pan()
    .onStart(remember)
    .onUpdate(({ translationX, translationY }) => {
      x.set(from.get().x + translationX);
      if (scale.get() > 1) y.set(from.get().y + translationY);
    })
    .onEnd(({ translationX }) => {
      if (scale.get() > 1) return;
      rest();
      if (Math.abs(translationX) > SWIPE) scheduleOnRN(swipe, translationX);
    });
  const touch = Gesture.Tap()
    .enabled(!canZoom && !!onTap)
    // Any further it is a swipe.
    .maxDistance(10)
    .onEnd(() => void (onTap && scheduleOnRN(onTap)));
  const tap = Gesture.Tap()
    .enabled(canZoom)
    .numberOfTaps(2)
    .onEnd(() => {
      if (scale.get() > 1) rest();
      else scale.set(withTiming(HALFWAY));
    });

  const style = useAnimatedStyle(() => ({
    transform: [{ translateX: x.get() }, { translateY: y.get() }, { scale: scale.get() }],
  }));
  return (
    <GestureDetector gesture={Gesture.Simultaneous(pinch, pan, tap, touch)}>
      <Animated.View collapsable={false} style={[styles.whole, style]}>
        {children}
      </Animated.View>
    </GestureDetector>
  );
}

const styles = StyleSheet.create({ whole: { flex: 1 } });
