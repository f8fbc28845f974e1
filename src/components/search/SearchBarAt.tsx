import { StyleSheet } from 'react-native';
import { legacyTheme, type LegacyTheme } from '@/base/theme/legacy';
import { fieldEdge } from '@/base/theme/ramps';
import { SearchField, type SearchFieldProps } from './SearchField';

type Props = Omit<SearchFieldProps, 'found'> & { found?: number };

/** The plain search bar. It turns green once it holds text. */
export function SearchBarAt({ showImage = true, found, ...given }: Props) {
  const styles = Styles(legacyTheme);
  return (
    <SearchField
      {...given}
      showImage={showImage}
      found={found}
      styles={given.value ? { ...styles, bar: styles.filledBar } : styles}
    />
  );
}

function Styles({ colors, fonts, fontSize }: LegacyTheme) {
  const bar = {
    gap: 8,
    paddingStart: 12,
    borderWidth: 1,
    borderRadius: 10,
    borderColor: fieldEdge,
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
