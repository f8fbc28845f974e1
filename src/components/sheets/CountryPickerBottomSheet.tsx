/*
 * Shows a searchable sheet of countries and reports the chosen one. `SelectionSheet` supplies the
 * sheet and the list, while this code tells it which text belongs to a country, which one is
 * selected and how a row looks. The theme is resolved once and then picks one of two style sets,
 * which share their layout and differ in fonts, colours and whether rows turn around in
 * right-to-left languages.
 */
import { StyleSheet, Text, View, type StyleProp, type TextStyle } from 'react-native';
import { useText } from '@/base/texts/text';
import type { LegacyTheme } from '@/base/theme/legacy';
import { useThemeOr, type OrbiskTheme } from '@/base/theme/orbisk';
import { pickStyles, type AnyTheme } from '@/base/theme/pickStyles';
import { LeftToRight } from '../fields/LeftToRight';
import { Graphic } from '../images/Graphic';
import { getLocalizedName, type NamesByLanguage } from './namesByLanguage';
import { SelectionSheet } from './SelectionSheet';

/** A country in the server's list. Screens add `flag`. */
export interface CountryPickerEntry extends NamesByLanguage {
  /**
   * Compared strictly, so 5 and "5" are different countries. If two entries share "+1" and have
   * the ids 1 and 2, a selection with id 2 marks only the second, whereas a selection with just
   * the code "+1" marks both.
   */
  countryId?: string | number;
  /** The dialling code, with its "+". */
  countryCode?: string;
  /**
   * Used only if `flag` is null or undefined; an empty `flag` still wins.
   */
  flagPath?: string;
  flag?: string;
  /** Other names that the search finds, such as "UK". */
  otherNames?: readonly string[];
}

interface Props {
  visible: boolean;
  countryData?: readonly CountryPickerEntry[];
  /**
   * Null or undefined marks no row.
   */
  selectedCountryData?: CountryPickerEntry | null;
  onSelect: (country: CountryPickerEntry) => void;
  onClose: () => void;
  customTitleStyle?: StyleProp<TextStyle>;
  theme?: AnyTheme;
}

// Several countries share a code, so the id decides. A selection that isn't from the list has only a code.
const isSame = (country: CountryPickerEntry, selected?: CountryPickerEntry | null) =>
  selected?.countryId === undefined
    ? !!selected?.countryCode && country.countryCode === selected.countryCode
    : country.countryId === selected.countryId;

/**
 * The empty string keeps the row and the search text usable for a country without a name.
 */
const getCountryName = (country: CountryPickerEntry) => getLocalizedName(country) ?? '';

/** A list of countries with flag, name and dialling code. The user can search for names and codes. */
export function CountryPickerBottomSheet({ countryData = [], selectedCountryData, ...rest }: Props) {
  const t = useText();
  // The resolved theme goes both to the styles and to the sheet, where it is written after the
  // spread of `rest` so that it replaces the original prop. Otherwise the rows and the sheet
  // around them could follow different themes.
  const theme = useThemeOr(rest.theme);
  const styles = pickStyles(theme, {
    legacy: CountryPickerBottomSheetStyle,
    orbisk: CountryPickerBottomSheetStyleOrbisk,
  });
  return (
    <SelectionSheet
      {...rest}
      theme={theme}
      styles={styles}
      title={t('CountryPicker.title')}
      items={countryData}
      isSelected={country => isSame(country, selectedCountryData)}
      textOf={country => `${getCountryName(country)} ${country.countryCode}`}
      otherNamesOf={({ otherNames = [] }) => otherNames}
      separatorStyle={styles.separator}
      renderRow={({ item, isSelected }) => {
        // The name takes all the free width, which puts the code at the far end of the row.
        // `selected` comes last in each style list, so its font and colour win.
        const row = (
          <View style={styles.rowContainer}>
            <Graphic source={item.flag ?? item.flagPath} style={styles.flagImage} />
            <Text style={[styles.countryName, isSelected && styles.selected]}>{getCountryName(item)}</Text>
            <Text style={[styles.countryCode, isSelected && styles.selected]}>{item.countryCode}</Text>
          </View>
        );
        // `mirrors` comes from the chosen style set. When it is false, the row keeps the order
        // flag, name, code even in Arabic.
        return styles.mirrors ? row : <LeftToRight fills>{row}</LeftToRight>;
      }}
    />
  );
}

/**
 * What the two themes must supply. The last two are plain colours, because `createStyles` builds
 * the styles around them.
 */
interface ThemeStyles {
  title: TextStyle;
  name: TextStyle;
  code: TextStyle;
  selected: TextStyle;
  separator: string;
  searchIcon: string;
}

/**
 * The rows don't use `title`, `searchIcon` and `nothingFound`; these reach `SelectionSheet` with
 * the whole `styles` object, so their names must stay. The left-to-right writing direction of the
 * code keeps the "+" in front of the digits in Arabic.
 */
const createStyles = (theme: ThemeStyles) =>
  StyleSheet.create({
    title: theme.title,
    searchIcon: { tintColor: theme.searchIcon },
    nothingFound: theme.code,
    separator: { height: 1, backgroundColor: theme.separator },
    rowContainer: { minHeight: 52, flexDirection: 'row', alignItems: 'center', gap: 8, paddingVertical: 8 },
    flagImage: { width: 24, height: 16 },
    countryName: { ...theme.name, flex: 1 },
    countryCode: { ...theme.code, writingDirection: 'ltr' },
    selected: theme.selected,
  });

/**
 * `mirrors` is a flag and not a style, so it is added beside the result of `StyleSheet.create`.
 */
const CountryPickerBottomSheetStyleOrbisk = ({ colors, typography }: OrbiskTheme) => ({
  ...createStyles({
    title: { ...typography.title_2_20_bold, color: colors.neutralColors._900 },
    // The name is beside the flag, in Arabic too.
    name: { ...typography.subhead_16_semiBold, color: colors.neutralColors._900, textAlign: 'left' },
    code: { ...typography.subhead_16_semiBold, color: colors.neutralColors._400 },
    selected: { ...typography.subhead_16_bold, color: colors.primaryColors._700, textAlign: 'left' },
    separator: colors.neutralColors._50,
    searchIcon: colors.primaryColors._400!,
  }),
  mirrors: false,
});

/**
 * Sets no `textAlign`, unlike the other theme, since these rows turn with the language and a fixed
 * side would work against that.
 */
const CountryPickerBottomSheetStyle = ({ colors, fonts: { DAVuved }, fontSize }: LegacyTheme) => ({
  ...createStyles({
    title: { ...DAVuved.bold, ...fontSize.fontSize17, color: colors.tangaroa },
    name: { ...DAVuved.semiBold, ...fontSize.fontSize16, color: colors.tangaroa },
    code: { ...DAVuved.semiBold, ...fontSize.fontSize16, color: colors.bermudaGrey },
    selected: { ...DAVuved.bold, color: colors.darkBlue },
    separator: colors.sepratorGray,
    searchIcon: colors.gray,
  }),
  /** Whether the rows are mirrored in right-to-left languages. */
  mirrors: true,
});
