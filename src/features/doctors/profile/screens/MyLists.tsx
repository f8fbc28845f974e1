import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import { analyticsScreenView } from '@/base/analytics/screenView';
import { App_Common_Configs } from '@/base/helpers/flagsAppCommon';
import { goBackOrHome } from '@/base/navigation/home';
import { useText, type TextKey } from '@/base/texts/text';
import { Tabs } from '@/components/choices/Tabs';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { Screen } from '@/components/screen/Screen';
import { ShoppingList } from '@/features/pharmacy/shared/ShoppingList';
import { OwnDoctors } from '../components/OwnDoctors';

const shoppingPage = {
  screen_name: GA_TABBAR_EVENT.PAGE_SHOPPING_LIST,
  page_type: GA_SCREEN_VIEW.WISHLIST_PAGE,
};

/** The lists, by the names that the switches have for them. */
const lists: Record<string, { title: TextKey; content: () => React.JSX.Element }> = {
  'My Doctors': { title: 'DoctorFilter.titleMyDoctor', content: OwnDoctors },
  'Shopping List': { title: 'MyShoppingList.header', content: () => <ShoppingList page={shoppingPage} /> },
};

function useLists() {
  const { wishlists = [] } = App_Common_Configs.APP_CONFIG_FLAGS?.app_common ?? {};
  const isOffered = (name: string) => !!wishlists.find(({ tab }) => tab === name)?.active;
  const offered = Object.keys(lists).filter(isOffered);
  return offered.length ? offered : ['My Doctors'];
}

/** What the patient has kept: doctors, and products to buy later. */
export function MyLists() {
  const t = useText();
  const offered = useLists();
  const [chosen, setChosen] = useState(offered[0]!);
  const { title, content: Content } = lists[chosen]!;
  useEffect(() => {
    if (chosen === 'Shopping List')
      analyticsScreenView({
        screenName: shoppingPage.screen_name,
        pageType: shoppingPage.page_type,
        category: GA_TABBAR_EVENT.PHARMACY_CATEGORY,
      });
  }, [chosen]);
  return (
    <Screen
      scrolls={false}
      header={
        <WithIconsContainer
          title={t(offered.length > 1 ? 'MyLists.title' : title)}
          handleNavigation={goBackOrHome}
        />
      }
    >
      {offered.length > 1 && (
        <View style={styles.tabs}>
          <Tabs
            tabs={offered.map(name => ({ label: t(lists[name]!.title), value: name }))}
            chosen={chosen}
            onChoose={setChosen}
            label={t('MyLists.title')}
          />
        </View>
      )}
      <Content />
    </Screen>
  );
}

const styles = StyleSheet.create({ tabs: { paddingHorizontal: 16, paddingTop: 16 } });
