/*
 * Renders one row of the shopping list: the product on top, its actions below. The `list` prop
 * holds the shared state and operations, so the row keeps no state and reports selections,
 * removals and moves to it. While the list is in selection mode the upper part works as a
 * checkbox, otherwise as a link to the product. Stock, options and the quantity in the cart decide
 * which main action appears and whether it can be used.
 */
import ShoppingCart from 'lucide-react-native/icons/shopping-cart';
import Trash from 'lucide-react-native/icons/trash-2';
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { CommonImages } from '@/base/pictures/commonImages';
import { PharmacyImages } from '@/base/pictures/pharmacyImages';
import { lineIcon, type Picture } from '@/base/pictures/picture';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { CartAutomationIds } from '@/components/automation/cartIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { DIMMED_OPACITY, Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { Price } from '@/components/money/Price';
import { quantityInCart } from '../data/localCart';
import type { SavedProduct } from '../data/wishList';
import { isInStock } from '../logic/isInStock';
import { priceNow } from '../logic/priceNow';
import { smallPicture } from '../logic/smallPicture';
import type { ShoppingListState } from '../logic/useShoppingList';
import { maxQuantityOf } from '../shared/cart';

const ids = CartAutomationIds.CART;

const trashIcon = lineIcon(Trash);
const cartIcon = lineIcon(ShoppingCart);

interface Props {
  product: SavedProduct;
  /**
   * Shared by the rows: its `isPending` blocks removing and moving in each row that gets the same
   * state, not just in the one that was pressed.
   */
  list: ShoppingListState;
  /**
   * Opens the product, from the upper part of the row and from the button for choosing options.
   */
  onPress: () => void;
}

/** A saved product. The user can open it, move it to the cart or remove it from the list. */
export function MyShoppingListItem({ product, list, onPress }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { sku, name, price, currency, showViewDetails: hasOptions } = product;
  const isAvailable = isInStock(product);
  // True at the maximum, not from the first unit: with a limit of 5, a cart holding 4 still gives
  // `false`, and 5 gives `true`.
  const isInCart = useSelector(quantityInCart(sku)) >= maxQuantityOf(product);
  // A product with options can't be added here: the user chooses them on its page.
  const isDisabled = !isAvailable || isInCart || hasOptions;
  // `includes` compares objects by identity, so `selectedProducts` must hold the same object that
  // is passed as `product`; an equal copy would appear unselected. `toggleSelection`, in contrast,
  // takes the sku.
  const isSelected = list.selectedProducts.includes(product);
  // `isDisabled` applies to the upper part in selection mode only. As a link it stays usable, so a
  // sold-out product can still be opened. Removing and moving both go through `removeFromList`,
  // whose second argument is `true` for a move to the cart. The checks run in order: a sold-out
  // product shows the text even if it has options, and one with options never gets the move
  // button.
  return (
    <View style={styles.row}>
      <Press
        {...(list.isSelecting
          ? { accessibilityRole: 'checkbox', 'aria-checked': isSelected, disabled: isDisabled }
          : { accessibilityRole: 'link' })}
        accessibilityLabel={name}
        onPress={() => (list.isSelecting ? list.toggleSelection(sku) : onPress())}
        pressedOpacity={0.6}
        style={styles.product}
      >
        {list.isSelecting && (
          <Graphic
            source={isSelected ? CommonImages.CHECKBOX_BLUE : PharmacyImages.UNCHECK_CHECKBOX}
            style={[styles.box, isDisabled && styles.dimmed]}
          />
        )}
        <Graphic source={smallPicture(product)} style={styles.picture} />
        <View style={styles.facts}>
          <Text style={styles.name}>{preventLineBreaks(name)}</Text>
          <Price amount={priceNow(product)} previousAmount={price} currency={currency} size="small" />
        </View>
      </Press>
      <View style={[styles.actions, list.isSelecting && styles.indented]}>
        <RowAction
          picture={trashIcon}
          title={t('MyShoppingList.Remove')}
          label={t('ShoppingList.removeNamed', { name })}
          disabled={list.isPending}
          onPress={() => list.removeFromList([product], false)}
        />
        {!isAvailable ? (
          <Text style={styles.soldOut}>{t('MyShoppingList.outOfStock')}</Text>
        ) : hasOptions ? (
          <RowAction
            isMain
            picture={cartIcon}
            title={t('ProductCard.choose')}
            label={t('ProductCard.chooseNamed', { name })}
            disabled={false}
            onPress={onPress}
          />
        ) : (
          <RowAction
            isMain
            picture={cartIcon}
            title={t('MyShoppingList.moveToCart')}
            label={t('ShoppingList.moveNamed', { name })}
            disabled={list.isPending || isInCart}
            onPress={() => list.removeFromList([product], true)}
          />
        )}
      </View>
    </View>
  );
}

/**
 * What a row's button needs. The visible `title` is short and the same in other rows, so it can't
 * serve as the spoken label.
 */
interface ActionProps {
  picture: Picture;
  title: string;
  /** Includes the name of the product, to tell the rows apart in a screen reader. */
  label: string;
  disabled: boolean;
  /**
   * Marks the second button of a row, which gets the action colour. It also selects the automation
   * ID, so the button for choosing options carries the same `MOVE_TO_CART` ID as the button for
   * moving.
   */
  isMain?: boolean;
  onPress: () => void;
}

/**
 * Draws an icon with a one-line title, for removing as well as for the main action. The caller
 * decides when it is disabled; the button only dims itself to match.
 */
function RowAction({ picture, title, label, disabled, isMain, onPress }: ActionProps) {
  const styles = Styles(useTokenizedTheme());
  return (
    <Press
      accessibilityLabel={label}
      disabled={disabled}
      onPress={onPress}
      pressedOpacity={0.6}
      style={[styles.action, disabled && styles.dimmed]}
    >
      <Graphic
        source={picture}
        style={[styles.icon, isMain && styles.mainIcon]}
        {...renderAutomationIDs(isMain ? ids.MOVE_TO_CART : ids.REMOVE)}
      />
      <Text numberOfLines={1} style={[styles.title, isMain && styles.main]}>
        {title}
      </Text>
    </Press>
  );
}

/**
 * `indented` lines the actions up with the picture in selection mode: the checkbox is 24 wide and
 * the gap after it 12, which makes 36. Change the three together. `actions` may wrap, so long
 * translations move the second button to a new line.
 */
const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    row: { paddingTop: 16, borderBottomWidth: 1, borderBottomColor: border.border_default },
    product: { flexDirection: 'row', alignItems: 'center', gap: 12 },
    box: { width: 24, height: 24 },
    dimmed: { opacity: DIMMED_OPACITY },
    picture: { width: 72, height: 72 },
    facts: { flex: 1, gap: 4 },
    name: { ...typography.content_semibold, color: text.text_heading },
    actions: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 24 },
    indented: { marginStart: 36 },
    action: { minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 8 },
    icon: { width: 20, height: 20, tintColor: text.text_body },
    mainIcon: { tintColor: text.action },
    title: { ...typography.content_semibold, flexShrink: 1, color: text.text_body },
    main: { color: text.action },
    soldOut: { ...typography.content_semibold, color: text.text_body },
  });
