import { useState, type Ref } from 'react';
import { useWindowDimensions, type TextInputInstance } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import type { LegacyTheme } from '@/base/theme/legacy';
import { useThemeOr, type OrbiskTheme } from '@/base/theme/orbisk';
import { pickStyles, type AnyTheme } from '@/base/theme/pickStyles';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { CountryPickerBottomSheet, type CountryPickerEntry } from '../sheets/CountryPickerBottomSheet';
import { createBoxStyles } from './boxStyles';
import { FieldFrame } from './FieldFrame';
import { legacyLineStyles, orbiskLineStyles } from './lineStyles';
import { PhoneRow } from './PhoneRow';
import { getRowStyle } from './rowStyles';

interface Props {
  /** The text input of the number. */
  ref?: Ref<TextInputInstance>;
  theme?: AnyTheme;
  /** Draws a box with the title inside, instead of a line. */
  isBoxed?: boolean;
  title?: string;
  countryData?: readonly CountryPickerEntry[];
  /** Called when the user opens the list before it is loaded. It opens as soon as the countries are there. */
  onMissingCountries?: () => void;
  selectedCountryData?: CountryPickerEntry | null;
  /** Shown until the user selects a country. */
  defaultCountryData?: CountryPickerEntry | null;
  onSelectCountryCode: (country: CountryPickerEntry) => void;
  /** Replaces the sheet with the countries by the caller's own selection. */
  onTapCountryCode?: () => void;
  mobileNumber?: string;
  /** The same as `mobileNumber`. */
  value?: string;
  onChangeMobile: (number: string) => void;
  /** Called when the return key is pressed. */
  onSubmitEditing?: () => void;
  maxLength?: number;
  error?: string | null;
  disabled?: boolean;
  /** The opposite of `disabled`. */
  isEnabled?: boolean;
}

/** A mobile number with its country code. */
export function FloatingMobileInput({ ref, isEnabled = true, disabled = !isEnabled, ...rest }: Props) {
  const tokens = useTokenizedTheme();
  const theme = useThemeOr(rest.theme ?? (rest.isBoxed ? tokens : undefined));
  const styles = pickStyles(theme, {
    legacy: Styles,
    orbisk: StyleWithOrbiskTheme,
    tokenized: StyleWithTokenizedTheme,
  });
  const [isFocused, setIsFocused] = useState(false);
  const [isSheetOpen, setIsSheetOpen] = useState(false);
  const country = rest.selectedCountryData ?? rest.defaultCountryData;
  const { fontScale } = useWindowDimensions();
  const paddingUnderTitle = styles.hasTitleInside && {
    paddingTop: INNER_TITLE_HEIGHT * Math.max(1, fontScale),
  };

  function openSheet() {
    setIsSheetOpen(true);
    if (!rest.countryData) rest.onMissingCountries?.();
  }

  return (
    <FieldFrame
      title={rest.title}
      styles={styles}
      isError={!!rest.error}
      errorMessage={rest.error ?? ''}
      errorIcon={styles.hasErrorIcon ? CommonImages.IC_INFO : undefined}
    >
      <PhoneRow
        ref={ref}
        style={getRowStyle(styles, { isFocused, isError: !!rest.error })}
        styles={{
          touchableView: [styles.besideText, paddingUnderTitle],
          countryImage: styles.countryImage,
          countryCode: [styles.countryCode, disabled && styles.disabledCode],
          downArrow: disabled ? styles.disabledArrow : styles.arrow,
          verticalSeparator: styles.separatorStyle,
          textInput: [styles.textStyle, paddingUnderTitle],
        }}
        flag={country?.flag ?? country?.flagPath}
        code={country?.countryCode}
        onPressCountry={rest.onTapCountryCode ?? openSheet}
        isCountryDisabled={disabled}
        value={rest.mobileNumber ?? rest.value}
        onChangeText={rest.onChangeMobile}
        maxLength={rest.maxLength}
        keyboardType="phone-pad"
        editable={!disabled}
        onFocus={() => setIsFocused(true)}
        onBlur={() => setIsFocused(false)}
        onSubmitEditing={rest.onSubmitEditing}
        accessibilityLabel={rest.title}
      />
      <CountryPickerBottomSheet
        theme={theme}
        visible={isSheetOpen && !!rest.countryData}
        countryData={rest.countryData}
        selectedCountryData={country}
        onClose={() => setIsSheetOpen(false)}
        onSelect={selectedCountry => {
          setIsSheetOpen(false);
          rest.onSelectCountryCode(selectedCountry);
        }}
      />
    </FieldFrame>
  );
}

const countryImage = { width: 24, height: 16 };
/** The height of a title inside the box, above the number. It grows with the text size. */
const INNER_TITLE_HEIGHT = 16;

const StyleWithTokenizedTheme = ({ border, colors, surface, text, typography }: TokenizedTheme) => {
  const box = createBoxStyles({
    height: 48,
    focused: border.border_information,
    error: border.border_error,
    background: 'transparent',
    disabledBackground: surface.page_background,
    placeholder: text.text_placeholder,
    title: { ...typography.footer_medium, color: text.text_placeholder },
    secondaryTitle: typography.footer_medium,
    text: { ...typography.content_regular, color: text.text_heading },
    message: { ...typography.content_regular, color: text.caution_action },
    errorIcon: text.caution_action,
  });
  const besideText = { paddingBottom: 4 };
  return {
    ...box,
    hasTitleInside: true,
    titleStyle: { ...box.titleStyle, position: 'absolute', top: 2, start: 12, width: 240 } as const,
    textStyle: { ...box.textStyle, ...besideText },
    besideText,
    separatorStyle: { marginTop: 12, backgroundColor: border.border_default },
    hasErrorIcon: false,
    countryImage,
    countryCode: { ...typography.content_bold, color: text.text_heading },
    disabledCode: { color: colors.neutral_400 },
    arrow: { tintColor: text.text_heading },
    disabledArrow: { tintColor: colors.neutral_400 },
  };
};

const StyleWithOrbiskTheme = (theme: OrbiskTheme) => {
  const { neutralColors } = theme.colors;
  return {
    ...orbiskLineStyles(theme),
    hasTitleInside: false,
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
  const line = legacyLineStyles(theme);
  return {
    ...line,
    hasTitleInside: false,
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
