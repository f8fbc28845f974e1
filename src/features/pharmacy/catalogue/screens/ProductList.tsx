import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { GA_EVENT_PAGE_TYPE } from '@/base/analytics/names/pageTypes';
import { GA_EVENT_SCREEN_NAMES_EPHARMACY } from '@/base/analytics/names/pharmacyNames';
import { SEARCH_TYPE } from '@/base/helpers/businessLines';
import { globalSearchNavigation } from '@/base/helpers/globalSearch';
import { truncate } from '@/base/helpers/searchTexts';
import { isRoute } from '@/base/navigation/ref';
import type { ScreenProps, StackNavigation } from '@/base/navigation/routes';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Skeleton } from '@/components/loaders/Skeleton';
import { PagedList } from '@/components/screen/PagedList';
import { Screen } from '@/components/screen/Screen';
import { SearchHeader } from '@/components/search/SearchHeader';
import { BannersCarousel } from '../../components/BannersCarousel';
import { NoProducts } from '../components/NoProducts';
import { OthersBuy } from '../components/OthersBuy';
import { CartIcon } from '../../components/CartIcon';
import { ProductPair } from '../../components/ProductPair';
import { EpharmacyFilterModal } from '../components/EpharmacyFilterModal';
import { FilterHeader } from '../components/FilterHeader';
import { getPageId, listOf, textOf, type ProductListParams } from '../../logic/productSource';
import { useListOffers } from '../logic/useListOffers';
import { useProductList } from '../logic/useProductList';
import { getAnalyticsPage, type AnalyticsContext } from '../../shared/analyticsContext';
import { useSavedProducts } from '../../shared/useSavedProducts';
import { LiveText } from '@/components/visibility/LiveText';

export const ProductList = ({ route: { params = {} } }: ScreenProps<'EpharmacySearchResult'>) => (
  // A link can give the open screen other parameters: that is another list.
  <Products key={JSON.stringify([listOf(params), params.q])} params={params} />
);

/** What reports call the list of a category or a brand: nobody has searched for it. */
const OF_ONE_KIND = 'product listing page';

/** The most letters of the search that are shown in the title. */
const MOST_SHOWN = 30;

const card = { flex: 1, height: 328, borderRadius: 12 };
const pair = [[card, card]];

const chip = { height: 44, borderRadius: 22 };
const filters = [
  { ...chip, width: 42 },
  { ...chip, width: 100 },
  { ...chip, width: 130 },
  { ...chip, width: 130 },
];
const count = { width: 90, height: 16 };

const OFFER_RATIO = 3;
const offersShape = [{ aspectRatio: OFFER_RATIO, borderRadius: 8 }];
const offersPlace = {
  screenName: GA_EVENT_SCREEN_NAMES_EPHARMACY.PHARMA_SEARCH_RESULT,
  pageType: GA_EVENT_PAGE_TYPE.SEARCH_RESULT_PAGE,
  slot: 'PLP - Top',
};

/** All products of a category, a brand, an offer or a search. */
function Products({ params }: { params: ProductListParams }) {
  const t = useText();
  const navigation = useNavigation<StackNavigation>();
  const styles = Styles(useTokenizedTheme());
  const list = useProductList(params);
  const { pages, total } = list;
  const { offers, isLoading: areOffersLoading } = useListOffers(params);
  const [isFilterOpen, setIsFilterOpen] = useState(false);
  const text = textOf(params);
  const heading = list.name ?? params.title ?? params.item?.name;
  const page_id = getPageId(params) ?? null;
  const around: AnalyticsContext = {
    page: {
      ...getAnalyticsPage(params),
      ...(page_id && { page_type: params.dynamic_props?.page_type ?? OF_ONE_KIND }),
      page_id,
    },
  };
  const saved = useSavedProducts(around);

  const search = () =>
    globalSearchNavigation(
      !params.fromGlobalSearch,
      {
        moduleType: SEARCH_TYPE.EPHARMACY,
        referrerPage: 'EpharmacySearchResult',
        eventPageType: GA_EVENT_PAGE_TYPE.SEARCH_RESULT_PAGE,
        eventScreenName: GA_EVENT_SCREEN_NAMES_EPHARMACY.PHARMA_SEARCH_RESULT,
        pellioCategory: params.dynamic_props?.pellio_category ?? params.pellio_category,
        text,
      },
      navigation,
    );

  // What is chosen can be changed while the list is on its way.
  const isOnItsWay = pages.isLoading && list.facets.length > 0;
  const hasFilters = total > 0 || list.chosen > 0 || list.isFlash || isOnItsWay;

  const header = (
    <View style={styles.header}>
      {!!heading && (
        <Text accessibilityRole="header" style={styles.heading}>
          {heading}
          {!!params.secondaryTitle && <Text style={styles.more}>{` ${params.secondaryTitle}`}</Text>}
        </Text>
      )}
      {/* Their place is kept: what stands below would move while somebody reads it. */}
      {areOffersLoading && <Skeleton shapes={offersShape} style={styles.offersToCome} />}
      {offers.length > 0 && (
        <View style={styles.offers}>
          <BannersCarousel section={{ items: offers }} ratio={OFFER_RATIO} place={offersPlace} />
        </View>
      )}
      {hasFilters && <FilterHeader list={list} onOpen={() => setIsFilterOpen(true)} />}
      {total > 0 && (
        <LiveText
          // Every screen has a heading, by which a screen reader finds its beginning.
          accessibilityRole={heading ? undefined : 'header'}
          style={styles.count}
        >
          {t('ProductList.found', { count: total })}
        </LiveText>
      )}
      {!!list.answer?.scheduledDeliveryMessage && (
        <Text style={styles.count}>{list.answer.scheduledDeliveryMessage}</Text>
      )}
    </View>
  );

  return (
    <Screen
      scrolls={false}
      header={
        <SearchHeader
          value={truncate(text, MOST_SHOWN)}
          placeholderText={t('EpharmacyHome.searchPlaceholder')}
          showButton
          hideclose
          onPress={search}
          barcodeScanIconEnabled={isRoute('VelmoLens')}
          route={{ params }}
          end={<CartIcon />}
        />
      }
    >
      <PagedList
        pages={pages}
        header={heading || hasFilters ? header : undefined}
        rowShapes={pair}
        firstShapes={hasFilters ? [count] : [filters, count]}
        empty={
          <NoProducts
            suggestions={list.answer?.didYouMeanData ?? []}
            others={list.others}
            params={params}
            around={around}
            onClear={list.chosen || list.isFlash ? list.clear : undefined}
          />
        }
        // Where all that fits is sold out, there is something else to choose from.
        below={list.answer?.data?.length ? undefined : <OthersBuy row={list.others} around={around} />}
        renderItem={({ products }) => <ProductPair products={products} around={around} saved={saved} />}
      />
      <EpharmacyFilterModal list={list} visible={isFilterOpen} onClose={() => setIsFilterOpen(false)} />
    </Screen>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    header: { gap: 12 },
    // They reach to the edges of the window.
    offers: { marginHorizontal: -16 },
    // Room for the dots below the offers.
    offersToCome: { paddingBottom: 44 },
    heading: { ...typography.large_title_bold, color: text.text_heading },
    more: { ...typography.content_regular, color: text.text_body },
    count: { ...typography.subhead_regular, color: text.text_body },
  });
