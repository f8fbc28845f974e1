import { useNavigation, useRoute } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text, View, type ScrollViewInstance } from 'react-native';
import { createEvent } from '@/base/analytics/events';
import { AE_CATEGORY } from '@/base/analytics/names/businessLines';
import { GA_MORE } from '@/base/analytics/names/homeEvents';
import { GA_EVENT_PAGE_TYPE } from '@/base/analytics/names/pageTypes';
import { GA_EVENT_SCREEN_NAMES_EPHARMACY } from '@/base/analytics/names/pharmacyNames';
import { isEmpty } from '@/base/helpers/json';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { decodeEntities } from '@/base/texts/decodeEntities';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useCurrentLanguage, useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { SideMenu } from '@/components/choices/SideMenu';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { joinLabels } from '@/components/visibility/joinLabels';
import { useQuery } from '@/server/network/useQuery';
import { CategoryTile } from '../../components/CategoryTile';
import { TileGrid } from '../../components/TileGrid';
import { getAnalyticsPage } from '../../shared/analyticsContext';
import { BrandItem } from '../../shared/BrandItem';
import { openCatalogueLink } from '../../shared/openCatalogueLink';
import { useOpenBrand } from '../../shared/useOpenBrand';
import { HeaderWithSearch } from '../components/HeaderWithSearch';
import { CategoriesSkeleton } from '../components/ShopSkeletons';
import { readCategories, type ShopCategory } from '../logic/categoryTree';

/** All categories of the shop: a menu at the side, and the content of the selected category. */
export function Categories() {
  const t = useText();
  const query = useQuery({ language: useCurrentLanguage() }, readCategories);
  useOnReturn(query.refetch);
  return (
    <Screen
      scrolls={false}
      header={
        <HeaderWithSearch
          title={t('EpharmacyComponents.categories')}
          hasBackButton={false}
          pageType={GA_EVENT_PAGE_TYPE.CATEGORY_LISTING_PAGE}
          screenName={GA_EVENT_SCREEN_NAMES_EPHARMACY.CATEGORY_SCREEN}
        />
      }
    >
      <QueryBody query={query} loading={<CategoriesSkeleton />} isEmpty={isEmpty}>
        {categories => <CategoryColumns categories={categories} />}
      </QueryBody>
    </Screen>
  );
}

function CategoryColumns({ categories }: { categories: ShopCategory[] }) {
  const styles = Styles(useTokenizedTheme());
  const page = getAnalyticsPage(useRoute().params);
  const [selectedId, setSelectedId] = useState(categories[0]?.id);
  const selectedCategory = categories.find(({ id }) => id === selectedId) ?? categories[0];
  const panel = useRef<ScrollViewInstance>(null);

  function selectCategory({ id, name }: ShopCategory, index: number) {
    setSelectedId(id);
    panel.current?.scrollTo({ y: 0, animated: true });
    const { screen_name, page_type } = page;
    const entry = { clicked_menu: name, ...AE_CATEGORY, position: index + 1, location: '' };
    void createEvent(GA_MORE.MENU_CLICK, { screen_name, page_type, ...entry });
  }
  return (
    <View style={styles.columns}>
      <SideMenu entries={categories} selectedEntry={selectedCategory} onSelect={selectCategory} />
      <ScrollView ref={panel} showsVerticalScrollIndicator={false} contentContainerStyle={styles.panel}>
        {selectedCategory && <CategoryContent category={selectedCategory} />}
      </ScrollView>
    </View>
  );
}

/** The content of a category. Each subcategory that has subcategories itself gets a heading. */
function CategoryContent({ category: { subcategories = [], brands } }: { category: ShopCategory }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const openBrand = useOpenBrand();
  const { navigate } = useNavigation();
  const page = getAnalyticsPage(useRoute().params);

  function open({ id, name, link }: ShopCategory) {
    if (link) return openCatalogueLink(link);
    navigate('EpharmacySearchResult', {
      item: { id, name, categoryId: id },
      referrer_page: page.screen_name,
    });
  }
  const renderTiles = (categories: readonly ShopCategory[], parentCategory?: ShopCategory) => (
    <TileGrid items={parentCategory ? [parentCategory, ...categories] : categories} columns={2}>
      {category => (
        <CategoryTile
          name={category === parentCategory ? t('pellioHomeScreen.viewAllButton') : category.name}
          label={
            category === parentCategory
              ? joinLabels(t('pellioHomeScreen.viewAllButton'), decodeEntities(category.name))
              : undefined
          }
          image={category.image}
          onPress={() => open(category)}
        />
      )}
    </TileGrid>
  );
  const withoutSubcategories = subcategories.filter(category => !category.subcategories);
  return (
    <>
      {subcategories
        .filter(category => category.subcategories)
        .map(category => (
          <View key={category.id} style={styles.group}>
            <Text accessibilityRole="header" style={styles.heading}>
              {preventLineBreaks(category.name)}
            </Text>
            {renderTiles(category.subcategories!, category)}
          </View>
        ))}
      {!!withoutSubcategories.length && renderTiles(withoutSubcategories)}
      {!!brands.length && (
        <View style={styles.group}>
          <Text accessibilityRole="header" style={styles.heading}>
            {t('Categories.FeaturedBrands')}
          </Text>
          <TileGrid items={brands} columns={2}>
            {(brand, index) => (
              <BrandItem title={brand.title} image={brand.image} onPress={() => openBrand(brand, index)} />
            )}
          </TileGrid>
        </View>
      )}
    </>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    columns: { flex: 1, flexDirection: 'row' },
    panel: { gap: 24, padding: 16 },
    group: { gap: 12 },
    heading: { ...typography.subhead_bold, color: text.text_heading },
  });
