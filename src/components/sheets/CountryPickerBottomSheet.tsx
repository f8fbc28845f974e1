import { StyleSheet, Text, View, type StyleProp, type TextStyle } from 'react-native';
import { useText } from '@/base/texts/text';
import type { LegacyTheme } from '@/base/theme/legacy';
import { useThemeOr, type OrbiskTheme } from '@/base/theme/orbisk';
import { pickStyles, type AnyTheme } from '@/base/theme/pickStyles';
import { LeftToRight } from '../fields/LeftToRight';
import { Graphic } from '../images/Graphic';
import { nameInUse, type NamesByLanguage } from './namesByLanguage';
import { SelectionSheet } from './SelectionSheet';

/** A country of the server's list; screens add `flag`. */
export interface CountryPickerEntry extends NamesByLanguage {
  countryId?: string | number;
  /** "+" and the dialling code. */
  countryCode?: string;
  flagPath?: string;
  flag?: string;
}

interface Props {
  visible: boolean;
  countryData?: readonly CountryPickerEntry[];
  selectedCountryData?: CountryPickerEntry | null;
  onSelect: (country: CountryPickerEntry) => void;
  onClose: () => void;
  customTitleStyle?: StyleProp<TextStyle>;
  theme?: AnyTheme;
}

// Some countries share their code. A choice that stands for no entry of the list has only that.
const isSame = (country: CountryPickerEntry, chosen?: CountryPickerEntry | null) =>
  chosen?.countryId === undefined
    ? !!chosen?.countryCode && country.countryCode === chosen.countryCode
    : country.countryId === chosen.countryId;

const nameOf = (country: CountryPickerEntry) => nameInUse(country) ?? country.en ?? '';

/** Countries with flag, name and dialling code. Both are found by typing. */
export function CountryPickerBottomSheet({ countryData = [], selectedCountryData, ...given }: Props) {
  const t = useText();
  const theme = useThemeOr(given.theme);
  const styles = pickStyles(theme, {
    legacy: CountryPickerBottomSheetStyle,
    orbisk: CountryPickerBottomSheetStyleOrbisk,
  });
  return (
    <SelectionSheet
      {...given}
      theme={theme}
      styles={styles}
      title={t('CountryPicker.title')}
      items={countryData}
      isSelected={country => isSame(country, selectedCountryData)}
      textOf={country => `${nameOf(country)} ${country.countryCode}`}
      separatorStyle={styles.separator}
      renderRow={({ item, isSelected }) => {
        const row = (
          <View style={styles.rowContainer}>
            <Graphic source={item.flag ?? item.flagPath} style={styles.flagImage} />
            <Text style={[styles.countryName, isSelected && styles.selected]}>{nameOf(item)}</Text>
            <Text style={[styles.countryCode, isSelected && styles.selected]}>{item.countryCode}</Text>
          </View>
        );
        return styles.mirrors ? row : <LeftToRight fills>{row}</LeftToRight>;
      }}
    />
  );
}

interface Look {
  title: TextStyle;
  name: TextStyle;
  code: TextStyle;
  selected: TextStyle;
  separator: string;
  searchIcon: string;
}

const shapes = (look: Look) =>
  StyleSheet.create({
    title: look.title,
    searchIcon: { tintColor: look.searchIcon },
    nothingFound: look.code,
    separator: { height: 1, backgroundColor: look.separator },
    rowContainer: { minHeight: 52, flexDirection: 'row', alignItems: 'center', gap: 8, paddingVertical: 8 },
    flagImage: { width: 24, height: 16 },
    countryName: { ...look.name, flex: 1 },
    countryCode: { ...look.code, writingDirection: 'ltr' },
    selected: look.selected,
  });

const CountryPickerBottomSheetStyleOrbisk = ({ colors, typography }: OrbiskTheme) => ({
  ...shapes({
    title: { ...typography.title_2_20_bold, color: colors.neutralColors._900 },
    // Beside the flag, also in Arabic.
    name: { ...typography.subhead_16_semiBold, color: colors.neutralColors._900, textAlign: 'left' },
    code: { ...typography.subhead_16_semiBold, color: colors.neutralColors._400 },
    selected: { ...typography.subhead_16_bold, color: colors.primaryColors._700, textAlign: 'left' },
    separator: colors.neutralColors._50,
    searchIcon: colors.primaryColors._400!,
  }),
  mirrors: false,
});

const CountryPickerBottomSheetStyle = ({ colors, fonts: { DAVuved }, fontSize }: LegacyTheme) => ({
  ...shapes({
    title: { ...DAVuved.bold, ...fontSize.fontSize17, color: colors.tangaroa },
    name: { ...DAVuved.semiBold, ...fontSize.fontSize16, color: colors.tangaroa },
    code: { ...DAVuved.semiBold, ...fontSize.fontSize16, color: colors.bermudaGrey },
    selected: { ...DAVuved.bold, color: colors.darkBlue },
    separator: colors.sepratorGray,
    searchIcon: colors.gray,
  }),
  /** Whether the rows follow the side from which the language is read. */
  mirrors: true,
});
