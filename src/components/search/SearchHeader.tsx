import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { HIT_SLOP_LEFT_ICON } from '@/base/constants/screens';
import { goBackOrHome } from '@/base/navigation/home';
import { CommonImages } from '@/base/pictures/commonImages';
import { isRTL } from '@/base/texts/language';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '../buttons/Press';
import { HEADER_HEIGHT } from '../headers/headerStyles';
import { Graphic } from '../images/Graphic';
import { SearchBar } from './SearchBar';

type Props = ComponentProps<typeof SearchBar> & {
  /** Shown after the field, for example the cart button. */
  end?: ReactNode;
};

/** The header of a search screen and of its results: a back button, and the search field beside it. */
export function SearchHeader({ end, ...field }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  return (
    <View style={styles.header}>
      <Press
        onPress={goBackOrHome}
        hitSlop={HIT_SLOP_LEFT_ICON}
        pressedOpacity={0.6}
        accessibilityLabel={t('Header.back')}
      >
        <Graphic source={isRTL() ? CommonImages.ARROW_RIGHT_BLACK : CommonImages.ARROW_LEFT} />
      </Press>
      <SearchBar {...field} customSearchContainerStyle={styles.field} />
      {end}
    </View>
  );
}

const Styles = ({ border }: TokenizedTheme) =>
  StyleSheet.create({
    header: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 12,
      minHeight: HEADER_HEIGHT,
      paddingHorizontal: 16,
      paddingVertical: 4,
      borderBottomWidth: 1,
      borderBottomColor: border.border_default,
    },
    field: { flex: 1, marginHorizontal: 0 },
  });
