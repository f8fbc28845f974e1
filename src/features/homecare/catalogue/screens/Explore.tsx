import { StackActions, useNavigation, useRoute } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text, View, type ScrollViewInstance } from 'react-native';
import { createEvent } from '@/base/analytics/events';
import { GA_LOG_EVENT_CATEGORIES } from '@/base/analytics/names/pharmacyEvents';
import { COMPONENT_SOURCE_TYPE } from '@/base/constants/content';
import { HomeCareAsyncStorageKey, saveValueToAsyncStorage } from '@/base/helpers/deviceStorage';
import { isEmpty } from '@/base/helpers/json';
import { goBackOrHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { useWhileFocused } from '@/base/navigation/useWhileFocused';
import { CommonImages } from '@/base/pictures/commonImages';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { HomecareAutomationIds } from '@/components/automation/homecareIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { SideMenu } from '@/components/choices/SideMenu';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import { getServiceCategory } from '../../data/catalogue';
import type { HomecareCategory } from '../../data/services';
import { useCareSearch } from '../../logic/useCareSearch';
import { useCartBar } from '../../shared/useCartBar';
import { CategoryTile } from '../components/CategoryTile';
import { getCategoryTiles } from '../logic/getCategoryTiles';

const { HC_EXPLORE } = HomecareAutomationIds;
const readCategories = () => sendRequest(getServiceCategory);
const hasName = (name = '', { name: categoryName = '' }: HomecareCategory) =>
  categoryName.toLowerCase() === name.toLowerCase();

/** All services at home, by category. */
export function Explore({ route: { params } }: ScreenProps<'Explore'>) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const navigation = useNavigation();
  const { name: routeName } = useRoute();
  const search = useCareSearch();
  const query = useQuery({}, readCategories);
  useOnReturn(() => {
    if (query.error) query.refetch();
  });
  const cartBar = useCartBar();
  // Pages outside this repository read both values.
  useWhileFocused(() => {
    store.dispatch(userPreferencesCreators.setFocusedEpharmacyTab('Explore'));
    void saveValueToAsyncStorage(HomeCareAsyncStorageKey.isRefreshSlots, 'true');
  });
  const tiles = useRef<ScrollViewInstance>(null);
  // A link may open this screen again with another category.
  const requestedCategory = params?.servicesCategories;
  const [pressedCategory, setPressedCategory] = useState<{ name?: string; after?: string }>({});
  const selectedCategory =
    pressedCategory.name && pressedCategory.after === requestedCategory
      ? pressedCategory.name
      : requestedCategory;

  function selectCategory(category: HomecareCategory, index: number) {
    setPressedCategory({ name: category.name, after: requestedCategory });
    tiles.current?.scrollTo({ y: 0, animated: true });
    const homecare = t('GAHomecare.purchaseType');
    void createEvent(GA_LOG_EVENT_CATEGORIES.CATEGORY_CLICK, {
      product_type: homecare,
      page_type: homecare,
      section_name: COMPONENT_SOURCE_TYPE.HOMECARE_SERVICE_CATEGORIES,
      screen_name: routeName,
      category_id: category.categoryId,
      category_name: category.name,
      category_position: index + 1,
    });
  }
  return (
    <Screen
      scrolls={false}
      header={
        <WithIconsContainer
          title={t('Explore.exploreServices')}
          handleNavigation={goBackOrHome}
          rightIcon={CommonImages.IC_SEARCH}
          rightIconLabel={t('Homecare.searchPlaceholder')}
          onPressRightIcon={() => search(true)}
        />
      }
      footer={cartBar}
    >
      <QueryBody query={query} isEmpty={isEmpty}>
        {categories => {
          const openCategory =
            categories.find(category => hasName(selectedCategory, category)) ?? categories[0];
          return (
            <View style={styles.columns}>
              <SideMenu
                entries={categories}
                selectedEntry={openCategory}
                onSelect={selectCategory}
                automation={HC_EXPLORE.CATEGORY_VIEW}
                entryAutomation={HC_EXPLORE.CATEGORY_CLICK}
              />
              <ScrollView
                ref={tiles}
                style={styles.parts}
                contentContainerStyle={styles.content}
                {...renderAutomationIDs(HC_EXPLORE.SUB_CATEGORY_VIEW)}
              >
                <Text accessibilityRole="header" style={styles.title}>
                  {openCategory?.name}
                </Text>
                {!!openCategory?.description && <Text style={styles.about}>{openCategory.description}</Text>}
                <View style={styles.tiles}>
                  {getCategoryTiles(openCategory).map(tile => (
                    <CategoryTile
                      key={tile.title}
                      {...tile}
                      onPress={() =>
                        navigation.dispatch(
                          StackActions.push('ServiceAndPackageList', { title: tile.title, type: '' }),
                        )
                      }
                    />
                  ))}
                </View>
              </ScrollView>
            </View>
          );
        }}
      </QueryBody>
    </Screen>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    columns: { flex: 1, flexDirection: 'row' },
    parts: { flex: 1 },
    content: { gap: 8, padding: 16 },
    title: { ...typography.headline_bold, color: text.text_heading },
    about: { ...typography.content_regular, color: text.text_body },
    tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: 12, paddingTop: 8 },
  });
