/*
 * Wraps a library icon in a view whose scale springs from 0.4 to 1 when the component mounts.
 */
import { useEffect, useState } from 'react';
import { Animated } from 'react-native';
import { lineIcon, type LibraryIcon, type Picture } from './picture';

/** Creates an icon that grows once with an animation when it appears. */
export const createPoppingIcon = (Icon: LibraryIcon, defaults: Parameters<typeof lineIcon>[1]): Picture => {
  // This is created outside the component, because a new component type in each render would make
  // React mount the icon again.
  const StaticIcon = lineIcon(Icon, defaults);
  return function PoppingIcon(props) {
    const [scale] = useState(() => new Animated.Value(0.4));
    useEffect(() => {
      const animation = Animated.spring(scale, { toValue: 1, friction: 4, useNativeDriver: true });
      animation.start();
      return () => animation.stop();
    }, [scale]);
    return (
      <Animated.View style={{ transform: [{ scale }] }}>
        <StaticIcon {...props} />
      </Animated.View>
    );
  };
};
