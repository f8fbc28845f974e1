import { useEffect, useId, type ReactNode } from 'react';
import {
  StyleSheet,
  Text,
  useWindowDimensions,
  View,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import Animated, { interpolate, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { FieldFault } from '@/components/fields/fault';
import { fieldEdge } from '@/base/theme/ramps';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { FieldError } from './FieldError';

interface Props {
  label: string;
  /** The label stands on the top edge, and not where the value would be. */
  isRaised: boolean;
  duration?: number;
  error?: string | null;
  isRequired?: boolean;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  labelStyle?: StyleProp<TextStyle>;
  /** The content of the box, below the label. */
  children: ReactNode;
}

/** The box of a field, with its label and error. */
export function FloatingBox({ label, isRaised, duration = 150, error, ...given }: Props) {
  const styles = useFloatingBoxStyles();
  // In the middle of the box.
  const depth = 14 * useLetterScale();
  const position = useSharedValue(isRaised ? 1 : 0);
  useEffect(() => {
    position.set(withTiming(isRaised ? 1 : 0, { duration }));
  }, [isRaised]);

  const [low, high] = [styles.low.fontSize, styles.high.fontSize];
  const placed = useAnimatedStyle(() => ({
    fontSize: interpolate(position.get(), [0, 1], [low, high]),
    transform: [{ translateY: interpolate(position.get(), [0, 1], [depth, 0]) }],
  }));

  const id = useId();
  return (
    <View style={styles.field}>
      <View style={[styles.box, !!error && styles.wrong, given.disabled && styles.off, given.style]}>
        <FieldFault value={{ id, text: error, isRequired: given.isRequired }}>{given.children}</FieldFault>
        <Animated.Text
          numberOfLines={1}
          style={[styles.label, isRaised ? styles.high : styles.low, given.labelStyle, placed]}
        >
          {label}
          {given.isRequired && <Text style={styles.star}> *</Text>}
        </Animated.Text>
      </View>
      <FieldError id={id} text={error} />
    </View>
  );
}

/** Text may be enlarged in the phone's settings, and the box grows with it. */
const useLetterScale = () => Math.max(1, useWindowDimensions().fontScale);
export const useFloatingBoxStyles = () => FloatingBoxStyles(useTokenizedTheme(), useLetterScale());

const FloatingBoxStyles = ({ border, surface, text, typography }: TokenizedTheme, scale: number) =>
  StyleSheet.create({
    field: { gap: 4 },
    box: {
      minHeight: 48 * scale,
      borderWidth: 1,
      borderRadius: 8,
      borderColor: fieldEdge,
      backgroundColor: surface.surface_card,
    },
    wrong: { borderColor: border.border_error },
    off: { backgroundColor: surface.page_background },
    // The label lets presses through to the field.
    label: { position: 'absolute', top: 0, start: 12, end: 44, lineHeight: 20, pointerEvents: 'none' },
    low: { ...typography.content_regular, lineHeight: 20, color: text.text_body },
    high: { ...typography.footer_medium, lineHeight: 20, color: text.text_placeholder },
    star: { color: text.caution_action },
    // Under the raised label.
    value: {
      ...typography.content_regular,
      textAlign: 'start',
      flex: 1,
      minWidth: 0,
      lineHeight: undefined,
      paddingTop: 18 * scale,
      paddingBottom: 6,
      paddingHorizontal: 12,
      color: text.text_heading,
      outlineStyle: 'solid',
      outlineWidth: 0,
    },
    row: { flex: 1, flexDirection: 'row', alignItems: 'center' },
    icon: { width: 20, height: 20 },
    iconButton: { padding: 10 },
  });
