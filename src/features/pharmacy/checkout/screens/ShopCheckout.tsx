/*
 * Shows the checkout of the shop's cart and lets the customer place the order. useOrdering holds
 * the cart, delivery, payment and order state. ShopCheckout lays it out and keeps for itself only
 * whether the address sheet is open. The body goes through ReadBody, which hands the loaded cart
 * to Sections, while the pay bar appears once the order has groups of products. While an order is
 * being placed, a cover is shown and leaving is restricted. Its outcome comes back as
 * ordering.notice, which selects either a full-page notice or the sheet that offers cash.
 */
import { useNavigation, usePreventRemove } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { goBackOrHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { CheckBoxRow } from '@/components/choices/CheckBoxRow';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { PaymentWebView } from '@/components/money/PaymentWebView';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { ReadBody } from '@/components/screen/ReadBody';
import { Screen } from '@/components/screen/Screen';
import { inOneBreath } from '@/components/visibility/inOneBreath';
import { PaymentNotice } from '@/features/payment/shared/PaymentNotice';
import { WaitingCover } from '@/features/payment/shared/WaitingCover';
import { AddressListBottomSheet } from '@/features/places/shared/AddressListBottomSheet';
import { CouponSection } from '../../cart/components/CouponSection';
import { DeliveryAddress } from '../../cart/components/DeliveryAddress';
import { OrderSummary } from '../../cart/components/OrderSummary';
import { PayBar } from '../../cart/components/PayBar';
import { TermsFooter } from '../../cart/components/TermsFooter';
import { emptyCart } from '../../cart/icon';
import type { PharmacyCart } from '../../data/pharmacyCart';
import { ForTheDriver } from '../components/ForTheDriver';
import { PaymentChoice } from '../components/PaymentChoice';
import { PaymentFailedSheet } from '../components/PaymentFailedSheet';
import { Section } from '../components/Section';
import { Shipments } from '../components/Shipments';
import { feeOf } from '../logic/due';
import { useOrdering, type Ordering } from '../logic/useOrdering';

/** The last step to an order of the shop: where it goes, when it comes, and how it is paid. */
export function ShopCheckout({ route: { params = {} } }: ScreenProps<'EPharmacyCheckout'>) {
  const t = useText();
  const navigation = useNavigation();
  const [isChoosingAddress, setIsChoosingAddress] = useState(false);
  // The route may be opened without params; the default of {} in the signature means useOrdering
  // gets an object even then.
  const ordering = useOrdering(params);
  const { cart, payment, isWorking } = ordering;
  // Only what the order itself leads to takes its place while it is placed.
  usePreventRemove(isWorking, ({ data: { action } }) => {
    // Dispatching the held action again lets it through, so NAVIGATE and RESET can still replace
    // this screen. Other actions, such as GO_BACK or POP from a back gesture, are dropped while
    // isWorking is true, so the customer stays here until the order is settled.
    if (action.type === 'NAVIGATE' || action.type === 'RESET') navigation.dispatch(action);
  });
  // This return has to stay below the hooks, which must run in the same order on each render. It
  // replaces the whole screen, including PaymentWebView and both sheets.
  if (ordering.notice === 'page broken')
    return <PaymentNotice kind="page broken" onClose={ordering.closeNotice} />;

  // The cart's data is undefined until it has been read. The footer uses shown! as soon as
  // ordering.view has groups, so useOrdering must not give a view with groups before the cart is
  // there.
  const shown = cart.data;
  const currency = shown?.currency ?? '';
  // The cover, the payment view and the sheets are siblings of Screen and come after it, so they
  // aren't part of its content. The failure sheet shows payment.dueInCash rather than payment.due,
  // because its offer is to pay the same order in cash, which can come to another amount.
  return (
    <View style={styles.whole}>
      <Screen
        header={<WithIconsContainer title={t('ShopCheckout.header')} handleNavigation={goBackOrHome} />}
        style={styles.content}
        footer={
          !!ordering.view?.groups.length && (
            <PayBar
              count={shown!.total_quantity}
              amount={payment.due.due}
              currency={currency}
              summary={<Summary cart={shown!} payment={payment} />}
              title={t('EPharmacyCheckout.placeOrder')}
              isDisabled={!ordering.canOrder}
              onPress={ordering.order}
            />
          )
        }
      >
        <ReadBody
          read={cart}
          isEmpty={({ total_quantity: count }) => !count}
          empty={
            <PlaceholderView
              image={emptyCart}
              title={t('EPharmacyCheckout.emptyCartMsg')}
              enableButton
              buttonTitle={t('EPharmacyCheckout.Okay')}
              onPressButton={goBackOrHome}
            />
          }
        >
          {found => (
            <Sections cart={found} ordering={ordering} onChangeAddress={() => setIsChoosingAddress(true)} />
          )}
        </ReadBody>
      </Screen>
      {isWorking && (
        <WaitingCover
          title={t('OrderProcessingPopup.almostThere')}
          text={t('OrderProcessingPopup.holdOn')}
          note={t('OrderProcessingPopup.pleaseWait')}
        />
      )}
      <PaymentWebView />
      <PaymentFailedSheet
        visible={ordering.notice === 'payment failed'}
        amount={payment.dueInCash.due}
        currency={currency}
        onPayInCash={ordering.payInCash}
        onClose={ordering.closeNotice}
      />
      <AddressListBottomSheet
        visible={isChoosingAddress}
        onClose={() => setIsChoosingAddress(false)}
        showDiffLocationButton={false}
      />
    </View>
  );
}

interface SectionsProps {
  cart: PharmacyCart;
  ordering: Ordering;
  /**
   * The sheet belongs to ShopCheckout, so Sections can only ask for it. Both the shown address and
   * the link for a missing address call this.
   */
  onChangeAddress: () => void;
}

function Sections({ cart, ordering, onChangeAddress }: SectionsProps) {
  const t = useText();
  const styles = NoticeStyles(useTokenizedTheme());
  const { delivery, payment, view } = ordering;
  // Sections is rendered only with a cart that was found, and relies on ordering.view being set by
  // then.
  const { soldOut, groups } = view!;
  // The delivery time beside the merge checkbox comes from the standard group, or from the first
  // group if none is standard. For kinds 'oos' and 'standard' it is the second group's deliver_by;
  // with no groups the message gets an empty string.
  const later = groups.find(({ kind }) => kind === 'standard') ?? groups[0];
  // The link to add an address waits for delivery.isKnown, so it doesn't flash up while the
  // address is still unknown. Groups of kind 'oos' are left out of the shipments. A change of
  // coupon calls ordering.lookAgain.
  return (
    <>
      {delivery.address ? (
        <DeliveryAddress address={delivery.address} isWhole onChange={onChangeAddress} />
      ) : (
        delivery.isKnown && (
          <Text accessibilityRole="link" onPress={onChangeAddress} style={styles.notice}>
            {t('MyCart.addAddressMessage')}
          </Text>
        )
      )}
      {soldOut.length > 0 && (
        <Text accessibilityRole="alert" style={styles.notice}>
          {t('ShopCheckout.soldOut', { names: inOneBreath(...soldOut.map(({ name }) => name)) })}
        </Text>
      )}
      <Section title={t('ShopCheckout.shipments')}>
        {cart.merge_shipment_available && (
          <CheckBoxRow
            label={t('EPharmacyCheckout.getIt')}
            description={t('EpharmacyComponents.standardDeliver', { msg: later?.deliver_by ?? '' })}
            isOn={ordering.isMerged}
            onChange={ordering.setIsMerged}
          />
        )}
        <Shipments groups={groups.filter(({ kind }) => kind !== 'oos')} />
      </Section>
      <ForTheDriver ordering={ordering} />
      {!view!.isRxOnly && <CouponSection cart={cart} page="CHECKOUT" onChange={ordering.lookAgain} />}
      <PaymentChoice payment={payment} currency={cart.currency ?? ''} />
      <Summary cart={cart} payment={payment} />
      <TermsFooter isAtCheckout />
    </>
  );
}

/** What it comes to in the way that is chosen. */
const Summary = ({ cart, payment }: { cart: PharmacyCart; payment: Ordering['payment'] }) => (
  <OrderSummary cart={cart} payment={{ fee: feeOf(payment.option), ...payment.due }} />
);

const styles = StyleSheet.create({ whole: { flex: 1 }, content: { gap: 24 } });

/**
 * Shared by the link for a missing address and the sold-out alert. The colour comes after the
 * typography, so it wins over one set there.
 */
const NoticeStyles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    notice: {
      ...typography.content_semibold,
      padding: 12,
      borderRadius: 12,
      color: text.text_heading,
      backgroundColor: surface.surface_warning_light,
    },
  });
