import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { TransparentButton } from '@/components/buttons/TransparentButton';
import { FacetContent } from '@/components/filters/FacetContent';
import { FilterSheet } from '@/components/filters/FilterSheet';
import type { FilterFacet } from '../../data/types';
import { FilterTypeConstants } from '../logic/filterTypes';
import { BRAND_FACET, sortSelectedFirst } from '../logic/productFacets';
import type { ProductListState } from '../logic/useProductList';
import { PriceRange, type PriceRangeHandle } from './PriceRange';

const { STR_CATEGORY_PATH, STR_MULTI_SELECT, STR_RANGE } = FilterTypeConstants;
const INITIAL_COUNT = 6;

interface Props {
  list: ProductListState;
  visible: boolean;
  onClose: () => void;
}

/** The sheet to sort and filter a list of products. The list changes with each press. */
export function EpharmacyFilterModal({ list, visible, onClose }: Props) {
  const t = useText();
  const { facets, categories, total, pages } = list;
  const priceRange = useRef<PriceRangeHandle>(null);

  // A typed price applies after a short pause, unless the user presses something else before.
  const applyPrices = () => priceRange.current?.applyRange();
  function close() {
    applyPrices();
    onClose();
  }

  function renderFacet(facet: FilterFacet) {
    if (facet.dataType === STR_RANGE)
      return <PriceRange ref={priceRange} facet={facet} onChoose={list.selectPrices} />;
    const isCategoryFacet = facet.key === STR_CATEGORY_PATH;
    const facetBuckets =
      facet.dataType === STR_MULTI_SELECT && !isCategoryFacet
        ? sortSelectedFirst(facet.facetBuckets)
        : facet.facetBuckets;
    return (
      <>
        {isCategoryFacet && facet.facetBuckets.some(({ isSelected }) => isSelected) && (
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
            facetBuckets: isCategoryFacet ? categories : facetBuckets,
            placeholder: t('Search.searchBy', { section: facet.name }),
          }}
          initialCount={INITIAL_COUNT}
          isAlwaysSearchable
          onPress={bucket => {
            applyPrices();
            list.toggleFilter(bucket, facet);
          }}
        />
      </>
    );
  }
  /** The titles of categories and brands contain their number. */
  function getTitle({ key, name, facetBuckets }: FilterFacet) {
    const count =
      key === STR_CATEGORY_PATH ? categories.length : key === BRAND_FACET ? facetBuckets.length : 0;
    return count ? `${name} (${count})` : name;
  }

  return (
    <FilterSheet
      visible={visible}
      onClose={close}
      isLoading={pages.isFetching}
      sections={facets
        .filter(({ key, name }) => name && (key !== STR_CATEGORY_PATH || categories.length))
        .map(facet => ({ key: facet.key, title: getTitle(facet), content: renderFacet(facet) }))}
      canApply={total > 0}
      applyTitle={total ? t('ProductList.show', { count: total }) : t('EpharmacyFilter.show0result')}
      onClear={() => {
        list.clearFilters();
        onClose();
      }}
      onApply={close}
    />
  );
}

const styles = StyleSheet.create({ clear: { marginBottom: 8 } });
