/*
 * Renders one service of the cart with its price, an obstacle if it can't be booked, and two
 * actions: one removes it, the other saves or unsaves it. It keeps no state of its own, so the
 * parent supplies the flags and carries out the changes. Both actions are drawn by the same local
 * helper, which gives them one layout and one busy lock.
 */
import { StyleSheet, Text, View } from 'react-native';
import { PharmacyImages } from '@/base/pictures/pharmacyImages';
import type { Picture } from '@/base/pictures/picture';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { HomecareAutomationIds } from '@/components/automation/homecareIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { toMinorUnits, formatAmount } from '@/features/payment/shared/amounts';
import { CareItem } from '../../components/CareItem';
import { useServicePage } from '../../logic/useServicePage';
import type { DetailedCartItem } from '../logic/useVisitGroups';

const { HC_CART } = HomecareAutomationIds;

interface Props {
  line: DetailedCartItem;
  /**
   * Adds the notice that the service isn't available. Both buttons stay, so the service can still
   * be removed or saved.
   */
  isMissing: boolean;
  isSaved: boolean;
  /**
   * Disables both buttons while true. Opening the page of the service stays possible.
   */
  isBusy: boolean;
  onRemove: () => void;
  /** Saves the service for later. */
  onSave: () => void;
  /** Removes the service from the saved ones. */
  onUnsave: () => void;
}

/** A service in the cart. */
export function CartLine({ line, isMissing, isSaved, isBusy, ...handlers }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // The item gets a press handler only if this returns a function.
  const openPage = useServicePage();
  const { productId, productName, details, price, totalAmount } = line;
  const name = details?.name ?? productName ?? '';
  // If this is undefined, the item gets no price at all, not even the previous amount. The check
  // compares with undefined, so an amount of 0 still counts as a price.
  const amount = toMinorUnits(totalAmount);
  // `title` is the visible text, while `label` is what a screen reader speaks. The label contains
  // the name of the service, because the visible titles are the same on every line.
  const button = (id: string, title: string, label: string, onPress: () => void, icon?: Picture) => (
    <Press
      onPress={onPress}
      disabled={isBusy}
      pressedOpacity={0.6}
      accessibilityLabel={label}
      style={styles.button}
      {...renderAutomationIDs(id)}
    >
      {icon && <Graphic source={icon} style={styles.icon} />}
      <Text style={styles.action}>{title}</Text>
    </Press>
  );
  return (
    <CareItem
      name={name}
      details={details}
      price={
        amount === undefined
          ? undefined
          : { amount: Number(formatAmount(amount)), previousAmount: price?.base }
      }
      ids={{ whole: HC_CART.CART_ITEM_VIEW, button: HC_CART.CART_ITEM }}
      obstacle={isMissing ? t('Services.noServiceAvailable') : undefined}
      onPress={openPage && (() => openPage({ hisid: productId, name }))}
    >
      <View style={styles.buttons}>
        {button(
          HC_CART.REMOVE_FROM_CART,
          t('MyCart.Remove'),
          t('CareCart.remove', { name }),
          handlers.onRemove,
        )}
        {isSaved
          ? button(
              HC_CART.SAVE_FOR_LATER,
              t('CareCart.saved'),
              t('ProductCard.unsave', { name }),
              handlers.onUnsave,
              PharmacyImages.FAVOURITE_SELECTED,
            )
          : button(
              HC_CART.SAVE_FOR_LATER,
              t('MyCart.saveForLater'),
              t('CareCart.save', { name }),
              handlers.onSave,
              PharmacyImages.FAVOURITE,
            )}
      </View>
    </CareItem>
  );
}

/**
 * The indent uses `paddingStart`, so it changes sides in right-to-left layouts.
 */
const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    // Below the text, not below the picture.
    buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 24, paddingStart: 84 },
    button: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 4 },
    icon: { width: 18, height: 18 },
    action: { ...typography.content_bold, color: text.action },
  });
