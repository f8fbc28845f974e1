import { StyleSheet, Text, View, type ViewProps } from 'react-native';
import { getPriceWithCurrency } from '@/base/helpers/money';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { TextLink } from '@/components/buttons/TextLink';
import { CheckBoxRow } from '@/components/choices/CheckBoxRow';
import { SectionError } from '@/components/screen/SectionError';
import { Section } from '@/components/screen/Section';
import { joinLabels } from '@/components/visibility/joinLabels';
import { CouponList } from '../../cart/components/CouponList';
import { DeliveryAddress } from '../../cart/components/DeliveryAddress';
import { BottomTermAndConditions } from '../../cart/components/BottomTermAndConditions';
import { cartTotal, type PharmacyCart } from '../../data/pharmacyCart';
import { withoutPromise } from '../../shared/cartView';
import { savedTogether } from '../logic/savedTogether';
import type { Ordering } from '../logic/useOrdering';
import { DueSummary } from './DueSummary';
import { ForTheDriver } from './ForTheDriver';
import { PaymentOptionsV2 } from './PaymentOptionsV2';
import { getShipmentDeliveryText, Shipments } from './Shipments';

interface Props {
  cart: PharmacyCart;
  ordering: Ordering;
  /** For the view around the ways to pay, to which the button leads if none is chosen. */
  waysToPay: ViewProps;
  onChangeAddress: () => void;
}

/** All that one chooses before ordering: where it goes, when it comes, how it is paid. */
export function OrderForm({ cart, ordering, waysToPay, onChangeAddress }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { delivery, payment, view } = ordering;
  const { soldOut, groups, onPrescription } = view!;
  // It always comes by itself.
  const hasMedicine = onPrescription.length > 0;
  const later = groups.find(({ kind }) => kind === 'standard') ?? groups[0];
  const shipments = view!.shipments.filter(({ kind }) => kind !== 'oos');
  const currency = cart.currency ?? '';
  const saved = ordering.isMerged ? 0 : savedTogether(shipments);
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
          isLoading={delivery.isLoading}
          onRetry={delivery.refetch}
        />
      ) : (
        delivery.isKnown && (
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
        {cart.merge_shipment_available && !delivery.isOutside && (
          <CheckBoxRow
            label={t(hasMedicine ? 'ShopCheckout.othersTogether' : 'EPharmacyCheckout.getIt')}
            description={[
              t(hasMedicine ? 'ShopCheckout.othersArrive' : 'EpharmacyComponents.standardDeliver', {
                msg: getShipmentDeliveryText(later, true),
              }),
              saved > 0 && t('ShopCheckout.togetherSaves', { amount: getPriceWithCurrency(saved, currency) }),
            ]
              .filter(Boolean)
              .join(' · ')}
            isOn={ordering.isMerged}
            onChange={ordering.merge}
          />
        )}
        <Shipments
          groups={delivery.isOutside ? shipments.map(withoutPromise) : shipments}
          isMerged={ordering.isMerged}
          currency={currency}
        />
      </Section>
      <ForTheDriver ordering={ordering} />
      {!view!.isRxOnly && <CouponList cart={cart} page="CHECKOUT" onChange={ordering.readPrice} />}
      <View {...waysToPay}>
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
