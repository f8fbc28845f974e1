/*
 * Lists packages page by page and opens the details of the one that is tapped. The route decides
 * between two modes: one category, or all packages with a switch for the exclusive ones. Mode and
 * switch together form the filter of the query, whose items are converted to cards before they are
 * shown. The mode also changes the title, the header and the names sent to analytics.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { analyticsPackagesFilterClick, analyticsSelectPackageEvent } from '@/base/analytics/events/packages';
import { goBackOrHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { SearchImages } from '@/base/pictures/searchImages';
import { useText } from '@/base/texts/text';
import { FilterText } from '@/components/filters/FilterText';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { PagedList } from '@/components/screen/PagedList';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { Screen } from '@/components/screen/Screen';
import type { HealthPackage } from '@/features/doctors/data/types';
import { sendRequest } from '@/server/network/sendRequest';
import { PAGE_SIZE, useInfiniteQuery } from '@/server/network/useInfiniteQuery';
import { getPackageList } from '../../data/packages';
import { toPackageCard } from '../../logic/toPackageCard';
import { HealthCard } from '../../shared/HealthCard';

/**
 * Kept outside the component, so that the list receives the same array in each render.
 */
const rowShapes = [{ height: 116, borderRadius: 12 }];

/** All of our own health packages, or those of one category. */
export function PackageList({ route: { params = {} } }: ScreenProps<'PackageList'>) {
  const t = useText();
  const { navigate } = useNavigation();
  const [isExclusive, setIsExclusive] = useState(false);
  // The category parameters count only if `isCategory` is set. Without it, a `categoryParam` in
  // the route has no effect.
  const { isCategory = false, categoryParam, categoryName } = params;
  // The referrer may lie directly in the params or one level deeper, and the direct one wins. If
  // both are missing, it stays undefined.
  const referrerPage = (params.referrerPage ?? params.navigationParams?.referrerPage)?.toLowerCase();
  // A category takes precedence over the switch, which is hidden in that mode. When the switch is
  // off, its key is left out instead of being sent as `false`.
  const filter = isCategory ? { category: categoryParam } : isExclusive ? { isPellioExclusive: true } : {};
  const packages = useInfiniteQuery(
    filter as { category?: string; isPellioExclusive?: true },
    async (request, pageNumber) => {
      // An answer without `data` counts as an empty page. The page size is the constant exported
      // by useInfiniteQuery, so that the request and the hook agree on how long a full page is.
      const { data = [] } = await sendRequest(getPackageList, {
        params: { pageNumber, pageSize: PAGE_SIZE, ...request },
      });
      return data;
    },
    items => items.map(toPackageCard),
  );

  // `isExclusive` keeps its old value until the next render. The event therefore reads it the
  // other way round: if it is true here, the filter has just been disabled.
  function toggleExclusive() {
    setIsExclusive(!isExclusive);
    analyticsPackagesFilterClick({
      referrerPage,
      selection: isExclusive ? 'filter disabled' : 'filter enabled',
    });
  }
  // Reports the tap before leaving. The section name is null because the packages aren't grouped
  // here.
  function open(item: HealthPackage) {
    analyticsSelectPackageEvent({
      packageItem: item,
      sectionName: null,
      referrerPage,
      screenName: isCategory ? categoryName?.toLowerCase() : 'package listing',
      pageType: isCategory ? 'package categories listing' : 'package page',
    });
    // The details get this list as their referrer, not the page that led to the list.
    navigate('PackageDetails', {
      packageId: item.id,
      referrerPage: 'Package Listing',
      profileId: params.profileId,
    });
  }
  // The screen doesn't scroll itself, because the paged list does. A category without a name gets
  // the general title.
  return (
    <Screen
      scrolls={false}
      header={
        <WithIconsContainer
          title={(isCategory && categoryName) || t('PackageListing.headerTitle')}
          handleNavigation={goBackOrHome}
        />
      }
    >
      <PagedList
        query={packages}
        header={
          isCategory ? undefined : (
            <View style={styles.filters}>
              <FilterText
                label={t('HealthCard.exclusive')}
                isSelected={isExclusive}
                onPress={toggleExclusive}
              />
            </View>
          )
        }
        rowShapes={rowShapes}
        empty={<PlaceholderView image={SearchImages.PACKAGE} title={t('PackageListing.none')} />}
        renderItem={item => <HealthCard item={item} onPressCard={() => open(item)} />}
      />
    </Screen>
  );
}

const styles = StyleSheet.create({ filters: { flexDirection: 'row' } });
