/*
 * Draws a phone number field with a country button in front and keeps the sheet that picks the
 * country next to it. Only the focus and the open sheet are state here. The number and the country
 * come in as props and leave through callbacks, so a change shows once the caller passes it back.
 * The theme picks one of two style tables, which share the names read below, so the markup needn't
 * ask which theme it has.
 */
import { useState } from 'react';
import { CommonImages } from '@/common/pictures/commonImages';
import type { LegacyTheme } from '@/common/theme/legacy';
import type { OrbiskTheme } from '@/common/theme/orbisk';
import { pickStyles, type AnyTheme } from '@/common/theme/pickStyles';
import { CountryPickerBottomSheet, type CountryPickerEntry } from '../sheets/CountryPickerBottomSheet';
import { FieldFrame } from './FieldFrame';
import { legacyLine, orbiskLine } from './lineStyles';
import { PhoneRow } from './PhoneRow';
import { rowIn } from './rowStyles';

interface Props {
  theme?: AnyTheme;
  title?: string;
  countryData?: readonly CountryPickerEntry[];
  selectedCountryData?: CountryPickerEntry | null;
  /** Shown until a country is chosen. */
  defaultCountryData?: CountryPickerEntry | null;
  onSelectCountryCode: (country: CountryPickerEntry) => void;
  /** Opens a choice of the caller's own instead of the sheet. */
  onTapCountryCode?: () => void;
  /**
   * Wins over `value` unless it is null or undefined, so an empty text here still counts as the
   * number.
   */
  mobileNumber?: string;
  /** Another name of `mobileNumber`. */
  value?: string;
  onChangeMobile: (number: string) => void;
  /** What the return key does. */
  onSubmitEditing?: () => void;
  maxLength?: number;
  /**
   * Null and an empty text both mean no error.
   */
  error?: string | null;
  /**
   * When given, it wins over `isEnabled`, which only supplies its default: `disabled={false}` with
   * `isEnabled={false}` leaves the field editable.
   */
  disabled?: boolean;
  /** Another way to say that it is not `disabled`. */
  isEnabled?: boolean;
}

/** An underlined mobile number with its country. */
export function FloatingMobileInput({ theme, isEnabled = true, disabled = !isEnabled, ...given }: Props) {
  const styles = pickStyles(theme, { legacy: Styles, orbisk: StyleWithOrbiskTheme });
  const [isFocused, setIsFocused] = useState(false);
  const [isSheetOpen, setIsSheetOpen] = useState(false);
  // Null counts as not chosen, like undefined. The sheet gets this same value, so it marks the
  // default country as selected too.
  const country = given.selectedCountryData ?? given.defaultCountryData;

  return (
    <FieldFrame
      title={given.title}
      styles={styles}
      isError={!!given.error}
      errorMessage={given.error ?? ''}
      errorIcon={styles.hasErrorIcon ? CommonImages.IC_INFO : undefined}
    >
      <PhoneRow
        style={rowIn(styles, { isFocused, isError: !!given.error })}
        styles={{
          touchableView: styles.besideText,
          countryImage: styles.countryImage,
          countryCode: [styles.countryCode, disabled && styles.disabledCode],
          downArrow: disabled ? styles.disabledArrow : styles.arrow,
          verticalSeparator: styles.separatorStyle,
          textInput: styles.textStyle,
        }}
        flag={country?.flag ?? country?.flagPath}
        code={country?.countryCode}
        onPressCountry={given.onTapCountryCode ?? (() => setIsSheetOpen(true))}
        isCountryDisabled={disabled}
        value={given.mobileNumber ?? given.value}
        onChangeText={given.onChangeMobile}
        maxLength={given.maxLength}
        keyboardType="phone-pad"
        editable={!disabled}
        onFocus={() => setIsFocused(true)}
        onBlur={() => setIsFocused(false)}
        onSubmitEditing={given.onSubmitEditing}
        accessibilityLabel={given.title}
      />
      <CountryPickerBottomSheet
        theme={theme}
        visible={isSheetOpen}
        countryData={given.countryData}
        selectedCountryData={country}
        onClose={() => setIsSheetOpen(false)}
        onSelect={chosen => {
          // The sheet closes by the state kept here, whatever the caller then does with the
          // choice.
          setIsSheetOpen(false);
          given.onSelectCountryCode(chosen);
        }}
      />
    </FieldFrame>
  );
}

/**
 * Shared by both tables, so the flag has one size in either theme.
 */
const countryImage = { width: 24, height: 16 };

const StyleWithOrbiskTheme = (theme: OrbiskTheme) => {
  const { neutralColors } = theme.colors;
  return {
    ...orbiskLine(theme),
    hasErrorIcon: true,
    countryImage,
    countryCode: { ...theme.typography.subhead_16_bold, color: neutralColors._900 },
    disabledCode: { color: neutralColors._300 },
    arrow: { tintColor: neutralColors._900 },
    disabledArrow: { tintColor: neutralColors._100 },
  };
};

const Styles = (theme: LegacyTheme) => {
  const { colors, fonts, fontSize } = theme;
  // Two entries of the line are extended below. Each is spread first and the font size laid over
  // it, because a bare font size would replace the whole entry and lose its other properties.
  const line = legacyLine(theme);
  return {
    ...line,
    textStyle: { ...line.textStyle, ...fontSize.fontSize18 },
    errorMessageStyle: { ...line.errorMessageStyle, ...fontSize.fontSize17 },
    hasErrorIcon: false,
    countryImage,
    countryCode: { ...fonts.DAVuved.bold, ...fontSize.fontSize16, color: colors.tangaroa },
    disabledCode: { color: colors.disabledGray },
    arrow: { tintColor: colors.tangaroa },
    disabledArrow: { tintColor: colors.disabledGray },
  };
};
