import { useNavigation, useRoute } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text, View, type ScrollViewInstance } from 'react-native';
import { createEvent } from '@/base/analytics/events';
import { AE_CATEGORY } from '@/base/analytics/names/businessLines';
import { GA_MORE } from '@/base/analytics/names/homeEvents';
import { GA_EVENT_PAGE_TYPE } from '@/base/analytics/names/pageTypes';
import { GA_EVENT_SCREEN_NAMES_EPHARMACY } from '@/base/analytics/names/pharmacyNames';
import { isEmpty } from '@/base/helpers/json';
import { useOnVisible } from '@/base/navigation/useOnVisible';
import { useCurrentLanguage, useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { SideMenu } from '@/components/choices/SideMenu';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { joinLabels } from '@/components/visibility/joinLabels';
import { useQuery } from '@/server/network/useQuery';
import { BrandItem } from '../../shared/BrandItem';
import { CategoryTile } from '../../components/CategoryTile';
import { HeaderWithSearch } from '../components/HeaderWithSearch';
import { CategoriesSkeleton } from '../components/ShopSkeletons';
import { TileGrid } from '../../components/TileGrid';
import { openCatalogueLink } from '../../shared/openCatalogueLink';
import { getAnalyticsPage } from '../../shared/analyticsContext';
import { useOpenBrand } from '../../shared/useOpenBrand';
import { readCategories, type ShopCategory } from '../logic/categoryTree';

/** The whole shop by what one looks for: its parts on one side, and what is in them on the other. */
export function Categories() {
  const t = useText();
  const read = useQuery({ language: useCurrentLanguage() }, readCategories);
  // After a failure they are read again when somebody returns.
  useOnVisible(() => read.error && read.refetch());
  return (
    <Screen
      scrolls={false}
      header={
        <HeaderWithSearch
          title={t('EpharmacyComponents.categories')}
          hasWayBack={false}
          pageType={GA_EVENT_PAGE_TYPE.CATEGORY_LISTING_PAGE}
          screenName={GA_EVENT_SCREEN_NAMES_EPHARMACY.CATEGORY_SCREEN}
        />
      }
    >
      <QueryBody query={read} loading={<CategoriesSkeleton />} isEmpty={isEmpty}>
        {categories => <Columns categories={categories} />}
      </QueryBody>
    </Screen>
  );
}

function Columns({ categories }: { categories: ShopCategory[] }) {
  const styles = Styles(useTokenizedTheme());
  const page = getAnalyticsPage(useRoute().params);
  const [chosenId, setChosenId] = useState(categories[0]?.id);
  const chosen = categories.find(({ id }) => id === chosenId) ?? categories[0];
  const panel = useRef<ScrollViewInstance>(null);

  function choose({ id, name }: ShopCategory, index: number) {
    setChosenId(id);
    panel.current?.scrollTo({ y: 0, animated: true });
    const { screen_name, page_type } = page;
    const entry = { clicked_menu: name, ...AE_CATEGORY, position: index + 1, location: '' };
    void createEvent(GA_MORE.MENU_CLICK, { screen_name, page_type, ...entry });
  }
  return (
    <View style={styles.columns}>
      <SideMenu entries={categories} selectedEntry={chosen} onChoose={choose} />
      <ScrollView ref={panel} showsVerticalScrollIndicator={false} contentContainerStyle={styles.panel}>
        {chosen && <Inside category={chosen} />}
      </ScrollView>
    </View>
  );
}

/** What is in a part of the shop. Its parts that are divided further have a heading of their own. */
function Inside({ category: { parts = [], brands } }: { category: ShopCategory }) {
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
  const tiles = (among: readonly ShopCategory[], whole?: ShopCategory) => (
    <TileGrid items={whole ? [whole, ...among] : among} columns={2}>
      {part => (
        <CategoryTile
          name={part === whole ? t('pellioHomeScreen.viewAllButton') : part.name}
          label={part === whole ? joinLabels(t('pellioHomeScreen.viewAllButton'), part.name) : undefined}
          image={part.image}
          onPress={() => open(part)}
        />
      )}
    </TileGrid>
  );
  const undivided = parts.filter(part => !part.parts);
  return (
    <>
      {parts
        .filter(part => part.parts)
        .map(part => (
          <View key={part.id} style={styles.group}>
            <Text accessibilityRole="header" style={styles.heading}>
              {part.name}
            </Text>
            {tiles(part.parts!, part)}
          </View>
        ))}
      {!!undivided.length && tiles(undivided)}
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
