import { useEffect, useState, type PropsWithChildren } from 'react';
import { Animated, type StyleProp, type ViewStyle } from 'react-native';

interface Props {
  /** How long it takes. */
  ms: number;
  /** From how far above its place it comes. */
  drop?: number;
  /** False lets it go again. */
  isHere?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** Lets something come into sight. For what the start draws: it loads no library for movements. */
export function Appear({ ms, drop = 0, isHere = true, style, children }: PropsWithChildren<Props>) {
  const [here] = useState(() => new Animated.Value(0));
  useEffect(() => {
    Animated.timing(here, { toValue: isHere ? 1 : 0, duration: ms, useNativeDriver: true }).start();
  }, [isHere]);
  const translateY = here.interpolate({ inputRange: [0, 1], outputRange: [-drop, 0] });
  return (
    <Animated.View style={[style, { opacity: here, transform: [{ translateY }] }]}>{children}</Animated.View>
  );
}
