import { ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { supportedCountryCodes } from '@/base/constants/app';
import { currentMarket } from '@/base/store/market';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useText } from '@/base/texts/text';
import { useScrollIntoView } from '@/components/choices/useScrollIntoView';
import { FilterButton } from '@/components/filters/FilterButton';
import { FilterText } from '@/components/filters/FilterText';
import { FilterTypeConstants } from '../logic/filterTypes';
import { sortSelectedFirst } from '../logic/productFacets';
import type { ProductListState } from '../logic/useProductList';

const MAX_CATEGORIES = 9;

/** The button for all filters, and shortcuts for the most important ones: fast deliveries and categories. */
export function FilterHeader({ list, onOpen }: { list: ProductListState; onOpen: () => void }) {
  const t = useText();
  const market = useSelector(currentMarket);
  const categoryFacet = list.facets.find(({ key }) => key === FilterTypeConstants.STR_CATEGORY_PATH);
  const categories = sortSelectedFirst(list.categories).slice(0, MAX_CATEGORIES);
  const scrollIntoView = useScrollIntoView('start');

  function toggleCategory(category: (typeof categories)[number]) {
    list.toggleFilter(category, { ...categoryFacet!, name: 'categories' });
    // The pressed filter moves to the front.
    scrollIntoView.show('start');
  }
  return (
    <View style={styles.row}>
      <FilterButton selectedCount={list.selectedCount} onPress={onOpen} />
      <ScrollView
        horizontal
        {...scrollIntoView.scrollViewProps}
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={styles.chips}
        style={styles.strip}
      >
        <View onLayout={scrollIntoView.onItemLayout('start')} style={styles.start} />
        {list.isFlashOffered && (
          <FilterText label={t('Shop.withinHour')} isSelected={list.isFlash} onPress={list.toggleFlash} />
        )}
        {market === supportedCountryCodes.AE && (
          <FilterText label={t('Shop.today')} isSelected={list.isExpress} onPress={list.toggleExpress} />
        )}
        {categories.map(category => (
          <FilterText
            key={category.key}
            label={preventLineBreaks(category.displayName)}
            isSelected={!!category.isSelected}
            onPress={() => toggleCategory(category)}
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
  start: { marginEnd: -8 },
});
