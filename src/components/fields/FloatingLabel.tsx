import { useEffect } from 'react';
import { StyleSheet, useWindowDimensions, type StyleProp, type TextStyle } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';

/** The label's line is as high on the input as above it, so that nothing around it moves. */
const LINE = 20;
/** Between the two places. */
const GAP = 8;

/** Stands where no value is yet: a text without letters would leave the label no room. */
export const EMPTY = '\u00a0';

interface Props {
  text: string;
  /** Above the line; otherwise on it, in place of the value. */
  isUp: boolean;
  duration?: number;
  style: StyleProp<TextStyle>;
  testID?: string;
}

/** A title that stands on the input line while that is empty. */
export function FloatingLabel({ text, isUp, duration = 150, style, testID }: Props) {
  const { fontScale } = useWindowDimensions();
  const position = useSharedValue(isUp ? 1 : 0);
  useEffect(() => {
    position.set(withTiming(isUp ? 1 : 0, { duration }));
  }, [isUp]);

  const depth = LINE * fontScale + GAP;
  const placed = useAnimatedStyle(() => ({ transform: [{ translateY: (1 - position.get()) * depth }] }));
  return (
    <Animated.Text
      numberOfLines={1}
      adjustsFontSizeToFit
      style={[style, styles.line, placed]}
      testID={testID}
    >
      {text}
    </Animated.Text>
  );
}

const styles = StyleSheet.create({ line: { lineHeight: LINE } });
