import { useNavigation } from '@react-navigation/native';
import { ScrollView, StyleSheet, View } from 'react-native';
import { analyticsCategroyClick } from '@/base/analytics/events/content';
import { GA_LOG_EVENT_HOME } from '@/base/analytics/names/pharmacyEvents';
import { CATEGORIES, GA_EVENT_SCREEN_NAMES_EPHARMACY } from '@/base/analytics/names/pharmacyNames';
import { overScrollMode } from '@/base/helpers/screenSize';
import { CommonAutomationIds } from '@/components/automation/commonIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { HeaderView } from '@/components/headers/HeaderView';
import { CategoryTile } from '../../components/CategoryTile';
import { TileGrid } from '../../components/TileGrid';
import { openCatalogueLink } from '../../shared/openCatalogueLink';
import { getColumnCount, type SectionWithKind, type LandingSectionItem } from '../logic/pageSections';

const ids = CommonAutomationIds.HOME_CATEGORY_LIST_PRODUCTS;

/** Categories as tiles: in a grid with three columns, or in two rows that scroll sideways together. */
export function CategoryListGrid({ section }: { section: SectionWithKind }) {
  const { navigate } = useNavigation();
  const { items, title, viewAllRedirectNative: viewAllLink, kind } = section;

  function openAll() {
    if (!viewAllLink?.includes('/all')) return openCatalogueLink(viewAllLink!);
    const [{ categoryId } = {}] = items;
    const params = { parentId: categoryId, categoryId, isFromCategory: true };
    navigate('TabBar', { screen: 'Categories', params: { screen: 'Categories', params } }, { pop: true });
  }
  function open(item: LandingSectionItem, index: number) {
    const { categoryId, name, redirectNative: link } = item;
    if (link) openCatalogueLink(link);
    else if (categoryId) {
      const referrer_page = GA_EVENT_SCREEN_NAMES_EPHARMACY.PHARMACY_LANDING_PAGE;
      navigate('EpharmacySearchResult', { item: { categoryId, name }, referrer_page });
    }
    analyticsCategroyClick({
      category: item,
      section: CATEGORIES.POPULAR,
      position: index + 1,
      event: GA_LOG_EVENT_HOME.CATEGORY_CLICK,
      screenName: GA_EVENT_SCREEN_NAMES_EPHARMACY.PHARMACY_LANDING_PAGE,
    });
  }

  const isGrid = kind === 'categoryListGrid';
  const columns = isGrid ? 3 : getColumnCount(items.length);
  const tiles = (
    <TileGrid items={items} columns={columns}>
      {(item, index) => (
        <CategoryTile name={item.name ?? ''} image={item.image} onPress={() => open(item, index)} />
      )}
    </TileGrid>
  );
  return (
    <View {...renderAutomationIDs(ids.CATEGORY_PRODUCTS_AE)}>
      <HeaderView
        title={title}
        viewAll={!!viewAllLink}
        viewAllAutomationID={ids.VIEW_ALL_AE}
        onPressViewAll={openAll}
      />
      {isGrid ? (
        <View style={styles.inset}>{tiles}</View>
      ) : (
        <ScrollView
          horizontal
          showsHorizontalScrollIndicator={false}
          {...overScrollMode}
          contentContainerStyle={styles.inset}
        >
          <View style={{ width: columns * TILE }}>{tiles}</View>
        </ScrollView>
      )}
    </View>
  );
}

const TILE = 108;
const styles = StyleSheet.create({ inset: { paddingHorizontal: 16 } });
