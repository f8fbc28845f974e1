import { useNavigation } from '@react-navigation/native';
import { useRef, type ReactNode } from 'react';
import { StyleSheet, View, type LayoutChangeEvent, type ScrollViewInstance } from 'react-native';
import type { StackNavigation } from '@/base/navigation/routes';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Tabs } from '@/components/choices/Tabs';
import { DeferredContent } from '@/components/screen/DeferredContent';
import { Screen } from '@/components/screen/Screen';
import type { ProductDetails } from '../../data/types';
import { needsPrescription } from '../../logic/needsPrescription';
import type { AnalyticsContext } from '../../shared/analyticsContext';
import { ProductCarousels } from '../../shared/ProductCarousels';
import { useCarouselRecords } from '../logic/carouselRecords';
import { useAddToCart } from '../logic/useAddToCart';
import { useBoughtTogether } from '../logic/useBoughtTogether';
import { useLenses } from '../logic/useLenses';
import { useOpenRelatedProduct } from '../logic/useOpenRelatedProduct';
import { AddToCartButton } from './AddToCartButton';
import { BundleDealCard } from './BundleDealCard';
import { DeliveryContainer } from './DeliveryContainer';
import { FbtSection } from './FbtSection';
import { Highlights } from './Highlights';
import { LensPower } from './LensPower';
import { OfferData } from './OfferData';
import { Overview } from './Overview';
import { ProductData } from './ProductData';
import { ProductPageSection } from './ProductPageSection';
import { ProductSkeleton } from './ProductSkeleton';
import { RatingsAndReviews } from './RatingsAndReviews';
import { ReturnAndCancel } from './ReturnAndCancel';
import { RxContainer } from './RxContainer';
import { SearchedProductsRow } from './SearchedProductsRow';
import { ShipmentData } from './ShipmentData';
import { Specifications } from './Specifications';
import { UpsellingBottomSheet } from './UpsellingBottomSheet';

interface Props {
  product: ProductDetails;
  /** False while only the data of the product's card is available. */
  isLoaded: boolean;
  analyticsContext: AnalyticsContext;
  /** The source of the visit for reports, such as the leaflet. */
  initiationSource?: string;
  header: ReactNode;
  /** Shown instead of the rest, if the product couldn't be read. */
  error?: ReactNode;
}

/** The page of a product with all its sections. Empty sections are hidden. */
export function ProductPage({
  product,
  isLoaded,
  analyticsContext,
  initiationSource: initiation_source,
  header,
  error,
}: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { setParams } = useNavigation<StackNavigation>();
  const scroller = useRef<ScrollViewInstance>(null);
  const sectionOffsets = useRef<Record<string, number>>({});
  const rememberOffset = (name: string) => (event: LayoutChangeEvent) =>
    void (sectionOffsets.current[name] = event.nativeEvent.layout.y);
  const scrollTo = (name: string) => {
    const y = sectionOffsets.current[name];
    if (y !== undefined) scroller.current?.scrollTo({ y: y - 16, animated: true });
  };

  const { sku, name, sizes = [] } = product;
  // Reports about the product contain its name instead of the screen's.
  const productContext = {
    page: { ...analyticsContext.page, page_id: sku, screen_name: name, initiation_source },
  };
  const lenses = useLenses(product);
  const showPowerField = () => scrollTo('lenses');
  const boughtTogether = useBoughtTogether({
    product,
    lenses,
    analyticsContext: productContext,
    onPowerMissing: showPowerField,
  });
  const addToCartState = useAddToCart({
    product,
    lenses,
    analyticsContext: productContext,
    onPowerMissing: showPowerField,
    onAdded() {
      boughtTogether.markAsAdded();
      scrollTo('together');
    },
  });
  const carouselRecords = useCarouselRecords(product);
  const openRelatedProduct = useOpenRelatedProduct({
    product,
    analyticsContext,
    onPressCurrent: () => scroller.current?.scrollTo({ y: 0, animated: true }),
  });
  const renderSearchedRow = (kind: 'together' | 'recommended') => (
    <SearchedProductsRow
      kind={kind}
      sku={sku}
      analyticsContext={productContext}
      onOpen={openRelatedProduct}
    />
  );

  return (
    <Screen
      header={header}
      scrollViewRef={scroller}
      style={{ padding: 0 }}
      footer={
        isLoaded && (
          <AddToCartButton
            product={product}
            isOptical={lenses.isOptical}
            addToCartState={addToCartState}
            analyticsContext={productContext}
          />
        )
      }
    >
      <View style={styles.page}>
        <ProductData
          product={product}
          isLoaded={isLoaded}
          analyticsContext={productContext}
          onPressRating={() => scrollTo('reviews')}
        />
        {error}
        {!isLoaded && !error && (
          <ProductPageSection>
            <ProductSkeleton hasCardData />
          </ProductPageSection>
        )}
        {isLoaded && (
          <>
            {sizes.length > 1 && (
              <ProductPageSection>
                <Tabs
                  label={t('ProductCard.sizes')}
                  tabs={sizes.map(size => ({ label: size.name ?? '', value: size.sku }))}
                  selectedValue={sku}
                  onSelect={selectedSku => setParams({ item: { sku: selectedSku, initiation_source } })}
                />
              </ProductPageSection>
            )}
            <Highlights facts={product.highlights} />
            <DeferredContent>
              <ShipmentData />
              <DeliveryContainer product={product} />
              {needsPrescription(product) && (
                <ProductPageSection>
                  <RxContainer skuId={sku} isShowConsultNow={product.isShowConsultNow} />
                </ProductPageSection>
              )}
              {lenses.isOptical && <LensPower lenses={lenses} onLayout={rememberOffset('lenses')} />}
              {product.productLink?.length ? (
                <FbtSection
                  boughtTogether={boughtTogether}
                  analyticsContext={productContext}
                  currency={product.currency}
                  onOpen={openRelatedProduct}
                  onLayout={rememberOffset('together')}
                />
              ) : (
                renderSearchedRow('together')
              )}
              <RatingsAndReviews product={product} onLayout={rememberOffset('reviews')} />
              <OfferData sku={sku} />
              <ReturnAndCancel product={product} />
              <Overview product={product} />
              <Specifications product={product} />
              <BundleDealCard
                product={product}
                packs={addToCartState.packs}
                analyticsContext={productContext}
                onPress={addToCartState.openPackSheet}
              />
              {carouselRecords
                ? carouselRecords.map((record, index) => (
                    <ProductCarousels key={index} record={record} page={analyticsContext.page} />
                  ))
                : renderSearchedRow('recommended')}
            </DeferredContent>
          </>
        )}
      </View>
      {addToCartState.addedProducts && (
        <UpsellingBottomSheet
          product={product}
          addedProducts={addToCartState.addedProducts}
          boughtTogether={boughtTogether}
          analyticsContext={analyticsContext}
          onClose={addToCartState.clearAddedProducts}
          onOpen={openRelatedProduct}
        />
      )}
    </Screen>
  );
}

const Styles = ({ surface }: TokenizedTheme) =>
  StyleSheet.create({
    page: { gap: 20, paddingBottom: 24, backgroundColor: surface.surface_card },
  });
