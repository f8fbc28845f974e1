import { StyleSheet, Text, View, type ViewProps } from 'react-native';
import { getPriceWithCurrency } from '@/base/helpers/money';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { TextLink } from '@/components/buttons/TextLink';
import { CheckBoxRow } from '@/components/choices/CheckBoxRow';
import { Section } from '@/components/screen/Section';
import { SectionError } from '@/components/screen/SectionError';
import { joinLabels } from '@/components/visibility/joinLabels';
import { BottomTermAndConditions } from '../../cart/components/BottomTermAndConditions';
import { CouponList } from '../../cart/components/CouponList';
import { DeliveryAddress } from '../../cart/components/DeliveryAddress';
import { cartTotal, type PharmacyCart } from '../../data/pharmacyCart';
import { withoutDeliveryTime } from '../../shared/cartView';
import { mergedDeliverySaving } from '../logic/mergedDeliverySaving';
import type { PharmacyCheckout } from '../logic/usePharmacyCheckout';
import { DeliveryInstructions } from './DeliveryInstructions';
import { DueSummary } from './DueSummary';
import { PaymentOptionsV2 } from './PaymentOptionsV2';
import { getShipmentDeliveryText, Shipments } from './Shipments';

interface Props {
  cart: PharmacyCart;
  checkout: PharmacyCheckout;
  /** Props for the view around the payment options. The button scrolls there if no option is selected. */
  paymentSectionProps: ViewProps;
  onChangeAddress: () => void;
}

/** The form of the checkout: the delivery address, the delivery times, and the payment. */
export function OrderForm({ cart, checkout, paymentSectionProps, onChangeAddress }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { delivery, payment, view } = checkout;
  const { soldOut, groups, onPrescription } = view!;
  // Medicines on prescription are always delivered separately.
  const hasMedicine = onPrescription.length > 0;
  const mergedDelivery = groups.find(({ kind }) => kind === 'standard') ?? groups[0];
  const shipments = view!.shipments.filter(({ kind }) => kind !== 'oos');
  const currency = cart.currency ?? '';
  const saving = checkout.isMerged ? 0 : mergedDeliverySaving(shipments);
  return (
    <>
      {delivery.address ? (
        <DeliveryAddress
          address={delivery.address}
          isOutside={delivery.isOutside}
          isWhole
          onChange={onChangeAddress}
        />
      ) : delivery.error ? (
        <SectionError
          message={t('EpharmacyAddress.unread')}
          isLoading={delivery.isFetching}
          onRetry={delivery.refetch}
        />
      ) : (
        delivery.isLoaded && (
          <TextLink onPress={onChangeAddress} style={styles.notice}>
            {t(delivery.hasAddresses ? 'EpharmacyAddress.chooseLocation' : 'MyCart.addAddressMessage')}
          </TextLink>
        )
      )}
      {soldOut.length > 0 && (
        <Text accessibilityRole="alert" style={styles.notice}>
          {t('ShopCheckout.soldOut', { names: joinLabels(...soldOut.map(({ name }) => name)) })}
        </Text>
      )}
      <Section title={t('ShopCheckout.shipments')}>
        {!!cart.merge_shipment_available && !delivery.isOutside && (
          <CheckBoxRow
            label={t(hasMedicine ? 'ShopCheckout.othersTogether' : 'EPharmacyCheckout.getIt')}
            description={[
              t(hasMedicine ? 'ShopCheckout.othersArrive' : 'EpharmacyComponents.standardDeliver', {
                msg: getShipmentDeliveryText(mergedDelivery, true),
              }),
              saving > 0 &&
                t('ShopCheckout.togetherSaves', { amount: getPriceWithCurrency(saving, currency) }),
            ]
              .filter(Boolean)
              .join(' · ')}
            isOn={checkout.isMerged}
            onChange={checkout.setMerged}
          />
        )}
        <Shipments
          groups={delivery.isOutside ? shipments.map(withoutDeliveryTime) : shipments}
          isMerged={checkout.isMerged}
          currency={currency}
        />
      </Section>
      <DeliveryInstructions checkout={checkout} />
      {!view!.isRxOnly && <CouponList cart={cart} page="CHECKOUT" onChange={checkout.refetchPrice} />}
      <View {...paymentSectionProps}>
        <PaymentOptionsV2 payment={payment} currency={currency} />
      </View>
      {cartTotal(cart) !== undefined && <DueSummary cart={cart} payment={payment} />}
      <BottomTermAndConditions isAtCheckout />
    </>
  );
}

const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    notice: {
      ...typography.content_semibold,
      padding: 12,
      borderRadius: 12,
      color: text.text_heading,
      backgroundColor: surface.surface_warning_light,
    },
  });
