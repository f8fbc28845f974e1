import { useEffect, type ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import Animated, { useAnimatedProps, useSharedValue, withTiming } from 'react-native-reanimated';
import Svg, { Circle } from 'react-native-svg';
import { legacyTheme, type LegacyTheme } from '@/base/theme/legacy';
import { Press } from './Press';

const AnimatedCircle = Animated.createAnimatedComponent(Circle);

interface Props {
  /** The outer diameter of the ring. */
  size: number;
  /** How much of the ring is filled, from 0 to 100. */
  percentage: number;
  fillColor: string;
  innerViewColor: string;
  innerComponent?: ReactNode;
  /** Despite its name, `true` disables the button. */
  enable?: boolean;
  scrollTo?: () => void;
  accessibilityLabel?: string;
  style?: StyleProp<ViewStyle>;
}

const STROKE = 4;

/** A round button inside a ring that shows the progress. */
export function ProgressCircularButton({ size, percentage, enable = false, ...rest }: Props) {
  const styles = ProgressCircularButtonStyle(legacyTheme);
  const radius = size / 2 - STROKE / 2;
  const circumference = 2 * Math.PI * radius;
  const animatedPercentage = useSharedValue(0);
  useEffect(() => animatedPercentage.set(withTiming(percentage, { duration: 200 })), [percentage]);
  const arc = useAnimatedProps(() => ({
    strokeDashoffset: circumference - (circumference * animatedPercentage.get()) / 100,
  }));

  const ring = { cx: size / 2, cy: size / 2, r: radius, strokeWidth: STROKE, fill: 'none' };
  const inner = size - 15;
  return (
    <View style={[styles.container, rest.style]}>
      <Svg width={size} height={size} rotation={-90}>
        <Circle {...ring} stroke={styles.back.color} />
        <AnimatedCircle
          {...ring}
          stroke={rest.fillColor}
          strokeDasharray={[circumference]}
          animatedProps={arc}
        />
      </Svg>
      <Press
        disabled={enable}
        onPress={rest.scrollTo}
        pressedOpacity={0.6}
        accessibilityLabel={rest.accessibilityLabel}
        style={[
          styles.button,
          { width: inner, height: inner, borderRadius: inner / 2, backgroundColor: rest.innerViewColor },
        ]}
      >
        {rest.innerComponent}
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
