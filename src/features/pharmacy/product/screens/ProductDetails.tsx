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

/** One product: what it is for, what it costs here and now, and what goes well with it. */
export const ProductDetails = ({ route }: Props) => (
  // Another size is another product, with choices of its own.
  <Product key={route.params.item.sku} route={route} />
);

function Product({ route: { params } }: Props) {
  const t = useText();
  const navigation = useNavigation();
  const { read, product, page } = useProductPage(params);

  const search = () =>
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
      onPress={search}
      end={<CartIcon />}
    />
  );
  const failure = !read.data && read.error && <ErrorBody error={read.error} onRetry={read.refetch} />;

  if (!product) return <Screen header={header}>{failure || <ProductSkeleton />}</Screen>;
  return (
    <ProductPage
      product={product}
      isWhole={!!read.data}
      around={{ page }}
      initiationSource={params.item.initiation_source}
      header={header}
      failure={failure}
    />
  );
}
