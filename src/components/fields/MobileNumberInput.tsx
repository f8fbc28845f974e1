import { useState } from 'react';
import type { ImageStyle, StyleProp, TextInputProps, TextStyle } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import type { LegacyTheme } from '@/base/theme/legacy';
import { pickStyles, type AnyTheme } from '@/base/theme/pickStyles';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ItemSelectionBottomSheet, type SelectionItem } from '../sheets/ItemSelectionBottomSheet';
import { legacyBox, tokenizedBox } from './boxStyles';
import { FieldFrame, type FrameProps } from './FieldFrame';
import { PhoneRow } from './PhoneRow';
import { rowIn } from './rowStyles';

interface Props
  extends FrameProps, Pick<TextInputProps, 'keyboardType' | 'placeholder' | 'onBlur' | 'onChangeText'> {
  theme?: AnyTheme;
  /** The dialling code without "+". */
  country?: string;
  countryData?: readonly SelectionItem[];
  onChangeCountry?: (code: string) => void;
  /** Opens a choice of the caller's own instead of the list. */
  onTapCountryCode?: () => void;
  /** Addresses of the flags by dialling code. */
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

/** A mobile number in a box, with its country. */
export function MobileNumberInput({ theme, country = '', disabled = false, ...given }: Props) {
  const t = useText();
  const tokens = useTokenizedTheme();
  const styles = pickStyles(theme ?? tokens, { legacy: MobileInputStyles, tokenized: TokenizedStyles });
  const [isListOpen, setIsListOpen] = useState(false);
  const locked = disabled && styles.disabledText;

  return (
    <FieldFrame
      {...given}
      styles={styles}
      errorIcon={CommonImages.IC_INFO}
      customSecondaryTitleStyle={[given.secondaryTitleStyle, given.customSecondaryTitleStyle]}
      customErrorMessageStyle={[given.customErrorMessageStyle, styles.errorMessageStyle]}
    >
      <PhoneRow
        style={rowIn(styles, { isError: given.isError, isDisabled: disabled })}
        styles={{
          countryImage: styles.flag,
          countryCode: [styles.code, given.countryTextCustomStyle, locked],
          downArrow: given.downArrowCustomStyle,
          verticalSeparator: styles.separator,
          textInput: [styles.textStyle, given.textInputStyle, locked],
        }}
        flag={given.flagData?.[country]}
        code={`+${country}`}
        onPressCountry={given.onTapCountryCode ?? (() => setIsListOpen(true))}
        isCountryDisabled={disabled && !given.onTapCountryCode}
        value={given.mobileNumber}
        onChangeText={given.onChangeText}
        onBlur={given.onBlur}
        maxLength={given.maxLength ?? 10}
        keyboardType={given.keyboardType ?? 'default'}
        placeholder={given.placeholder}
        placeholderTextColor={given.placeholderTextColor ?? styles.placeHolderTextStyle.color}
        editable={!disabled}
        accessibilityLabel={given.title ?? given.placeholder}
      />
      <ItemSelectionBottomSheet
        visible={isListOpen}
        title={t('CountryPicker.title')}
        items={given.countryData}
        selectedItemData={{ value: country }}
        onClose={() => setIsListOpen(false)}
        onSelect={({ value }) => {
          setIsListOpen(false);
          given.onChangeCountry?.(String(value));
        }}
      />
    </FieldFrame>
  );
}

const flag = { width: 26, height: 18 };

const MobileInputStyles = (theme: LegacyTheme) => {
  const { colors, fonts, fontSize } = theme;
  return {
    ...legacyBox(theme),
    flag,
    code: { ...fonts.DAVuved.regular, ...fontSize.fontSize16, color: colors.common.textColor },
    separator: { backgroundColor: colors.dotedBorderColor },
    disabledText: { color: colors.inputText.disableText },
  };
};

const TokenizedStyles = (theme: TokenizedTheme) => {
  const { border, text, typography } = theme;
  return {
    ...tokenizedBox(theme),
    flag,
    code: { ...typography.subhead_regular, color: text.text_heading },
    separator: { backgroundColor: border.border_default },
    disabledText: { color: text.text_placeholder },
  };
};
