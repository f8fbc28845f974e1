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
import { fieldBorder } from '@/base/theme/colors';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { FieldErrorContext } from '@/components/fields/fieldErrorContext';
import { FieldError } from './FieldError';

interface Props {
  label: string;
  /** Whether the label is at the top edge, and not in the place of the value. */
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
export function FloatingBox({ label, isRaised, duration = 150, error, ...rest }: Props) {
  const styles = useFloatingBoxStyles();
  // The distance by which the label moves down to the middle of the box.
  const depth = 14 * useFontScale();
  const position = useSharedValue(isRaised ? 1 : 0);
  useEffect(() => {
    position.set(withTiming(isRaised ? 1 : 0, { duration }));
  }, [isRaised]);

  const [low, high] = [styles.low.fontSize, styles.high.fontSize];
  const animatedStyle = useAnimatedStyle(() => ({
    fontSize: interpolate(position.get(), [0, 1], [low, high]),
    transform: [{ translateY: interpolate(position.get(), [0, 1], [depth, 0]) }],
  }));

  const id = useId();
  return (
    <View style={styles.field}>
      <View style={[styles.box, !!error && styles.wrong, rest.disabled && styles.off, rest.style]}>
        <FieldErrorContext value={{ id, text: error, isRequired: rest.isRequired }}>
          {rest.children}
        </FieldErrorContext>
        <Animated.Text
          numberOfLines={1}
          style={[styles.label, isRaised ? styles.high : styles.low, rest.labelStyle, animatedStyle]}
        >
          {label}
          {rest.isRequired && <Text style={styles.star}> *</Text>}
        </Animated.Text>
      </View>
      <FieldError id={id} text={error} />
    </View>
  );
}

/** Text may be enlarged in the phone's settings, and the box grows with it. */
const useFontScale = () => Math.max(1, useWindowDimensions().fontScale);
export const useFloatingBoxStyles = () => FloatingBoxStyles(useTokenizedTheme(), useFontScale());

const FloatingBoxStyles = ({ border, surface, text, typography }: TokenizedTheme, scale: number) =>
  StyleSheet.create({
    field: { gap: 4 },
    box: {
      minHeight: 48 * scale,
      borderWidth: 1,
      borderRadius: 8,
      borderColor: fieldBorder,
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
