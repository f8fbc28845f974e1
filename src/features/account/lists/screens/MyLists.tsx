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
import { OwnDoctors } from '../components/OwnDoctors';

type Params = ScreenProps<'MyDoctor'>['route']['params'];

/** How reports call the page. Who opens it can say so. */
const pageOf = ({ dynamic_props: own, ...given }: NonNullable<Params> = {}) => ({
  screen_name: own?.screen_name ?? given.screen_name ?? GA_TABBAR_EVENT.PAGE_SHOPPING_LIST,
  page_type: own?.page_type ?? given.page_type ?? GA_SCREEN_VIEW.WISHLIST_PAGE,
  page_id: own?.page_id,
  referrer_page: given.referrer_page,
});

interface List {
  title: TextKey;
  content: (given: { params: Params }) => React.JSX.Element;
  /** How reports call it, where it counts as a page of its own. */
  view?: { screenName: string; category: string };
}

const lists: Record<string, List> = {
  [LISTS_CHIPS.MY_DOCTORS]: { title: 'DoctorFilter.titleMyDoctor', content: OwnDoctors },
  [LISTS_CHIPS.SHOPPING_LIST]: {
    title: 'MyShoppingList.header',
    content: ({ params }) => <ShoppingList page={pageOf(params)} place="lists" />,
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
  const isOffered = (name: string) => !!wishlists.find(({ tab }) => tab === name)?.active;
  const offered = Object.keys(lists).filter(isOffered);
  return offered.length ? offered : [LISTS_CHIPS.MY_DOCTORS];
}

/** What the patient has kept: doctors, and products and care at home for later. */
export function MyLists({ route: { params } }: ScreenProps<'MyDoctor'>) {
  const t = useText();
  const offered = useLists();
  const [chosen, setChosen] = useState(offered[0]!);
  const { title, content: Content, view } = lists[chosen]!;
  useEffect(() => {
    if (view) analyticsScreenView({ ...view, pageType: GA_SCREEN_VIEW.WISHLIST_PAGE });
  }, [chosen]);
  return (
    <Screen
      scrolls={false}
      header={
        <WithIconsContainer
          title={t(offered.length > 1 ? 'MyLists.title' : title)}
          handleNavigation={params?.isFromQuickLink ? openHome : goBackOrHome}
        />
      }
    >
      {offered.length > 1 && (
        <View style={styles.tabs}>
          <Tabs
            tabs={offered.map(name => ({ label: t(lists[name]!.title), value: name }))}
            selectedValue={chosen}
            onChoose={setChosen}
            label={t('MyLists.title')}
          />
        </View>
      )}
      <Content params={params} />
    </Screen>
  );
}

const styles = StyleSheet.create({ tabs: { paddingHorizontal: 16, paddingTop: 16 } });
