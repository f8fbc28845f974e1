/*
 * Shows the saved services at home as a list that can be pulled down to refresh, or a placeholder
 * if there are none. useSavedServices supplies the query, the guest state and the function that
 * changes a saved item. Guests get the placeholder with a sign-in button straight away, while for
 * other users QueryBody chooses between the list and the same placeholder.
 */
import { useNavigation, useRoute } from '@react-navigation/native';
import { FlatList, RefreshControl, StyleSheet, Text } from 'react-native';
import { HOMECARE_PAGE } from '@/base/constants/homecare';
import { isRoute } from '@/base/navigation/ref';
import { PharmacyImages } from '@/base/pictures/pharmacyImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { AutomationIds } from '@/components/automation/automationIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { QueryBody } from '@/components/screen/QueryBody';
import { SignInButton } from '@/features/person/shared/SignInButton';
import { readSavedServices } from '../logic/readSavedServices';
import { useSavedServices } from '../logic/useSavedServices';
import { useServicePage } from '../logic/useServicePage';
import { ServiceCartItem } from './ServiceCartItem';

/**
 * Both the check that the route exists and the navigation use this name, so they can't drift
 * apart.
 */
const SERVICES = 'Explore';
const screenName = HOMECARE_PAGE.PAGE_SHOPPING_LIST;

/** The services and packages at home that the user has saved, to book them later. */
export function SavedServices() {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { navigate } = useNavigation();
  const openPage = useServicePage();
  const { name } = useRoute();
  const list = useSavedServices(readSavedServices, { screenName, route: { name }, homecare: true });
  // Built ahead of the guest check because both outcomes below need it. A guest sees the sign-in
  // button and no button to the services. A signed-in user sees the latter, provided that the
  // route is there.
  const emptyList = (
    <PlaceholderView
      image={PharmacyImages.EMPTY_LIST}
      title={t('MyShoppingList.YourCartisEmpty')}
      description={t('MyShoppingList.homecareEmptyCardSubheading')}
      enableButton={!list.isGuest && isRoute(SERVICES)}
      buttonTitle={t('HomecareCart.emptyCartButton')}
      onPressButton={() => navigate(SERVICES)}
    >
      {list.isGuest && <SignInButton referrerPage={screenName} />}
    </PlaceholderView>
  );
  // This return has to stay below the hooks, since React needs the same hooks in each render, also
  // when a guest signs in while the screen is open.
  if (list.isGuest) return emptyList;
  // Everything in this list is saved already, so the cards get a fixed isSaved, and change is
  // called with true as the present state, not the wanted one. ServiceRow passes its own isSaved
  // in the same place.
  return (
    <QueryBody query={list.saved} isEmpty={items => !items.length} empty={emptyList}>
      {items => (
        <FlatList
          data={items}
          {...renderAutomationIDs(AutomationIds.HOMECARE_LIST_DETAIL.AVAILABLE_HOMECARE_LIST)}
          keyExtractor={({ hisid }) => String(hisid)}
          contentContainerStyle={styles.list}
          refreshControl={
            <RefreshControl refreshing={list.saved.isFetching} onRefresh={list.saved.refetch} />
          }
          ListHeaderComponent={
            <Text style={styles.count}>{t('HomecareCart.shoppingItems', { count: items.length })}</Text>
          }
          renderItem={({ item }) => (
            <ServiceCartItem
              isWide
              item={item}
              onPress={openPage && (() => openPage(item))}
              isSaved
              onChangeSaved={() => list.change(item, true)}
              analyticsContext={{ screenName, pageType: name }}
            />
          )}
        />
      )}
    </QueryBody>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    list: { gap: 16, padding: 16 },
    count: { ...typography.subhead_bold, color: text.text_heading },
  });
