/*
 * Shows the saved products, or a placeholder if there are none or the user is a guest.
 * ShoppingList calls useShoppingList once and passes the resulting state down to the header, the
 * items and the bar, so all of them see the same selection. The header starts selecting. The bar
 * then appears below the list, and from there the user moves the selected products or cancels.
 */
import { FlatList, StyleSheet, Text, View } from 'react-native';
import { openHome } from '@/base/navigation/home';
import { PharmacyImages } from '@/base/pictures/pharmacyImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { DIMMED_OPACITY, Press } from '@/components/buttons/Press';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { ThemedTransparentButton } from '@/components/buttons/ThemedTransparentButton';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { QueryBody } from '@/components/screen/QueryBody';
import { SignInButton } from '@/features/person/shared/SignInButton';
import { MyShoppingListItem } from '../components/MyShoppingListItem';
import { useShoppingList, type ListLocation, type ShoppingListState } from '../logic/useShoppingList';
import type { AnalyticsContext } from './analyticsContext';
import { useOpenProduct } from './useOpenProduct';

interface Props {
  /** The page that contains the list. */
  page: AnalyticsContext['page'];
  location?: ListLocation;
}

/** The products that the user has saved in the pharmacy to buy them later. */
export function ShoppingList({ page, location }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const openProduct = useOpenProduct();
  const list = useShoppingList(page, location);
  // Serves two cases: guests, who also get the button to sign in, and signed-in users without
  // saved products.
  const emptyList = (
    <PlaceholderView
      image={PharmacyImages.EMPTY_LIST}
      title={t('MyShoppingList.YourCartisEmpty')}
      description={t('MyShoppingList.emptyCardSubheading')}
      enableButton
      buttonTitle={t('MyCart.StartShopping')}
      onPressButton={openHome}
    >
      {list.isGuest && <SignInButton referrerPage={page.screen_name ?? ''} />}
    </PlaceholderView>
  );
  // Guests get the placeholder whatever state the query is in. The return has to stay below the
  // hooks, which must run in the same order at each render.
  if (list.isGuest) return emptyList;
  // Emptiness is judged by list.items, the same array that the list draws and the header counts,
  // so the three can't disagree.
  return (
    <QueryBody query={list.query} isEmpty={() => !list.items.length} empty={emptyList}>
      {() => (
        <>
          <FlatList
            style={styles.whole}
            data={list.items}
            keyExtractor={({ sku }) => sku}
            contentContainerStyle={styles.list}
            ListHeaderComponent={<ListHeader list={list} />}
            renderItem={({ item }) => (
              <MyShoppingListItem
                product={item}
                list={list}
                onPress={() => openProduct({ item, referrer_page: page.screen_name })}
              />
            )}
          />
          {list.isSelecting && <SelectionBar list={list} />}
        </>
      )}
    </QueryBody>
  );
}

/**
 * While the user is selecting, the button is disabled and dimmed. The way back is the cancel
 * button in SelectionBar.
 */
function ListHeader({ list }: { list: ShoppingListState }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  return (
    <View style={styles.head}>
      <Text style={styles.count}>{t('ProductList.found', { count: list.items.length })}</Text>
      <Press
        disabled={list.isSelecting}
        onPress={list.startSelecting}
        pressedOpacity={0.6}
        style={[styles.select, list.isSelecting && styles.dimmed]}
      >
        <Text style={styles.link}>{t('MyShoppingList.selectItems')}</Text>
      </Press>
    </View>
  );
}

/**
 * The button that moves products appears with the first selected one, so removeFromList never gets
 * an empty array from here. Cancelling is possible with nothing selected, but not while a change
 * is pending, when the selection is still in use.
 */
function SelectionBar({ list }: { list: ShoppingListState }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { selectedProducts } = list;
  return (
    <View style={styles.bar}>
      {selectedProducts.length > 0 && (
        <ThemedSubmitButton
          title={t('ShoppingList.moveSome', { count: selectedProducts.length })}
          isBusy={list.isPending}
          onPress={() => list.removeFromList(selectedProducts, true)}
        />
      )}
      <ThemedTransparentButton
        title={t('MyCart.cancel')}
        disabled={list.isPending}
        onPress={list.stopSelecting}
      />
    </View>
  );
}

/**
 * The list takes the height that is left, so the bar stays below it and doesn't cover the last
 * products.
 */
const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    whole: { flex: 1 },
    list: { paddingHorizontal: 16, paddingBottom: 16 },
    head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
    count: { ...typography.subhead_bold, flexShrink: 1, color: text.text_heading },
    select: { minHeight: 44, minWidth: 44, justifyContent: 'center' },
    dimmed: { opacity: DIMMED_OPACITY },
    link: { ...typography.content_bold, color: text.action },
    bar: {
      gap: 8,
      padding: 16,
      borderTopWidth: 1,
      borderTopColor: border.border_default,
      backgroundColor: surface.surface_card,
    },
  });
