import { useRoute } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { HeaderView } from '@/components/headers/HeaderView';
import { inPairs, ProductPair } from '../../components/ProductPair';
import type { PharmacyProduct } from '../../data/types';
import { openCatalogueLink } from '../../shared/openCatalogueLink';
import { ProductRow } from '../../shared/ProductRow';
import { getAnalyticsPage, type AnalyticsContext } from '../../shared/analyticsContext';
import { useSavedProducts } from '../../shared/useSavedProducts';
import { ProductRowSkeleton } from './ShopSkeletons';
import { itemOf, type PlacedSection } from '../logic/pageSections';
import { useSectionProducts } from '../logic/useLandingPage';

interface Props {
  section: PlacedSection;
  pageTitle: string;
}

/** Products of categories and brands, each list with its title: in rows that move sideways, or two in a row. */
export function ProductSection({ section, pageTitle }: Props) {
  const { lists, awaited } = useSectionProducts(section, pageTitle);
  const page = getAnalyticsPage(useRoute().params);
  const rows = lists.map(({ id, products }, place) => {
    const { title, viewAllRedirectNative: all } = itemOf(section.items, id);
    const around = { section: title, page };
    return (
      <View key={place}>
        <HeaderView title={title} viewAll={!!all} onPressViewAll={() => openCatalogueLink(all!)} />
        {section.kind === 'productGrid' ? (
          <ProductGrid products={products} around={around} />
        ) : (
          <ProductRow products={products} analyticsContext={around} />
        )}
      </View>
    );
  });
  return (
    <>
      {rows}
      {Array.from({ length: awaited }, (_, place) => (
        <ProductRowSkeleton key={place} />
      ))}
    </>
  );
}

/** Products two in a row. */
function ProductGrid({ products, around }: { products: PharmacyProduct[]; around: AnalyticsContext }) {
  const saved = useSavedProducts(around);
  return (
    <View style={styles.grid}>
      {inPairs(products).map(pair => (
        <ProductPair key={pair.id} products={pair.products} around={around} saved={saved} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ grid: { gap: 12, paddingHorizontal: 16 } });
