import { useState } from 'react';
import type { ImageStyle, StyleProp, TextInputProps, TextStyle } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import type { LegacyTheme } from '@/base/theme/legacy';
import { pickStyles, type AnyTheme } from '@/base/theme/pickStyles';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ItemSelectionBottomSheet, type SelectionItem } from '../sheets/ItemSelectionBottomSheet';
import { legacyBoxStyles, tokenizedBoxStyles } from './boxStyles';
import { FieldFrame, type FrameProps } from './FieldFrame';
import { PhoneRow } from './PhoneRow';
import { getRowStyle } from './rowStyles';

interface Props
  extends FrameProps, Pick<TextInputProps, 'keyboardType' | 'placeholder' | 'onBlur' | 'onChangeText'> {
  theme?: AnyTheme;
  /** The country code without "+". */
  country?: string;
  countryData?: readonly SelectionItem[];
  onChangeCountry?: (code: string) => void;
  /** Replaces the list by the caller's own selection. */
  onTapCountryCode?: () => void;
  /** The URLs of the flags by country code. */
  flagData?: Readonly<Record<string, string>>;
  mobileNumber?: string;
  maxLength?: number;
  placeholderTextColor?: string;
  disabled?: boolean;
  secondaryTitleStyle?: StyleProp<TextStyle>;
  textInputStyle?: StyleProp<TextStyle>;
  countryTextCustomStyle?: StyleProp<TextStyle>;
  downArrowCustomStyle?: StyleProp<ImageStyle>;
}

/** A mobile number in a box, with its country code. */
export function MobileNumberInput({ theme, country = '', disabled = false, ...rest }: Props) {
  const t = useText();
  const tokens = useTokenizedTheme();
  const styles = pickStyles(theme ?? tokens, { legacy: MobileInputStyles, tokenized: TokenizedStyles });
  const [isListOpen, setIsListOpen] = useState(false);
  const disabledStyle = disabled && styles.disabledText;

  return (
    <FieldFrame
      {...rest}
      styles={styles}
      errorIcon={CommonImages.IC_INFO}
      customSecondaryTitleStyle={[rest.secondaryTitleStyle, rest.customSecondaryTitleStyle]}
      customErrorMessageStyle={[rest.customErrorMessageStyle, styles.errorMessageStyle]}
    >
      <PhoneRow
        style={getRowStyle(styles, { isError: rest.isError, isDisabled: disabled })}
        styles={{
          countryImage: styles.flag,
          countryCode: [styles.code, rest.countryTextCustomStyle, disabledStyle],
          downArrow: rest.downArrowCustomStyle,
          verticalSeparator: styles.separator,
          textInput: [styles.textStyle, rest.textInputStyle, disabledStyle],
        }}
        flag={rest.flagData?.[country]}
        code={`+${country}`}
        onPressCountry={rest.onTapCountryCode ?? (() => setIsListOpen(true))}
        isCountryDisabled={disabled && !rest.onTapCountryCode}
        value={rest.mobileNumber}
        onChangeText={rest.onChangeText}
        onBlur={rest.onBlur}
        maxLength={rest.maxLength ?? 10}
        keyboardType={rest.keyboardType ?? 'default'}
        placeholder={rest.placeholder}
        placeholderTextColor={rest.placeholderTextColor ?? styles.placeHolderTextStyle.color}
        editable={!disabled}
        accessibilityLabel={rest.title ?? rest.placeholder}
      />
      <ItemSelectionBottomSheet
        visible={isListOpen}
        title={t('CountryPicker.title')}
        items={rest.countryData}
        selectedItemData={{ value: country }}
        onClose={() => setIsListOpen(false)}
        onSelect={({ value }) => {
          setIsListOpen(false);
          rest.onChangeCountry?.(String(value));
        }}
      />
    </FieldFrame>
  );
}

const flag = { width: 26, height: 18 };

const MobileInputStyles = (theme: LegacyTheme) => {
  const { colors, fonts, fontSize } = theme;
  return {
    ...legacyBoxStyles(theme),
    flag,
    code: { ...fonts.DAVuved.regular, ...fontSize.fontSize16, color: colors.common.textColor },
    separator: { backgroundColor: colors.dotedBorderColor },
    disabledText: { color: colors.inputText.disableText },
  };
};

const TokenizedStyles = (theme: TokenizedTheme) => {
  const { border, text, typography } = theme;
  return {
    ...tokenizedBoxStyles(theme),
    flag,
    code: { ...typography.subhead_regular, color: text.text_heading },
    separator: { backgroundColor: border.border_default },
    disabledText: { color: text.text_placeholder },
  };
};
