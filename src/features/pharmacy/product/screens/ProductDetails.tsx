import { useNavigation } from '@react-navigation/native';
import { GA_EVENT_PAGE_TYPE } from '@/base/analytics/names/pageTypes';
import { SEARCH_TYPE } from '@/base/helpers/businessLines';
import { globalSearchNavigation } from '@/base/helpers/globalSearch';
import type { ScreenProps } from '@/base/navigation/routes';
import { useText } from '@/base/texts/text';
import { ErrorBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { SearchHeader } from '@/components/search/SearchHeader';
import { CartIcon } from '../../components/CartIcon';
import { ProductPage } from '../components/ProductPage';
import { ProductSkeleton } from '../components/ProductSkeleton';
import { useProductPage } from '../logic/useProductPage';

type Props = ScreenProps<'ProductDetails'>;

/** The page of a product. */
export const ProductDetails = ({ route }: Props) => (
  // Another size is a separate product with its own state.
  <Product key={route.params.item.sku} route={route} />
);

function Product({ route: { params } }: Props) {
  const t = useText();
  const navigation = useNavigation();
  const { query, product, page } = useProductPage(params);

  const openSearch = () =>
    globalSearchNavigation(
      true,
      {
        moduleType: SEARCH_TYPE.EPHARMACY,
        referrerPage: 'ProductDetails',
        eventPageType: GA_EVENT_PAGE_TYPE.PRODUCT_DETAILS_PAGE,
        eventScreenName: product?.name,
        eventPageId: product?.productId,
        pellioCategory: params.dynamic_props?.pellio_category ?? params.pellio_category,
      },
      navigation,
    );
  const header = (
    <SearchHeader
      value=""
      placeholderText={t('EpharmacyHome.searchPlaceholder')}
      showButton
      hideclose
      onPress={openSearch}
      end={<CartIcon />}
    />
  );
  const error = !query.data && query.error && <ErrorBody error={query.error} onRetry={query.refetch} />;

  if (!product) return <Screen header={header}>{error || <ProductSkeleton />}</Screen>;
  return (
    <ProductPage
      product={product}
      isLoaded={!!query.data}
      analyticsContext={{ page }}
      initiationSource={params.item.initiation_source}
      header={header}
      error={error}
    />
  );
}
