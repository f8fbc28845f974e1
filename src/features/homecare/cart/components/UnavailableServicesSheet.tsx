import { useText } from '@/base/texts/text';
import { HomecareAutomationIds } from '@/components/automation/homecareIds';
import { NoticeSheet } from '@/components/sheets/NoticeSheet';
import { CareItem } from '../../components/CareItem';
import type { DetailedCartItem } from '../logic/useVisitGroups';

const { HC_CART } = HomecareAutomationIds;

interface Props {
  lines: readonly DetailedCartItem[];
  /** Removes these services from the cart. */
  onProceed: () => void;
  /** Goes back to the previous address. */
  onCancel: () => void;
}

/** Lists the services that aren't offered at the address that the patient has just chosen. */
export function UnavailableServicesSheet({ lines, onProceed, onCancel }: Props) {
  const t = useText();
  return (
    <NoticeSheet
      title={t('HomecareCart.beforeChange')}
      text={t('HomecareCart.beforeChangeDesc', { count: lines.length })}
      automation={HC_CART.BOTTOM_SLOT_CHECKOUT_VIEW}
      actions={[
        {
          title: t('MultiDateCart.continue'),
          automation: HC_CART.PROCEED_NOT_AVAILABLE_ITEM,
          onPress: onProceed,
        },
        {
          title: t('CareCart.keepAddress'),
          automation: HC_CART.CANCEL_NOT_AVAILABLE_ITEM,
          onPress: onCancel,
        },
      ]}
      onClose={onCancel}
    >
      {lines.map(({ entryNo, productName = '', details }) => (
        <CareItem key={entryNo} name={details?.name ?? productName} details={details} />
      ))}
    </NoticeSheet>
  );
}
