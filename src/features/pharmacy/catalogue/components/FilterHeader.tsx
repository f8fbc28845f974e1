import { ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { supportedCountryCodes } from '@/base/constants/app';
import { currentMarket } from '@/base/store/market';
import { useText } from '@/base/texts/text';
import { FilterButton } from '@/components/filters/FilterButton';
import { FilterText } from '@/components/filters/FilterText';
import { useScrollIntoView } from '@/components/choices/useScrollIntoView';
import { FilterTypeConstants } from '../logic/filterTypes';
import { chosenFirst } from '../logic/productFacets';
import type { ListOfProducts } from '../logic/useProductList';

const MOST = 9;

/** The button for all filters, and the quickest ones: fast deliveries and categories. */
export function FilterHeader({ list, onOpen }: { list: ListOfProducts; onOpen: () => void }) {
  const t = useText();
  const market = useSelector(currentMarket);
  const tree = list.facets.find(({ key }) => key === FilterTypeConstants.STR_CATEGORY_PATH);
  const categories = chosenFirst(list.categories).slice(0, MOST);
  const sight = useScrollIntoView('start');

  function choose(category: (typeof categories)[number]) {
    list.press(category, { ...tree!, name: 'categories' });
    // The pressed filter moves to the front.
    sight.show('start');
  }
  return (
    <View style={styles.row}>
      <FilterButton selectedCount={list.chosen} onPress={onOpen} />
      <ScrollView
        horizontal
        {...sight.scrollViewProps}
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={styles.chips}
        style={styles.strip}
      >
        <View onLayout={sight.onItemLayout('start')} style={styles.start} />
        {list.isFlashOffered && (
          <FilterText label={t('Shop.withinHour')} isSelected={list.isFlash} onPress={list.turnFlash} />
        )}
        {market === supportedCountryCodes.AE && (
          <FilterText label={t('Shop.today')} isSelected={list.isExpress} onPress={list.turnExpress} />
        )}
        {categories.map(category => (
          <FilterText
            key={category.key}
            label={category.displayName}
            isSelected={!!category.isSelected}
            onPress={() => choose(category)}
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
