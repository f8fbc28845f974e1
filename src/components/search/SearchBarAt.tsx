import { StyleSheet } from 'react-native';
import { fieldBorder } from '@/base/theme/colors';
import { legacyTheme, type LegacyTheme } from '@/base/theme/legacy';
import { SearchField, type SearchFieldProps } from './SearchField';

type Props = Omit<SearchFieldProps, 'resultCount'> & { resultCount?: number };

/** The plain search bar. Its border is green if it contains a text. */
export function SearchBarAt({ showImage = true, resultCount, ...rest }: Props) {
  const styles = Styles(legacyTheme);
  return (
    <SearchField
      {...rest}
      showImage={showImage}
      resultCount={resultCount}
      styles={rest.value ? { ...styles, bar: styles.filledBar } : styles}
    />
  );
}

function Styles({ colors, fonts, fontSize }: LegacyTheme) {
  const bar = {
    gap: 8,
    paddingStart: 12,
    borderWidth: 1,
    borderRadius: 10,
    borderColor: fieldBorder,
    backgroundColor: colors.white,
  };
  return StyleSheet.create({
    bar,
    filledBar: { ...bar, borderColor: colors.green },
    focusedBar: { borderColor: colors.green },
    icon: { width: 18, height: 18, tintColor: colors.serchText },
    input: {
      ...fonts.DAVuved.medium,
      ...fontSize.fontSize16,
      color: colors.primaryText,
      textAlign: 'start',
    },
    hint: { color: colors.serchText },
  });
}
