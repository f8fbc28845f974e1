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
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Skeleton } from '@/components/loaders/Skeleton';
import { PagedList } from '@/components/screen/PagedList';
import { Screen } from '@/components/screen/Screen';
import { SearchHeader } from '@/components/search/SearchHeader';
import { LiveText } from '@/components/visibility/LiveText';
import { BannersCarousel, OFFER_RATIO } from '../../components/BannersCarousel';
import { CartIcon } from '../../components/CartIcon';
import { ProductPair } from '../../components/ProductPair';
import { getPageId, getListKey, getSearchText, type ProductListParams } from '../../logic/productSource';
import { getAnalyticsPage, type AnalyticsContext } from '../../shared/analyticsContext';
import { useSavedProducts } from '../../shared/useSavedProducts';
import { AlsoBoughtProducts } from '../components/AlsoBoughtProducts';
import { EpharmacyFilterModal } from '../components/EpharmacyFilterModal';
import { FilterHeader } from '../components/FilterHeader';
import { NoProducts } from '../components/NoProducts';
import { useListOffers } from '../logic/useListOffers';
import { useProductList } from '../logic/useProductList';

export const ProductList = ({ route: { params = {} } }: ScreenProps<'EpharmacySearchResult'>) => (
  // A link can change the parameters of the open screen. The key makes sure that another list starts with a new state.
  <Products key={JSON.stringify([getListKey(params), params.q])} params={params} />
);

/** The page type of a category or a brand in reports, since the user hasn't searched for it. */
const LISTING_PAGE = 'product listing page';

/** The maximum length of the search text in the title. */
const MAX_TITLE_LENGTH = 30;

const cardShape = { flex: 1, height: 328, borderRadius: 12 };
const rowShapes = [[cardShape, cardShape]];

const chipShape = { height: 44, borderRadius: 22 };
const filterShapes = [
  { ...chipShape, width: 42 },
  { ...chipShape, width: 100 },
  { ...chipShape, width: 130 },
  { ...chipShape, width: 130 },
];
const countShape = { width: 90, height: 16 };

const offersShape = [{ aspectRatio: OFFER_RATIO, borderRadius: 8 }];
const offersAnalytics = {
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
  const text = getSearchText(params);
  const heading = list.name ?? params.title ?? params.item?.name;
  const page_id = getPageId(params) ?? null;
  const analyticsContext: AnalyticsContext = {
    page: {
      ...getAnalyticsPage(params),
      ...(page_id && { page_type: params.dynamic_props?.page_type ?? LISTING_PAGE }),
      page_id,
    },
  };
  const savedProducts = useSavedProducts(analyticsContext);

  const openSearch = () =>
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

  // The user can change the filters while the list is loading.
  const isReloading = pages.isFetching && list.facets.length > 0;
  const hasFilters = total > 0 || list.selectedCount > 0 || list.isFlash || isReloading;

  const header = (
    <View style={styles.header}>
      {!!heading && (
        <Text accessibilityRole="header" style={styles.heading}>
          {preventLineBreaks(heading)}
          {!!params.secondaryTitle && (
            <Text style={styles.more}>{` ${preventLineBreaks(params.secondaryTitle)}`}</Text>
          )}
        </Text>
      )}
      {/* Reserves the space of the offers, so that the content below doesn't move while the user reads it. */}
      {areOffersLoading && <Skeleton shapes={offersShape} style={styles.offersToCome} />}
      {offers.length > 0 && (
        <View style={styles.offers}>
          <BannersCarousel section={{ items: offers }} analytics={offersAnalytics} />
        </View>
      )}
      {hasFilters && <FilterHeader list={list} onOpen={() => setIsFilterOpen(true)} />}
      {total > 0 && (
        <LiveText
          // Every screen needs a heading, by which users of screen readers find its beginning.
          accessibilityRole={heading ? undefined : 'header'}
          style={styles.count}
        >
          {t('ProductList.found', { count: total })}
        </LiveText>
      )}
      {!!list.answer?.scheduledDeliveryMessage && (
        <Text style={styles.count}>{preventLineBreaks(list.answer.scheduledDeliveryMessage)}</Text>
      )}
    </View>
  );

  return (
    <Screen
      scrolls={false}
      header={
        <SearchHeader
          value={truncate(text, MAX_TITLE_LENGTH)}
          placeholderText={t('EpharmacyHome.searchPlaceholder')}
          showButton
          hideclose
          onPress={openSearch}
          barcodeScanIconEnabled={isRoute('VelmoLens')}
          route={{ params }}
          end={<CartIcon />}
        />
      }
    >
      <PagedList
        query={pages}
        header={heading || hasFilters ? header : undefined}
        rowShapes={rowShapes}
        firstShapes={hasFilters ? [countShape] : [filterShapes, countShape]}
        empty={
          <NoProducts
            suggestions={list.answer?.didYouMeanData ?? []}
            alsoBought={list.alsoBought}
            params={params}
            analyticsContext={analyticsContext}
            onClear={list.selectedCount || list.isFlash ? list.clearFilters : undefined}
          />
        }
        // If all results are sold out, other products are shown below them.
        below={
          list.answer?.data?.length ? undefined : (
            <AlsoBoughtProducts row={list.alsoBought} analyticsContext={analyticsContext} />
          )
        }
        renderItem={({ products }) => (
          <ProductPair
            products={products}
            analyticsContext={analyticsContext}
            savedProducts={savedProducts}
          />
        )}
      />
      <EpharmacyFilterModal list={list} visible={isFilterOpen} onClose={() => setIsFilterOpen(false)} />
    </Screen>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    header: { gap: 12 },
    // The offers extend to the edges of the window.
    offers: { marginHorizontal: -16 },
    // Space for the dots below the offers.
    offersToCome: { paddingBottom: 44 },
    heading: { ...typography.large_title_bold, color: text.text_heading },
    more: { ...typography.content_regular, color: text.text_body },
    count: { ...typography.subhead_regular, color: text.text_body },
  });
