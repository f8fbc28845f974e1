import { useRoute } from '@react-navigation/native';
import { useEffect } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { analyticsSearchSelectItemEvent } from '@/base/analytics/events/homecare';
import { analyticsSearchNoResultFound } from '@/base/analytics/events/search';
import { DATATYPE } from '@/base/helpers/homecareNeeds';
import { goBackOrHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { CommonImages } from '@/base/pictures/commonImages';
import { SearchImages } from '@/base/pictures/searchImages';
import { useText } from '@/base/texts/text';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { SearchHeader } from '@/components/search/SearchHeader';
import { sendRequest } from '@/server/network/sendRequest';
import { getWishListHomecareSkuIDs } from '../../data/savedServices';
import type { HomecareItem } from '../../data/services';
import { SERVICE_TYPE } from '../../logic/careSlots';
import { useCareSearch } from '../../logic/useCareSearch';
import { useSavedServices } from '../../logic/useSavedServices';
import { useServicePage } from '../../logic/useServicePage';
import { ServiceCartItem } from '../../shared/ServiceCartItem';
import { useCartBar } from '../../shared/useCartBar';
import { ListHeader } from '../components/ListHeader';
import { Pager } from '../components/Pager';
import { useServiceList } from '../logic/useServiceList';

const readIds = () => sendRequest(getWishListHomecareSkuIDs);
const fullListTitles: readonly string[] = [SERVICE_TYPE.allService, SERVICE_TYPE.allPackage];
const kinds: readonly string[] = [DATATYPE.SERVICES, DATATYPE.PACKAGES];

/** Services and packages at home: those of a category, all of them, or the results of a search. */
export function ServiceList({ route: { params = {} } }: ScreenProps<'ServiceAndPackageList'>) {
  const t = useText();
  const { name: routeName } = useRoute();
  const openSearch = useCareSearch();
  const openPage = useServicePage();
  const cartBar = useCartBar();
  const list = useServiceList(params);
  const { title = '', headerTitle, type = '', search } = params;
  const { saved, change } = useSavedServices(readIds, {
    screenName: t(search ? 'ServiceAndPackage.searchPage' : 'ServiceAndPackage.ProductListingPage'),
    route: { name: routeName, params: { title } },
    listing: t('ServiceAndPackage.packagesAndServices'),
  });
  const { data: currentPage } = list.query;
  useEffect(() => {
    if (search && currentPage && !currentPage.items.length)
      void analyticsSearchNoResultFound(search, t('GAHomecare.purchaseType'));
  }, [currentPage]);
  const isMixed =
    !params.data && !kinds.includes(type.toLowerCase()) && !fullListTitles.includes(title.toLowerCase());

  function open(item: HomecareItem) {
    void analyticsSearchSelectItemEvent({
      item,
      sectionName: title,
      screenName: routeName,
      pageType: routeName,
    });
    openPage?.(item);
  }
  return (
    <Screen
      scrolls={false}
      header={
        search ? (
          <SearchHeader
            showButton
            hideclose
            value={search}
            placeholderText={t('ServiceAndPackage.searchPlaceholder')}
            onPress={() => openSearch(false, { search, title })}
          />
        ) : (
          <WithIconsContainer
            title={headerTitle || title || list.category}
            handleNavigation={goBackOrHome}
            rightIcon={CommonImages.IC_SEARCH}
            rightIconLabel={t('Homecare.searchPlaceholder')}
            onPressRightIcon={() => openSearch(true, { title })}
          />
        )
      }
      footer={cartBar}
    >
      <View style={styles.head}>
        <ListHeader list={list} isMixed={isMixed} />
      </View>
      <QueryBody
        query={list.query}
        isEmpty={({ items }) => !items.length}
        empty={
          <PlaceholderView
            image={SearchImages.NO_SEARCH_FOUND}
            title={t(
              currentPage?.isServed === false
                ? 'OrderConfirmation.noLocationAvailable'
                : 'ServiceAndPackage.noResultsFound',
            )}
            description={t(
              currentPage?.isServed === false
                ? 'OrderConfirmation.noLocationMessage'
                : 'ServiceAndPackage.noResultsFoundDesc',
            )}
          />
        }
      >
        {({ items, pages }) => (
          <FlatList
            key={list.page}
            data={items}
            keyExtractor={({ hisid }) => String(hisid)}
            contentContainerStyle={styles.list}
            renderItem={({ item }) => {
              const isSaved = !!saved.data?.includes(String(item.hisid));
              return (
                <ServiceCartItem
                  isWide
                  item={item}
                  onPress={() => open(item)}
                  isSaved={isSaved}
                  onChangeSaved={() => change(item, isSaved)}
                  analyticsContext={{ sectionName: title, screenName: routeName, pageType: routeName }}
                />
              );
            }}
            ListFooterComponent={<Pager page={list.page} pages={pages} onTurn={list.turnTo} />}
          />
        )}
      </QueryBody>
    </Screen>
  );
}

const styles = StyleSheet.create({
  head: { paddingHorizontal: 16, paddingTop: 12 },
  list: { gap: 16, padding: 16 },
});
