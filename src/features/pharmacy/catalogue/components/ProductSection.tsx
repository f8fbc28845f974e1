import { useRoute } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { HeaderView } from '@/components/headers/HeaderView';
import { toPairs, ProductPair } from '../../components/ProductPair';
import type { PharmacyProduct } from '../../data/types';
import { getAnalyticsPage, type AnalyticsContext } from '../../shared/analyticsContext';
import { openCatalogueLink } from '../../shared/openCatalogueLink';
import { ProductRow } from '../../shared/ProductRow';
import { useSavedProducts } from '../../shared/useSavedProducts';
import { findItem, type SectionWithKind } from '../logic/pageSections';
import { useSectionProducts } from '../logic/useLandingPage';
import { ProductRowSkeleton } from './ShopSkeletons';

interface Props {
  section: SectionWithKind;
  pageTitle: string;
}

/** The product lists of categories and brands, each with a title: in rows that scroll sideways, or in two columns. */
export function ProductSection({ section, pageTitle }: Props) {
  const { lists, pendingCount } = useSectionProducts(section, pageTitle);
  const page = getAnalyticsPage(useRoute().params);
  const rows = lists.map(({ id, products }, index) => {
    const { title, viewAllRedirectNative: viewAllLink } = findItem(section.items, id);
    const analyticsContext = { section: title, page };
    return (
      <View key={index}>
        <HeaderView
          title={title}
          viewAll={!!viewAllLink}
          onPressViewAll={() => openCatalogueLink(viewAllLink!)}
        />
        {section.kind === 'productGrid' ? (
          <ProductGrid products={products} analyticsContext={analyticsContext} />
        ) : (
          <ProductRow products={products} analyticsContext={analyticsContext} />
        )}
      </View>
    );
  });
  return (
    <>
      {rows}
      {Array.from({ length: pendingCount }, (_, index) => (
        <ProductRowSkeleton key={index} />
      ))}
    </>
  );
}

/** Products in two columns. */
function ProductGrid({
  products,
  analyticsContext,
}: {
  products: PharmacyProduct[];
  analyticsContext: AnalyticsContext;
}) {
  const savedProducts = useSavedProducts(analyticsContext);
  return (
    <View style={styles.grid}>
      {toPairs(products).map(pair => (
        <ProductPair
          key={pair.id}
          products={pair.products}
          analyticsContext={analyticsContext}
          savedProducts={savedProducts}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ grid: { gap: 12, paddingHorizontal: 16 } });
