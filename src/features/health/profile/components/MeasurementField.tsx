/*
 * Shows one number field with its unit, below a picture if the window is high enough. The typed
 * text stays with the parent: each change is checked, normalized and sent up through `onChange`,
 * then comes back as `value`. Only the focus is kept here, for the border colour. A possible
 * typing error turns the border to the error colour, appears as a line of text and is passed to
 * `ConfirmTypedNumber`, which gets `onConfirm`.
 */
import { useState } from 'react';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { HealthProfileIcons } from '@/base/pictures/healthImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ErrorLine } from '@/components/fields/ErrorLine';
import { FieldInput } from '@/components/fields/FieldInput';
import { inputTextStyle } from '@/components/fields/rowStyles';
import { Graphic } from '@/components/images/Graphic';
import { ConfirmTypedNumber } from '../../components/ConfirmTypedNumber';
import { checkIsValidInput, normalizeNumber } from '../../logic/readingInput';
import type { PossibleTypo } from '../../logic/typos';

/**
 * Counts characters, not digits, so a decimal separator uses one of the six: "172.5" takes five.
 */
const MAX_LENGTH = 6;
/** In a lower window, the picture would push the field off the screen. */
const MIN_HEIGHT_FOR_PICTURE = 640;
/**
 * `as const` keeps the text keys as literal types, which lets `t` check them. The keys of this
 * table are also the permitted values of the prop `kind`, so a further measurement starts with an
 * entry here.
 */
const kinds = {
  height: {
    picture: HealthProfileIcons.HEIGHT_SCALE,
    name: 'HealthSummary.height',
    unit: 'HealthProfile.cm',
  },
  weight: {
    picture: HealthProfileIcons.WEIGHT_SCALE,
    name: 'HealthSummary.weight',
    unit: 'HealthProfile.kg',
  },
} as const;

interface Props {
  kind: keyof typeof kinds;
  /** The number, as the user has typed it. */
  value: string;
  onChange: (value: string) => void;
  /**
   * If set, the field is marked as wrong until the parent takes the typo away. The component
   * doesn't clear it by itself.
   */
  typo?: PossibleTypo;
  onConfirm: () => void;
}

/** The input field for a height or a weight. */
export function MeasurementField({ kind, value, onChange, typo, onConfirm }: Props) {
  const t = useText();
  const theme = useTokenizedTheme();
  const styles = Styles(theme);
  const [isFocused, setIsFocused] = useState(false);
  // The hook follows the window, so the picture comes and goes when the device is turned or the
  // window is resized. A height of exactly 640 still shows it.
  const hasPicture = useWindowDimensions().height >= MIN_HEIGHT_FOR_PICTURE;
  const { picture, name, unit } = kinds[kind];
  // Text that fails `checkIsValidInput` never reaches `onChange`, so the parent keeps the last
  // accepted value. In the list of field styles, `wrong` comes after `focused`, so the error
  // colour wins while the user is typing.
  return (
    <View style={styles.page}>
      {hasPicture && (
        <View style={styles.background}>
          <Graphic source={picture} style={styles.picture} />
        </View>
      )}
      <View style={[styles.field, isFocused && styles.focused, typo && styles.wrong]}>
        <FieldInput
          value={value}
          onChangeText={text => checkIsValidInput(text) && onChange(normalizeNumber(text))}
          placeholder="000"
          placeholderTextColor={theme.text.text_placeholder}
          accessibilityLabel={t(name)}
          keyboardType="decimal-pad"
          maxLength={MAX_LENGTH}
          onFocus={() => setIsFocused(true)}
          onBlur={() => setIsFocused(false)}
          style={styles.input}
        />
        <View style={styles.unitCell}>
          <Text style={styles.unit}>{t(unit)}</Text>
        </View>
      </View>
      <ErrorLine text={typo && t(typo.text, typo.values)} />
      <ConfirmTypedNumber typo={typo} unit={t(unit)} onConfirm={onConfirm} />
    </View>
  );
}

/**
 * The border and the unit cell take 58 of the field's 190 points (1 + 1 + 56), which leaves 132
 * for the number. `overflow` clips the coloured unit cell to the rounded corners.
 */
const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    page: { flexGrow: 1, alignItems: 'center', gap: 24, paddingTop: 16 },
    background: {
      width: 176,
      height: 176,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: 88,
      backgroundColor: surface.surface_primary_light,
    },
    picture: { width: 96, height: 96 },
    field: {
      width: 190,
      minHeight: 56,
      flexDirection: 'row',
      overflow: 'hidden',
      borderWidth: 1,
      borderRadius: 12,
      borderColor: border.border_control,
    },
    focused: { borderColor: text.action },
    wrong: { borderColor: border.border_error },
    input: {
      ...typography.large_title_bold,
      ...inputTextStyle,
      textAlign: 'center',
      color: text.text_heading,
    },
    unitCell: {
      width: 56,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: surface.surface_primary_light,
    },
    unit: { ...typography.subhead_bold, color: text.text_heading },
  });
