import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { HomecareAutomationIds } from '@/components/automation/homecareIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { Press } from '@/components/buttons/Press';
import { toMinorUnits, writtenAmount } from '@/features/payment/shared/amounts';
import { CareItem } from '../../components/CareItem';
import { useServicePage } from '../../logic/useServicePage';
import type { CareLine } from '../logic/useVisitGroups';

const { HC_CART } = HomecareAutomationIds;

interface Props {
  line: CareLine;
  isMissing: boolean;
  isSaved: boolean;
  isBusy: boolean;
  onRemove: () => void;
  /** Keeps it for another time. */
  onSave: () => void;
}

/** A service in the cart. */
export function CartLine({ line, isMissing, isSaved, isBusy, onRemove, onSave }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const openPage = useServicePage();
  const { productId, productName, details, price, totalAmount } = line;
  const name = details?.name ?? productName ?? '';
  const amount = toMinorUnits(totalAmount);
  const button = (id: string, title: string, label: string, onPress: () => void) => (
    <Press
      onPress={onPress}
      disabled={isBusy}
      heldOpacity={0.6}
      accessibilityLabel={label}
      style={styles.button}
      {...renderAutomationIDs(id)}
    >
      <Text style={styles.action}>{title}</Text>
    </Press>
  );
  return (
    <CareItem
      name={name}
      details={details}
      price={
        amount === undefined ? undefined : { amount: Number(writtenAmount(amount)), before: price?.base }
      }
      ids={{ whole: HC_CART.CART_ITEM_VIEW, button: HC_CART.CART_ITEM }}
      obstacle={isMissing ? t('Services.noServiceAvailable') : undefined}
      onPress={openPage && (() => openPage({ hisid: productId, name }))}
    >
      <View style={styles.buttons}>
        {button(HC_CART.REMOVE_FROM_CART, t('MyCart.Remove'), t('CareCart.remove', { name }), onRemove)}
        {!isSaved &&
          button(HC_CART.SAVE_FOR_LATER, t('MyCart.saveForLater'), t('CareCart.save', { name }), onSave)}
      </View>
    </CareItem>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    // Under the words, not under the picture.
    buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 24, paddingStart: 84 },
    button: { minHeight: 44, justifyContent: 'center' },
    action: { ...typography.content_bold, color: text.action },
  });
