/*
 * Shows one saved list at a time, with tabs to switch between them when more than one is active.
 * The app configuration decides which entries of `lists` are offered, and the selected name then
 * picks the title, the content component and the optional analytics view from the same entry. The
 * route params go on to the content and also decide where the back button leads. Each change of
 * the selected list can send a screen view.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import { analyticsScreenView } from '@/base/analytics/screenView';
import { LISTS_CHIPS } from '@/base/constants/app';
import { HOMECARE_PAGE } from '@/base/constants/homecare';
import { App_Common_Configs } from '@/base/helpers/flagsAppCommon';
import { goBackOrHome, openHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { useText, type TextKey } from '@/base/texts/text';
import { Tabs } from '@/components/choices/Tabs';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { Screen } from '@/components/screen/Screen';
import { SavedServices } from '@/features/homecare/shared/SavedServices';
import { ShoppingList } from '@/features/pharmacy/shared/ShoppingList';
import { FavouriteDoctors } from '../components/FavouriteDoctors';

type Params = ScreenProps<'MyDoctor'>['route']['params'];

/** The details of the page for analytics. The screen that opens this one can pass its own. */
const getPageDetails = ({ dynamic_props: dynamicProps, ...rest }: NonNullable<Params> = {}) => ({
  screen_name: dynamicProps?.screen_name ?? rest.screen_name ?? GA_TABBAR_EVENT.PAGE_SHOPPING_LIST,
  page_type: dynamicProps?.page_type ?? rest.page_type ?? GA_SCREEN_VIEW.WISHLIST_PAGE,
  page_id: dynamicProps?.page_id,
  referrer_page: rest.referrer_page,
});

interface List {
  title: TextKey;
  content: (props: { params: Params }) => React.JSX.Element;
  /** The name of the list in analytics, if it counts as a separate page. */
  view?: { screenName: string; category: string };
}

const lists: Record<string, List> = {
  [LISTS_CHIPS.MY_DOCTORS]: { title: 'DoctorFilter.titleMyDoctor', content: FavouriteDoctors },
  [LISTS_CHIPS.SHOPPING_LIST]: {
    title: 'MyShoppingList.header',
    // Page details come from `dynamic_props` first, then from the params themselves, then from the
    // defaults. Without params, the page is reported as PAGE_SHOPPING_LIST with the type
    // WISHLIST_PAGE.
    content: ({ params }) => <ShoppingList page={getPageDetails(params)} location="lists" />,
    view: { screenName: GA_TABBAR_EVENT.PAGE_SHOPPING_LIST, category: GA_TABBAR_EVENT.PHARMACY_CATEGORY },
  },
  [LISTS_CHIPS.HOMECARE]: {
    title: 'MyShoppingList.Homecare',
    content: SavedServices,
    view: { screenName: HOMECARE_PAGE.PAGE_SHOPPING_LIST, category: GA_TABBAR_EVENT.HOMECARE_CATEGORY },
  },
};

function useLists() {
  const { wishlists = [] } = App_Common_Configs.APP_CONFIG_FLAGS?.app_common ?? {};
  // A list without a flag counts as inactive, just like one whose flag is off.
  const isActive = (name: string) => !!wishlists.find(({ tab }) => tab === name)?.active;
  // The tabs follow the order of `lists`, not the order of the flags, and a flag for an unknown
  // tab has no effect.
  const activeLists = Object.keys(lists).filter(isActive);
  // The result is never empty, which lets the screen read the first name without a check.
  return activeLists.length ? activeLists : [LISTS_CHIPS.MY_DOCTORS];
}

/** The patient's saved lists: doctors, products, and services for care at home. */
export function MyLists({ route: { params } }: ScreenProps<'MyDoctor'>) {
  const t = useText();
  const listNames = useLists();
  // The first active list is taken on the first render only. If the flags change later, the
  // selection stays as it is.
  const [selectedList, setSelectedList] = useState(listNames[0]!);
  const { title, content: Content, view } = lists[selectedList]!;
  useEffect(() => {
    // The doctors have no `view`, so selecting them sends nothing from here.
    if (view) analyticsScreenView({ ...view, pageType: GA_SCREEN_VIEW.WISHLIST_PAGE });
  }, [selectedList]);
  return (
    <Screen
      scrolls={false}
      header={
        <WithIconsContainer
          title={t(listNames.length > 1 ? 'MyLists.title' : title)}
          handleNavigation={params?.isFromQuickLink ? openHome : goBackOrHome}
        />
      }
    >
      {listNames.length > 1 && (
        <View style={styles.tabs}>
          <Tabs
            tabs={listNames.map(name => ({ label: t(lists[name]!.title), value: name }))}
            selectedValue={selectedList}
            onSelect={setSelectedList}
            label={t('MyLists.title')}
          />
        </View>
      )}
      <Content params={params} />
    </Screen>
  );
}

const styles = StyleSheet.create({ tabs: { paddingHorizontal: 16, paddingTop: 16 } });
