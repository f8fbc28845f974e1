import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { isRTL } from '@/base/texts/language';

/** Pictures are blurred at a higher scale. */
const MAX_SCALE = 4;
/** The scale after a double tap. */
const DOUBLE_TAP_SCALE = 2.5;
/** A finger that moves this far sideways opens the next picture. */
const SWIPE_DISTANCE = 60;

interface Props {
  /** False for content that doesn't need it, such as the preview of a video. */
  canZoom?: boolean;
  /** Called on a swipe while the picture isn't enlarged: 1 for the next picture, -1 for the previous one. */
  onSwipe?: (step: 1 | -1) => void;
  /** Called on a tap if the picture can't be enlarged. */
  onTap?: () => void;
  children: ReactNode;
}

/** Enlarges its content with a pinch or a double tap, and moves it with one finger. */
export function ZoomView({ canZoom = true, onSwipe, onTap, children }: Props) {
  const scale = useSharedValue(1);
  const start = useSharedValue({ scale: 1, x: 0, y: 0 });
  const x = useSharedValue(0);
  const y = useSharedValue(0);
  const size = useSharedValue({ width: 0, height: 0 });
  const nextDirection = isRTL() ? 1 : -1;

  const saveStart = () => {
    'worklet';
    start.set({ scale: scale.get(), x: x.get(), y: y.get() });
  };
  const reset = () => {
    'worklet';
    scale.set(withTiming(1));
    x.set(withTiming(0));
    y.set(withTiming(0));
  };
  const swipe = (distance: number) => onSwipe?.(Math.sign(distance) === nextDirection ? 1 : -1);

  const pinch = Gesture.Pinch()
    .enabled(canZoom)
    .onStart(saveStart)
    .onUpdate(({ scale: factor }) => scale.set(Math.min(Math.max(start.get().scale * factor, 1), MAX_SCALE)))
    .onEnd(() => void (scale.get() === 1 && reset()));
  const pan = Gesture.Pan()
    .onStart(saveStart)
    .onUpdate(({ translationX, translationY }) => {
      x.set(start.get().x + translationX);
      if (scale.get() > 1) y.set(start.get().y + translationY);
    })
    .onEnd(({ translationX }) => {
      if (scale.get() > 1) return;
      reset();
      if (Math.abs(translationX) > SWIPE_DISTANCE) scheduleOnRN(swipe, translationX);
    });
  const singleTap = Gesture.Tap()
    .enabled(!canZoom && !!onTap)
    // A longer movement is a swipe.
    .maxDistance(10)
    .onEnd(() => void (onTap && scheduleOnRN(onTap)));
  const doubleTap = Gesture.Tap()
    .enabled(canZoom)
    .numberOfTaps(2)
    .onEnd(({ x: tapX, y: tapY }) => {
      if (scale.get() > 1) return reset();
      const { width, height } = size.get();
      scale.set(withTiming(DOUBLE_TAP_SCALE));
      // Keeps the tapped point in its place. Otherwise it could leave the screen.
      x.set(withTiming((width / 2 - tapX) * (DOUBLE_TAP_SCALE - 1)));
      y.set(withTiming((height / 2 - tapY) * (DOUBLE_TAP_SCALE - 1)));
    });

  const style = useAnimatedStyle(() => ({
    transform: [{ translateX: x.get() }, { translateY: y.get() }, { scale: scale.get() }],
  }));
  return (
    <GestureDetector gesture={Gesture.Simultaneous(pinch, pan, doubleTap, singleTap)}>
      <Animated.View
        collapsable={false}
        onLayout={({ nativeEvent: { layout } }) => size.set(layout)}
        style={[styles.container, style]}
      >
        {children}
      </Animated.View>
    </GestureDetector>
  );
}

const styles = StyleSheet.create({ container: { flex: 1 } });
