import { StyleSheet, useWindowDimensions, View } from 'react-native';
import Svg, { Circle } from 'react-native-svg';
import { neutral } from '@/base/theme/colors';
import { TransitionView, usePrefersReducedMotion } from '@/platform/movement';
import { Appear } from '@/platform/movement/appear';
import { useHasRendered } from '../logic/useHasRendered';

const DRIFT_MS = 120_000;
/** How far the stars move, as a part of the sky's width. */
const DRIFT = 0.15;

/** Spread evenly without random numbers, so that the stars are always the same. */
const stars = Array.from({ length: 110 }, (_, index) => ({
  x: (index * 0.618034) % 1,
  y: (index * 0.754878) % 1,
  size: 0.5 + ((index * 7) % 5) / 4,
}));

/** A sky whose stars move as slowly as real ones, and fade towards the horizon. */
export function StarsBackground() {
  const { width, height } = useWindowDimensions();
  const prefersReducedMotion = usePrefersReducedMotion();
  const isDrifting = useHasRendered();
  const sky = { width: width * (1 + DRIFT), height: height * 0.8 };
  const offset = isDrifting && !prefersReducedMotion ? -width * DRIFT : 0;
  return (
    <View aria-hidden style={styles.sky}>
      <Appear ms={600}>
        <TransitionView
          properties={['transform']}
          ms={prefersReducedMotion ? 0 : DRIFT_MS}
          style={{ transform: [{ translateX: offset }, { translateY: offset / 2 }] }}
        >
          <Svg {...sky}>
            {stars.map(({ x, y, size }) => (
              <Circle
                key={x}
                cx={x * sky.width}
                cy={y * sky.height}
                r={size}
                fill={neutral.white}
                opacity={(1 - y) * 0.8}
              />
            ))}
          </Svg>
        </TransitionView>
      </Appear>
    </View>
  );
}

const styles = StyleSheet.create({
  sky: { position: 'absolute', inset: 0, overflow: 'hidden', pointerEvents: 'none' },
});
