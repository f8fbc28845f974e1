/*
 * Shows the first saved products under a header with their number, and opens the details of a
 * product when its row is pressed. Each row gets its own product together with the whole list from
 * useShoppingList, the same list that the header counts. With an empty list nothing is drawn, not
 * even the header.
 */
import { useNavigation } from '@react-navigation/native';
import type { StackNavigation } from '@/base/navigation/routes';
import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { SavedProductRow } from '../../components/SavedProductRow';
import { useShoppingList } from '../../logic/useShoppingList';
import type { Surroundings } from '../../shared/surroundings';

/**
 * Limits only the rows, not the number in the header: with seven saved products, the header ends
 * in (7) and four rows follow.
 */
const MOST = 4;

/** The first things that somebody has saved, to take them along now. */
export function SavedForLater({ page }: { page: Surroundings['page'] }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { push } = useNavigation<StackNavigation>();
  const list = useShoppingList(page);
  if (!list.items.length) return null;
  return (
    <View>
      <Text accessibilityRole="header" style={styles.title}>
        {`${t('MyShoppingList.header')} (${list.items.length})`}
      </Text>
      {list.items.slice(0, MOST).map(product => (
        <SavedProductRow
          key={product.sku}
          product={product}
          list={list}
          onPress={() => push('ProductDetails', { item: product })}
        />
      ))}
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({ title: { ...typography.subhead_bold, color: text.text_heading } });
