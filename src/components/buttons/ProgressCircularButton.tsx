import { useEffect, type ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import Animated, { useAnimatedProps, useSharedValue, withTiming } from 'react-native-reanimated';
import Svg, { Circle } from 'react-native-svg';
import { legacyTheme, type LegacyTheme } from '@/base/theme/legacy';
import { Press } from './Press';

const AnimatedCircle = Animated.createAnimatedComponent(Circle);

interface Props {
  /** The ring's outer diameter. */
  size: number;
  /** How much of the ring is filled, from 0 to 100. */
  percentage: number;
  fillColor: string;
  innerViewColor: string;
  innerComponent?: ReactNode;
  /** True turns the press off. */
  enable?: boolean;
  scrollTo?: () => void;
  accessibilityLabel?: string;
  style?: StyleProp<ViewStyle>;
}

const STROKE = 4;

/** A round button inside a ring that shows how far one has come. */
export function ProgressCircularButton({ size, percentage, enable = false, ...given }: Props) {
  const styles = ProgressCircularButtonStyle(legacyTheme);
  const radius = size / 2 - STROKE / 2;
  const length = 2 * Math.PI * radius;
  const shown = useSharedValue(0);
  useEffect(() => shown.set(withTiming(percentage, { duration: 200 })), [percentage]);
  const arc = useAnimatedProps(() => ({ strokeDashoffset: length - (length * shown.get()) / 100 }));

  const ring = { cx: size / 2, cy: size / 2, r: radius, strokeWidth: STROKE, fill: 'none' };
  const inner = size - 15;
  return (
    <View style={[styles.container, given.style]}>
      <Svg width={size} height={size} rotation={-90}>
        <Circle {...ring} stroke={styles.back.color} />
        <AnimatedCircle {...ring} stroke={given.fillColor} strokeDasharray={[length]} animatedProps={arc} />
      </Svg>
      <Press
        disabled={enable}
        onPress={given.scrollTo}
        heldOpacity={0.6}
        accessibilityLabel={given.accessibilityLabel}
        style={[
          styles.button,
          { width: inner, height: inner, borderRadius: inner / 2, backgroundColor: given.innerViewColor },
        ]}
      >
        {given.innerComponent}
      </Press>
    </View>
  );
}

const ProgressCircularButtonStyle = ({ colors }: LegacyTheme) =>
  StyleSheet.create({
    container: { alignItems: 'center', justifyContent: 'center' },
    back: { color: colors.dotedBorderColor },
    button: { position: 'absolute', alignItems: 'center', justifyContent: 'center' },
  });
