import { useNavigation } from '@react-navigation/native';
import type { StackNavigation } from '@/base/navigation/routes';
import { useRef, type ReactNode } from 'react';
import { StyleSheet, View, type LayoutChangeEvent, type ScrollViewInstance } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Tabs } from '@/components/choices/Tabs';
import { DeferredContent } from '@/components/screen/DeferredContent';
import { Screen } from '@/components/screen/Screen';
import type { ProductDetails } from '../../data/types';
import { needsPrescription } from '../../logic/needsPrescription';
import { ProductCarousels } from '../../shared/ProductCarousels';
import type { AnalyticsContext } from '../../shared/analyticsContext';
import { useCarouselRecords } from '../logic/carouselRecords';
import { useAddingToCart } from '../logic/useAddingToCart';
import { useLenses } from '../logic/useLenses';
import { useOpenAnother } from '../logic/useOpenAnother';
import { useTogether } from '../logic/useTogether';
import { ProductPart } from './ProductPart';
import { ShipmentData } from './ShipmentData';
import { FbtSection } from './FbtSection';
import { AddToCartButton } from './AddToCartButton';
import { DeliveryContainer } from './DeliveryContainer';
import { Highlights } from './Highlights';
import { LensPower } from './LensPower';
import { OfferData } from './OfferData';
import { OlderRow } from './OlderRow';
import { Overview } from './Overview';
import { BundleDealCard } from './BundleDealCard';
import { ProductData } from './ProductData';
import { ProductSkeleton } from './ProductSkeleton';
import { ReturnAndCancel } from './ReturnAndCancel';
import { RatingsAndReviews } from './RatingsAndReviews';
import { RxContainer } from './RxContainer';
import { Specifications } from './Specifications';
import { UpsellingBottomSheet } from './UpsellingBottomSheet';

interface Props {
  product: ProductDetails;
  /** False while only the data of the product's card are known. */
  isWhole: boolean;
  around: AnalyticsContext;
  /** The source of the visit for reports, such as the leaflet. */
  initiationSource?: string;
  header: ReactNode;
  /** Why the rest hasn't come. */
  failure?: ReactNode;
}

/** A product in all its parts. Those that have nothing to say take no room. */
export function ProductPage({
  product,
  isWhole,
  around,
  initiationSource: initiation_source,
  header,
  failure,
}: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { setParams } = useNavigation<StackNavigation>();
  const scroller = useRef<ScrollViewInstance>(null);
  const places = useRef<Record<string, number>>({});
  const place = (name: string) => (event: LayoutChangeEvent) =>
    void (places.current[name] = event.nativeEvent.layout.y);
  const scrollTo = (name: string) => {
    const y = places.current[name];
    if (y !== undefined) scroller.current?.scrollTo({ y: y - 16, animated: true });
  };

  const { sku, name, sizes = [] } = product;
  // Reports on the product itself have its name in place of the page's.
  const own = { page: { ...around.page, page_id: sku, screen_name: name, initiation_source } };
  const lenses = useLenses(product);
  const onLacking = () => scrollTo('lenses');
  const together = useTogether({ product, lenses, around: own, onLacking });
  const buying = useAddingToCart({
    product,
    lenses,
    around: own,
    onLacking,
    onAdded() {
      together.take();
      scrollTo('together');
    },
  });
  const rails = useCarouselRecords(product);
  const openAnother = useOpenAnother({
    product,
    around,
    onPressOwn: () => scroller.current?.scrollTo({ y: 0, animated: true }),
  });
  const olderRow = (kind: 'together' | 'recommended') => (
    <OlderRow kind={kind} sku={sku} around={own} onOpen={openAnother} />
  );

  return (
    <Screen
      header={header}
      scroller={scroller}
      style={{ padding: 0 }}
      footer={
        isWhole && (
          <AddToCartButton product={product} isOptical={lenses.isOptical} buying={buying} around={own} />
        )
      }
    >
      <View style={styles.page}>
        <ProductData
          product={product}
          isWhole={isWhole}
          around={own}
          onPressRating={() => scrollTo('reviews')}
        />
        {failure}
        {!isWhole && !failure && (
          <ProductPart>
            <ProductSkeleton isBegun />
          </ProductPart>
        )}
        {isWhole && (
          <>
            {sizes.length > 1 && (
              <ProductPart>
                <Tabs
                  label={t('ProductCard.sizes')}
                  tabs={sizes.map(size => ({ label: size.name ?? '', value: size.sku }))}
                  selectedValue={sku}
                  onChoose={chosen => setParams({ item: { sku: chosen, initiation_source } })}
                />
              </ProductPart>
            )}
            <Highlights facts={product.highlights} />
            <DeferredContent>
              <ShipmentData />
              <DeliveryContainer product={product} />
              {needsPrescription(product) && (
                <ProductPart>
                  <RxContainer skuId={sku} isShowConsultNow={product.isShowConsultNow} />
                </ProductPart>
              )}
              {lenses.isOptical && <LensPower lenses={lenses} onLayout={place('lenses')} />}
              {product.productLink?.length ? (
                <FbtSection
                  together={together}
                  around={own}
                  currency={product.currency}
                  onOpen={openAnother}
                  onLayout={place('together')}
                />
              ) : (
                olderRow('together')
              )}
              <RatingsAndReviews product={product} onLayout={place('reviews')} />
              <OfferData sku={sku} />
              <ReturnAndCancel product={product} />
              <Overview product={product} />
              <Specifications product={product} />
              <BundleDealCard
                product={product}
                packs={buying.packs}
                around={own}
                onPress={buying.choosePack}
              />
              {rails
                ? rails.map((record, index) => (
                    <ProductCarousels key={index} record={record} page={around.page} />
                  ))
                : olderRow('recommended')}
            </DeferredContent>
          </>
        )}
      </View>
      {buying.bought && (
        <UpsellingBottomSheet
          product={product}
          bought={buying.bought}
          together={together}
          around={around}
          onClose={buying.forgetBought}
          onOpen={openAnother}
        />
      )}
    </Screen>
  );
}

const Styles = ({ surface }: TokenizedTheme) =>
  StyleSheet.create({
    page: { gap: 20, paddingBottom: 24, backgroundColor: surface.surface_card },
  });
