/*
 * Wraps a line icon in a view that springs from 0.4 to its full scale after mounting.
 */
import { useEffect, useState } from 'react';
import { Animated } from 'react-native';
import { lineIcon, type Glyph, type Picture } from './picture';

/** An icon that swells up once when it is shown. */
export const popping = (Icon: Glyph, own: Parameters<typeof lineIcon>[1]): Picture => {
  // Created outside the component, so that its type stays the same between renders.
  const Still = lineIcon(Icon, own);
  return function Popping(given) {
    // Created once per mounted icon, so rendering again does not restart the animation.
    const [scale] = useState(() => new Animated.Value(0.4));
    useEffect(() => {
      const swelling = Animated.spring(scale, { toValue: 1, friction: 4, useNativeDriver: true });
      swelling.start();
      return () => swelling.stop();
    }, [scale]);
    return (
      <Animated.View style={{ transform: [{ scale }] }}>
        <Still {...given} />
      </Animated.View>
    );
  };
};
