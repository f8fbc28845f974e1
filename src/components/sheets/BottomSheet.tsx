import { useEffect, useRef, type ReactNode } from 'react';
import { StyleSheet, type ColorValue, type StyleProp, type ViewStyle } from 'react-native';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';

const rising = Easing.bezier(0.28, 0, 0.63, 1);
const sinking = Easing.cubic;

/** Eleven heights below the edge: nothing that stands out of the panel is seen either. */
const SUNK = -10;

/** The distance of a panel's bottom edge from that of the screen. The first time it is shown it is there at once. */
function useAnimatedBottom(shown: boolean | undefined, height = 90) {
  const wasShown = useRef(false);
  const place = useSharedValue(0);

  useEffect(() => {
    if (shown) {
      place.set(withTiming(1, { duration: wasShown.current ? 800 : 0, easing: rising }));
      wasShown.current = true;
    } else {
      place.set(withTiming(SUNK, { duration: 800, easing: sinking }));
    }
  }, [shown]);

  return useAnimatedStyle(() => ({ bottom: (place.get() - 1) * height }));
}

interface Props {
  children?: ReactNode;
  show?: boolean;
  height?: number;
  backgroundColor?: ColorValue;
  customStyle?: StyleProp<ViewStyle>;
}

/** A panel over the lower edge of the screen that holds it, which stays usable. */
export function BottomSheet({ children, show, height = 90, backgroundColor, customStyle }: Props) {
  const bottomStyle = useAnimatedBottom(show, height);
  return (
    <Animated.View
      aria-hidden={!show}
      // Higher only for larger letters.
      style={[styles.panel, { minHeight: height, backgroundColor }, customStyle, bottomStyle]}
    >
      {children}
    </Animated.View>
  );
}

const styles = StyleSheet.create({ panel: { position: 'absolute', width: '100%' } });
