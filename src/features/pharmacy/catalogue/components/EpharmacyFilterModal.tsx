import { StyleSheet, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { TransparentButton } from '@/components/buttons/TransparentButton';
import { FacetContent } from '@/components/filters/FacetContent';
import { FilterSheet } from '@/components/filters/FilterSheet';
import type { FilterFacet } from '../../data/types';
import { FilterTypeConstants } from '../logic/filterTypes';
import { BRAND, chosenFirst } from '../logic/productFacets';
import type { ListOfProducts } from '../logic/useProductList';
import { PriceRange } from './PriceRange';

const { STR_CATEGORY_PATH, STR_MULTI_SELECT, STR_RANGE } = FilterTypeConstants;
const FIRST = 6;

interface Props {
  list: ListOfProducts;
  visible: boolean;
  onClose: () => void;
}

/** Sorts and narrows a list of products by what the catalogue knows of them. The list follows each press. */
export function EpharmacyFilterModal({ list, visible, onClose }: Props) {
  const t = useText();
  const { facets, categories, total, pages } = list;

  function contentOf(facet: FilterFacet) {
    if (facet.dataType === STR_RANGE) return <PriceRange facet={facet} onChoose={list.choosePrices} />;
    const isTree = facet.key === STR_CATEGORY_PATH;
    const facetBuckets =
      facet.dataType === STR_MULTI_SELECT && !isTree ? chosenFirst(facet.facetBuckets) : facet.facetBuckets;
    return (
      <>
        {isTree && facet.facetBuckets.some(({ isSelected }) => isSelected) && (
          <View style={styles.clear}>
            <TransparentButton
              notRequiredHorizontalSpace
              text={t('Shop.allCategories')}
              textAutomationID={t('Shop.allCategories')}
              onPress={list.clearCategories}
            />
          </View>
        )}
        <FacetContent
          facet={{
            ...facet,
            facetBuckets: isTree ? categories : facetBuckets,
            placeholder: t('Search.searchBy', { section: facet.name }),
          }}
          first={FIRST}
          isSearched
          onPress={bucket => list.press(bucket, facet)}
        />
      </>
    );
  }
  /** Categories and brands have their number in the title. */
  function titleOf({ key, name, facetBuckets }: FilterFacet) {
    const count = key === STR_CATEGORY_PATH ? categories.length : key === BRAND ? facetBuckets.length : 0;
    return count ? `${name} (${count})` : name;
  }

  return (
    <FilterSheet
      visible={visible}
      onClose={onClose}
      isLoading={pages.isLoading}
      sections={facets
        .filter(({ key, name }) => name && (key !== STR_CATEGORY_PATH || categories.length))
        .map(facet => ({ key: facet.key, title: titleOf(facet), content: contentOf(facet) }))}
      canApply={total > 0}
      applyTitle={total ? t('ProductList.show', { count: total }) : t('EpharmacyFilter.show0result')}
      onClear={() => {
        list.clear();
        onClose();
      }}
      onApply={onClose}
    />
  );
}

const styles = StyleSheet.create({ clear: { marginBottom: 8 } });
