import { useEffect } from 'react';
import { StyleSheet, useWindowDimensions, type StyleProp, type TextStyle } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';

/** The height of the label's line. It is the same on the input and above it, so that nothing else moves. */
const LINE_HEIGHT = 20;
/** The distance between the two positions. */
const GAP = 8;

/** Shown while there is no value: an empty text would have no height, so the label would have no space. */
export const NON_BREAKING_SPACE = '\u00a0';

interface Props {
  text: string;
  /** True if the label is above the line. Otherwise it is on the line, instead of the value. */
  isUp: boolean;
  duration?: number;
  style: StyleProp<TextStyle>;
  testID?: string;
}

/** A title that is on the input line while there is no value. */
export function FloatingLabel({ text, isUp, duration = 150, style, testID }: Props) {
  const { fontScale } = useWindowDimensions();
  const position = useSharedValue(isUp ? 1 : 0);
  useEffect(() => {
    position.set(withTiming(isUp ? 1 : 0, { duration }));
  }, [isUp]);

  const offset = LINE_HEIGHT * fontScale + GAP;
  const animatedStyle = useAnimatedStyle(() => ({
    transform: [{ translateY: (1 - position.get()) * offset }],
  }));
  return (
    <Animated.Text
      numberOfLines={1}
      adjustsFontSizeToFit
      style={[style, styles.line, animatedStyle]}
      testID={testID}
    >
      {text}
    </Animated.Text>
  );
}

const styles = StyleSheet.create({ line: { lineHeight: LINE_HEIGHT } });
