import { useState, type Ref } from 'react';
import { useWindowDimensions, type TextInputInstance } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import type { LegacyTheme } from '@/base/theme/legacy';
import { useThemeOr, type OrbiskTheme } from '@/base/theme/orbisk';
import { pickStyles, type AnyTheme } from '@/base/theme/pickStyles';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { CountryPickerBottomSheet, type CountryPickerEntry } from '../sheets/CountryPickerBottomSheet';
import { boxed } from './boxStyles';
import { FieldFrame } from './FieldFrame';
import { legacyLine, orbiskLine } from './lineStyles';
import { PhoneRow } from './PhoneRow';
import { rowIn } from './rowStyles';

interface Props {
  /** The number's field. */
  ref?: Ref<TextInputInstance>;
  theme?: AnyTheme;
  /** Has a box, with its title in it, and no line. */
  isBoxed?: boolean;
  title?: string;
  countryData?: readonly CountryPickerEntry[];
  /** The list was asked for before it had come: it opens as soon as it is there. */
  onMissingCountries?: () => void;
  selectedCountryData?: CountryPickerEntry | null;
  /** Shown until a country is chosen. */
  defaultCountryData?: CountryPickerEntry | null;
  onSelectCountryCode: (country: CountryPickerEntry) => void;
  /** Opens a choice of the caller's own instead of the sheet. */
  onTapCountryCode?: () => void;
  mobileNumber?: string;
  /** Another name of `mobileNumber`. */
  value?: string;
  onChangeMobile: (number: string) => void;
  /** What the return key does. */
  onSubmitEditing?: () => void;
  maxLength?: number;
  error?: string | null;
  disabled?: boolean;
  /** Another way to say that it is not `disabled`. */
  isEnabled?: boolean;
}

/** A mobile number with its country. */
export function FloatingMobileInput({ ref, isEnabled = true, disabled = !isEnabled, ...given }: Props) {
  const tokens = useTokenizedTheme();
  const theme = useThemeOr(given.theme ?? (given.isBoxed ? tokens : undefined));
  const styles = pickStyles(theme, {
    legacy: Styles,
    orbisk: StyleWithOrbiskTheme,
    tokenized: StyleWithTokenizedTheme,
  });
  const [isFocused, setIsFocused] = useState(false);
  const [isSheetOpen, setIsSheetOpen] = useState(false);
  const country = given.selectedCountryData ?? given.defaultCountryData;
  const { fontScale } = useWindowDimensions();
  const underTitle = styles.hasTitleInside && { paddingTop: TITLE_INSIDE * Math.max(1, fontScale) };

  function openSheet() {
    setIsSheetOpen(true);
    if (!given.countryData) given.onMissingCountries?.();
  }

  return (
    <FieldFrame
      title={given.title}
      styles={styles}
      isError={!!given.error}
      errorMessage={given.error ?? ''}
      errorIcon={styles.hasErrorIcon ? CommonImages.IC_INFO : undefined}
    >
      <PhoneRow
        ref={ref}
        style={rowIn(styles, { isFocused, isError: !!given.error })}
        styles={{
          touchableView: [styles.besideText, underTitle],
          countryImage: styles.countryImage,
          countryCode: [styles.countryCode, disabled && styles.disabledCode],
          downArrow: disabled ? styles.disabledArrow : styles.arrow,
          verticalSeparator: styles.separatorStyle,
          textInput: [styles.textStyle, underTitle],
        }}
        flag={country?.flag ?? country?.flagPath}
        code={country?.countryCode}
        onPressCountry={given.onTapCountryCode ?? openSheet}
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
        visible={isSheetOpen && !!given.countryData}
        countryData={given.countryData}
        selectedCountryData={country}
        onClose={() => setIsSheetOpen(false)}
        onSelect={chosen => {
          setIsSheetOpen(false);
          given.onSelectCountryCode(chosen);
        }}
      />
    </FieldFrame>
  );
}

const countryImage = { width: 24, height: 16 };
/** The line of a title that stands in the box, over what is typed. It grows with the letters. */
const TITLE_INSIDE = 16;

const StyleWithTokenizedTheme = ({ border, colors, surface, text, typography }: TokenizedTheme) => {
  const box = boxed({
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
    ...orbiskLine(theme),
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
  const line = legacyLine(theme);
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
