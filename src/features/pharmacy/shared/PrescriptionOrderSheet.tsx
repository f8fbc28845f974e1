/*
 * Shows a prescription's order in a sheet whose visibility follows from whether there is an order.
 * The wrapper mounts the contents only with an order, so these can read it without a check. The
 * status comes from the caller through `state`, while the address, pharmacy and payment come from
 * the order itself. Whether there is a payment decides if amounts are shown or, for an order in
 * review, a text instead.
 */
import type { ComponentProps } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ADDRESS_TYPES } from '@/base/helpers/addressTypes';
import { getPriceWithCurrency } from '@/base/helpers/money';
import { ActivityImages } from '@/base/pictures/activityImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { OverlayTitle } from '@/components/dialogs/Overlay';
import { Graphic } from '@/components/images/Graphic';
import { BottomModal } from '@/components/sheets/BottomModal';
import { sheetContent } from '@/components/sheets/sheetContent';
import { Badge } from '@/components/status/Badge';
import { withTextDirection } from '@/features/places/shared/addressText';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { PharmacyDetails } from '../components/PharmacyDetails';
import type { PrescriptionOrder } from '../data/tracking';
import { OrderStatus, rowWithStatus } from '../orders/components/OrderStatus';
import { isPackageCancelled } from '../orders/logic/packages';
import { isInReview } from '../orders/logic/stateText';

interface Props {
  /** Undefined while the sheet is closed. */
  order?: PrescriptionOrder;
  /** The state of the order, as the screen that opens the sheet knows it. */
  state?: ComponentProps<typeof OrderStatus>;
  /**
   * Has to clear `order` in the caller, as the sheet has no other state that would close it.
   */
  onClose: () => void;
  /** Opens the order. Left out on the order's own page. */
  onViewDetails?: () => void;
}

/** An order that a pharmacy fills for a prescription: the delivery address, the pharmacy, and what the patient pays. */
export const PrescriptionOrderSheet = ({ order, onClose, ...props }: Props) => (
  <BottomModal visible={!!order} onClose={onClose}>
    {order && <Content order={order} {...props} />}
  </BottomModal>
);

/**
 * The type makes `order` required here, although it is optional in `Props`. `onClose` is left out
 * because only the wrapper uses it.
 */
function Content({ order, state, onViewDetails }: Omit<Props, 'onClose'> & Required<Pick<Props, 'order'>>) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { addressType, address } = order.delivery_details ?? {};
  // Takes the first payment. A missing or empty list leaves `payment` undefined, which selects the
  // branch without amounts below.
  const [payment] = order.payments ?? [];
  // Judged by the caller's `state`, not by the order: `type` serves as the status and `status` as
  // its title. Without a `state` both are undefined.
  const isCancelled = isPackageCancelled({
    package_status: state?.type,
    package_status_title: state?.status,
  });
  // The empty object lets the destructuring work without a payment. Missing sums become empty
  // strings, which `renderRow` tells apart from zero.
  const { method, currency = '', amount = '', copay = '' } = payment ?? {};
  // The strict comparison leaves just an empty string blank. A copay of 0 is still formatted as a
  // price, while a missing one shows its name with nothing beside it.
  const renderRow = (name: string | undefined, value: string | number) => (
    <View style={styles.row}>
      <Text style={styles.text}>{name}</Text>
      <Text style={styles.sum}>{value === '' ? '' : getPriceWithCurrency(value, currency)}</Text>
    </View>
  );
  // With a payment, `amount` appears twice: beside the method and as the order's value. Without
  // one, the text needs an order that isn't cancelled and is in review. That check takes `type`
  // first and falls back to `status` if `type` is empty or missing. In the remaining cases the
  // expression is false, and React renders nothing for it.
  return (
    <SensitiveView style={styles.content}>
      <View style={styles.row}>
        <OverlayTitle style={styles.title}>{t('OrderTracking.prescriptionOrder')}</OverlayTitle>
        {!!state?.status && <OrderStatus {...state} />}
      </View>
      <View style={styles.section}>
        <View style={styles.row}>
          <Text style={styles.heading}>{t('Prescription.deliverAddress')}</Text>
          {!!addressType && <Badge text={ADDRESS_TYPES.getLocalized(addressType)} type="GREEN_SUBTLE" />}
        </View>
        <Text style={styles.text}>{withTextDirection(address)}</Text>
      </View>
      <PharmacyDetails pharmacy={order.pharmacy_details} />
      {payment ? (
        <>
          <View style={styles.section}>
            <Text style={styles.heading}>{t('OrderTracking.payment')}</Text>
            <View style={styles.method}>
              <Graphic source={ActivityImages.CASH} style={styles.icon} />
              <View style={styles.wide}>{renderRow(method, amount)}</View>
            </View>
          </View>
          <View style={styles.section}>
            <Text style={styles.heading}>{t('MyOrderDetails.orderSummary')}</Text>
            {renderRow(t('MyOrderDetails.orderValue'), amount)}
            {renderRow(t('Checkout.CoPay'), copay)}
          </View>
        </>
      ) : (
        !isCancelled &&
        isInReview(state?.type || state?.status) && (
          <Text style={styles.text}>{t('OrderPackage.notRead')}</Text>
        )
      )}
      {onViewDetails && (
        <ThemedSubmitButton title={t('MyOrderDetails.viewDetails')} onPress={onViewDetails} />
      )}
    </SensitiveView>
  );
}

/**
 * The gap follows the spread, so it replaces one that `sheetContent` may bring. The texts may
 * shrink, so a long name wraps instead of pushing the sum or the badge out of its row.
 */
const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    content: { ...sheetContent, gap: 20 },
    title: { ...typography.title_bold, flexShrink: 1, color: text.text_heading },
    section: { gap: 8 },
    heading: { ...typography.content_bold, flexShrink: 1, color: text.text_heading },
    row: rowWithStatus,
    method: { flexDirection: 'row', alignItems: 'center', gap: 8 },
    wide: { flex: 1 },
    icon: { width: 24, height: 24 },
    text: { ...typography.content_regular, flexShrink: 1, color: text.text_body },
    sum: { ...typography.content_semibold, color: text.text_heading },
  });
