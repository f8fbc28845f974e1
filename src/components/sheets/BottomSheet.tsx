import { useEffect, useRef, type ReactNode } from 'react';
import { StyleSheet, type ColorValue, type StyleProp, type ViewStyle } from 'react-native';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';

const riseEasing = Easing.bezier(0.28, 0, 0.63, 1);
const sinkEasing = Easing.cubic;

/** The hidden position: eleven heights below the edge, so that content which overflows the panel is hidden too. */
const HIDDEN = -10;

/** Animates the distance between the bottom edges of panel and screen. The panel first appears without an animation. */
function useAnimatedBottom(isVisible: boolean | undefined, height = 90) {
  const wasShown = useRef(false);
  const position = useSharedValue(0);

  useEffect(() => {
    if (isVisible) {
      position.set(withTiming(1, { duration: wasShown.current ? 800 : 0, easing: riseEasing }));
      wasShown.current = true;
    } else {
      position.set(withTiming(HIDDEN, { duration: 800, easing: sinkEasing }));
    }
  }, [isVisible]);

  return useAnimatedStyle(() => ({ bottom: (position.get() - 1) * height }));
}

interface Props {
  children?: ReactNode;
  show?: boolean;
  height?: number;
  backgroundColor?: ColorValue;
  customStyle?: StyleProp<ViewStyle>;
}

/** A panel over the bottom of a screen, which stays usable. */
export function BottomSheet({ children, show, height = 90, backgroundColor, customStyle }: Props) {
  const bottomStyle = useAnimatedBottom(show, height);
  return (
    <Animated.View
      aria-hidden={!show}
      // The panel is higher only with a larger font.
      style={[styles.panel, { minHeight: height, backgroundColor }, customStyle, bottomStyle]}
    >
      {children}
    </Animated.View>
  );
}

const styles = StyleSheet.create({ panel: { position: 'absolute', width: '100%' } });
