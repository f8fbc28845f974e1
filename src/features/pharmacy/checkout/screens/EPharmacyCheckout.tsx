import { useNavigation, usePreventRemove } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { goBackOrHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { signedInAccount } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { useScrollToField } from '@/components/fields/useScrollToField';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { PaymentWebView } from '@/components/money/PaymentWebView';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { AlmostTherePopUp } from '@/features/payment/shared/AlmostTherePopUp';
import { PaymentNotice } from '@/features/payment/shared/PaymentNotice';
import { LOGIN_FOR } from '@/features/person/shared/loginFor';
import { AddressListBottomSheet } from '@/features/places/shared/AddressListBottomSheet';
import { useMutation } from '@/server/network/useMutation';
import { signInWithBiometrics } from '@/server/session/biometrics/BiometricPopUp';
import { PayBar } from '../../cart/components/PayBar';
import { EMPTY_CART } from '../../cart/emptyCart';
import { isCartMerged } from '../../data/localCart';
import { isRefusedCart } from '../../data/pharmacyCart';
import { countPacks } from '../../shared/cartView';
import { MergeCartPopup } from '../../shared/MergeCartPopup';
import { CheckoutSkeleton } from '../components/CheckoutSkeleton';
import { DueSummary } from '../components/DueSummary';
import { OrderForm } from '../components/OrderForm';
import { PaymentFailedCODBottomSheet } from '../components/PaymentFailedCODBottomSheet';
import { ShortageSheet } from '../components/ShortageSheet';
import { optionFee } from '../logic/due';
import { usePharmacyCheckout } from '../logic/usePharmacyCheckout';

/** The checkout of the shop: the delivery address, the delivery times, and the payment. */
export function EPharmacyCheckout({ route: { params = {} } }: ScreenProps<'EPharmacyCheckout'>) {
  const t = useText();
  const navigation = useNavigation();
  const [isChoosingAddress, setIsChoosingAddress] = useState(false);
  const [closedShortage, setClosedShortage] = useState('');
  const checkout = usePharmacyCheckout(params);
  const { cart, payment, notice, isWorking } = checkout;
  const { userId } = useSelector(signedInAccount);
  const hasTwoCarts = useSelector(isCartMerged);
  const { scroll, getFieldProps, scrollToField } = useScrollToField<'way to pay'>();
  // After the sign-in, a guest returns to this screen with all of their input.
  const signIn = useMutation(() =>
    signInWithBiometrics({
      navigation,
      referrerPage: params.screen_name,
      loginFor: LOGIN_FOR.PHARMACY_CHECKOUT,
    }),
  );
  // These actions come from the order itself, which opens another screen when it is placed.
  usePreventRemove(isWorking, ({ data: { action } }) => {
    if (action.type === 'NAVIGATE' || action.type === 'RESET') navigation.dispatch(action);
  });
  if (notice.kind === 'page failed') return <PaymentNotice kind="page failed" onClose={notice.close} />;

  const placeOrder = async (order: typeof checkout.order) => {
    if ((await order()) === 'address') setIsChoosingAddress(true);
  };
  function orderOrShowObstacle() {
    const { obstacle } = checkout;
    if (obstacle === 'shortage') setClosedShortage('');
    else if (obstacle === 'address') setIsChoosingAddress(true);
    else if (obstacle) scrollToField(obstacle);
    else void placeOrder(checkout.order);
  }
  const shownCart = cart.data;
  const currency = shownCart?.currency ?? '';
  const emptyCart = (title: string) => (
    <PlaceholderView
      image={EMPTY_CART}
      title={title}
      enableButton
      buttonTitle={t('EPharmacyCheckout.Okay')}
      onPressButton={goBackOrHome}
    />
  );
  return (
    <View style={styles.whole}>
      <Screen
        header={<WithIconsContainer title={t('ShopCheckout.header')} handleNavigation={goBackOrHome} />}
        style={styles.content}
        scrollViewRef={scroll}
        footer={
          (shownCart ? !!checkout.view?.groups.length : cart.isFetching) && (
            <PayBar
              count={shownCart ? countPacks(shownCart) : 0}
              amount={payment.due?.due}
              onRetry={cart.isFetching ? undefined : checkout.refetchPrice}
              currency={currency}
              summary={shownCart && <DueSummary cart={shownCart} payment={payment} />}
              {...(userId
                ? {
                    title: t('EPharmacyCheckout.placeOrder'),
                    isDisabled: !checkout.canOrder,
                    onPress: orderOrShowObstacle,
                  }
                : {
                    title: t('MyCart.LoginOrRegister'),
                    isDisabled: signIn.isPending,
                    onPress: () => void signIn.mutateAsync(),
                  })}
            />
          )
        }
      >
        {isRefusedCart(cart.error) ? (
          emptyCart(cart.error?.data.message || t('Cart.closed'))
        ) : (
          <QueryBody
            query={cart}
            loading={<CheckoutSkeleton />}
            isEmpty={({ total_quantity: count }) => !count}
            empty={emptyCart(t('EPharmacyCheckout.emptyCartMsg'))}
          >
            {loadedCart => (
              <OrderForm
                cart={loadedCart}
                checkout={checkout}
                paymentSectionProps={getFieldProps('way to pay')}
                onChangeAddress={() => setIsChoosingAddress(true)}
              />
            )}
          </QueryBody>
        )}
      </Screen>
      {isWorking && (
        <AlmostTherePopUp
          title={t('OrderProcessingPopup.almostThere')}
          text={t('OrderProcessingPopup.holdOn')}
          note={t('OrderProcessingPopup.pleaseWait')}
        />
      )}
      <PaymentWebView />
      <PaymentFailedCODBottomSheet
        // The cart is read again after a payment. Until then, the sheet can't say whether cash is possible.
        visible={notice.kind === 'payment failed' && (!!shownCart || !cart.isFetching)}
        // Without products, only the fee for cash would be ordered.
        amount={payment.cash && checkout.view?.groups.length ? payment.dueInCash?.due : undefined}
        fee={optionFee(payment.cash)}
        currency={currency}
        onPayInCash={() => void placeOrder(checkout.payInCash)}
        onClose={() => {
          notice.close();
          scrollToField('way to pay');
        }}
      />
      {shownCart && (
        <ShortageSheet
          cart={shownCart}
          closedShortage={closedShortage}
          onCloseShortage={setClosedShortage}
          isEverydayCart={!params.cartId}
          onChange={checkout.refetchPrice}
        />
      )}
      {!!userId && hasTwoCarts && <MergeCartPopup onChange={checkout.refetchPrice} />}
      <AddressListBottomSheet
        visible={isChoosingAddress}
        onClose={() => setIsChoosingAddress(false)}
        showDiffLocationButton={false}
      />
    </View>
  );
}

const styles = StyleSheet.create({ whole: { flex: 1 }, content: { gap: 24 } });
