import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { analyticsViewProduct } from '@/base/analytics/events/pharmacy';
import { userZoneValueSendToAPIs } from '@/base/helpers/zones';
import { goBackOrHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';

import { languageInUse, useText } from '@/base/texts/text';
import { keepTogether } from '@/base/texts/keepTogether';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Tabs } from '@/components/choices/Tabs';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { RenderHTML } from '@/components/html/RenderHTML';
import { Graphic } from '@/components/images/Graphic';
import { Price } from '@/components/money/Price';
import { ReadBody } from '@/components/screen/ReadBody';
import { Screen } from '@/components/screen/Screen';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';
import { ProductAction } from '../../components/ProductAction';
import { ProductPromise, ProductTags } from '../../components/ProductFacts';
import { RxContainer } from '../components/RxContainer';
import { getProductDetailsPDPVendure } from '../../data/products';
import type { ProductDetails as Details } from '../../data/types';
import { ProductRow } from '../../shared/ProductRow';
import { SaveMark } from '../../shared/SaveMark';
import type { Surroundings } from '../../shared/surroundings';
import { useSavedProducts } from '../../shared/useSavedProducts';

/** One product: what it is for, its sizes, and what goes well with it. */
export function ProductDetails({ route: { params } }: ScreenProps<'ProductDetails'>) {
  const t = useText();
  const { sku } = params.item;
  const page = useRead({ sku }, async wanted => {
    const asked = userZoneValueSendToAPIs({ languageCode: languageInUse(), pageType: 'pdp', ...wanted });
    const { body } = await ask(getProductDetailsPDPVendure, { params: asked as { sku: string } });
    return body!;
  });
  const around = { page: { ...params, page_id: sku } };
  useEffect(() => {
    if (page.data) void analyticsViewProduct({ ...around.page, item: page.data });
  }, [page.data]);

  return (
    <Screen
      header={
        <WithIconsContainer title={t('ProductDetail.ProductDetailHeader')} handleNavigation={goBackOrHome} />
      }
      style={{ padding: 0 }}
      footer={page.data && <ProductAction key={sku} product={page.data} around={around} />}
    >
      <ReadBody read={page}>{product => <Body product={product} around={around} />}</ReadBody>
    </Screen>
  );
}

function Body({ product, around }: { product: Details; around: Surroundings }) {
  const t = useText();
  const theme = useTokenizedTheme();
  const styles = Styles(theme);
  const { setParams } = useNavigation<any>();
  const saved = useSavedProducts({ ...around, section: t('ProductDetail.ProductDetailHeader') });
  const isSaved = saved.isSaved(product);
  const { price, specialPrice = price, sizes = [], productLink = [] } = product;
  const picture = product.mediaGalleryEntries?.[0]?.file ?? product.small_image;
  return (
    <View style={styles.page}>
      <Graphic source={picture} style={styles.picture} />
      <View style={styles.words}>
        <View style={styles.head}>
          <View style={styles.names}>
            <Text style={styles.brand}>{product.brandDetails?.brandName}</Text>
            <Text accessibilityRole="header" style={styles.name}>
              {keepTogether(product.name)}
            </Text>
          </View>
          {!saved.isGuest && !product.isRxRequired && (
            <SaveMark
              label={t(isSaved ? 'ProductCard.unsave' : 'ProductCard.save', { name: product.name })}
              isSaved={isSaved}
              onPress={() => saved.change(product)}
            />
          )}
        </View>
        <Price amount={specialPrice} before={price} currency={product.currency} size="large" />
        <View style={styles.tags}>
          <ProductTags product={product} />
        </View>
        <ProductPromise product={product} />
      </View>
      {sizes.length > 1 && (
        <View style={styles.inset}>
          <Tabs
            label={t('ProductCard.sizes')}
            tabs={sizes.map(({ sku, name = '' }) => ({ label: name, value: sku }))}
            chosen={product.sku}
            onChoose={sku => setParams({ item: { sku } })}
          />
        </View>
      )}
      {product.isRxRequired && (
        <View style={styles.inset}>
          <RxContainer skuId={product.sku} isShowConsultNow={product.isShowConsultNow} />
        </View>
      )}
      {!!product.description && (
        <View style={styles.words}>
          <Text accessibilityRole="header" style={styles.title}>
            {t('ProductDetail.Overview')}
          </Text>
          <RenderHTML theme={theme} text={product.description} />
        </View>
      )}
      {!!productLink.length && (
        <View style={styles.together}>
          <Text accessibilityRole="header" style={[styles.title, styles.inset]}>
            {t('ProductDetail.FrequentlyBoughtTogether')}
          </Text>
          <ProductRow
            products={productLink}
            around={{ ...around, section: t('ProductDetail.FrequentlyBoughtTogether') }}
          />
        </View>
      )}
    </View>
  );
}

const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    page: { gap: 16, paddingBottom: 24, backgroundColor: surface.surface_card },
    picture: { alignSelf: 'center', width: 240, height: 240, marginTop: 16 },
    words: { gap: 8, paddingHorizontal: 16 },
    tags: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
    head: { flexDirection: 'row', gap: 8 },
    names: { flex: 1, gap: 8 },
    brand: { ...typography.content_semibold, color: text.text_body },
    name: { ...typography.large_title_bold, color: text.text_heading },
    title: { ...typography.subhead_bold, color: text.text_heading },
    inset: { paddingHorizontal: 16 },
    together: { gap: 12 },
  });
