import { ScrollView, StyleSheet, View } from 'react-native';
import { FilterButton } from '@/components/filters/FilterButton';
import { FilterChip } from '@/components/filters/FilterChip';
import { CATEGORY } from '../logic/productFacets';
import type { ListOfProducts } from '../logic/useProductList';

const MOST = 9;

/** The way to all filters, and the categories, by which a list is narrowed most quickly. */
export function QuickFilters({ list, onOpen }: { list: ListOfProducts; onOpen: () => void }) {
  const tree = list.facets.find(({ key }) => key === CATEGORY);
  const categories = list.categories.filter(({ depth }) => depth === 0).slice(0, MOST);
  return (
    <View style={styles.row}>
      <FilterButton chosen={list.chosen} onPress={onOpen} />
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={styles.chips}
        style={styles.strip}
      >
        {categories.map(category => (
          <FilterChip
            key={category.key}
            label={category.displayName}
            isSelected={!!category.isSelected}
            onPress={() => list.press(category, tree!)}
          />
        ))}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, marginEnd: -16 },
  strip: { flex: 1 },
  chips: { gap: 8, paddingEnd: 16 },
});
