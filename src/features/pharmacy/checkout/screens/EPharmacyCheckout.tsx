import { useNavigation, usePreventRemove } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { goBackOrHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { signedInAccount } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { useScrollToField } from '@/components/fields/useScrollToField';
import { PaymentWebView } from '@/components/money/PaymentWebView';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { PaymentNotice } from '@/features/payment/shared/PaymentNotice';
import { AlmostTherePopUp } from '@/features/payment/shared/AlmostTherePopUp';
import { LOGIN_FOR } from '@/features/person/shared/loginFor';
import { AddressListBottomSheet } from '@/features/places/shared/AddressListBottomSheet';
import { useMutation } from '@/server/network/useMutation';
import { signInWithBiometrics } from '@/server/session/biometrics/BiometricPopUp';
import { PayBar } from '../../cart/components/PayBar';
import { EMPTY_CART } from '../../cart/emptyCart';
import { isCartJoined } from '../../data/localCart';
import { isRefusedCart } from '../../data/pharmacyCart';
import { packsDue } from '../../shared/cartView';
import { MergeCartPopup } from '../../shared/MergeCartPopup';
import { CheckoutSkeleton } from '../components/CheckoutSkeleton';
import { DueSummary } from '../components/DueSummary';
import { OrderForm } from '../components/OrderForm';
import { PaymentFailedCODBottomSheet } from '../components/PaymentFailedCODBottomSheet';
import { ShortageSheet } from '../components/ShortageSheet';
import { useOrdering } from '../logic/useOrdering';

/** The last step to an order of the shop: where it goes, when it comes, and how it is paid. */
export function EPharmacyCheckout({ route: { params = {} } }: ScreenProps<'EPharmacyCheckout'>) {
  const t = useText();
  const navigation = useNavigation();
  const [isChoosingAddress, setIsChoosingAddress] = useState(false);
  const [seenShortage, setSeenShortage] = useState('');
  const ordering = useOrdering(params);
  const { cart, payment, notice, isWorking } = ordering;
  const { userId } = useSelector(signedInAccount);
  const hasTwoCarts = useSelector(isCartJoined);
  const { scroll, at, scrollToField } = useScrollToField<'way to pay'>();
  // Afterwards a guest is back here, with all that they have chosen.
  const signIn = useMutation(() =>
    signInWithBiometrics({
      navigation,
      referrerPage: params.screen_name,
      loginFor: LOGIN_FOR.PHARMACY_CHECKOUT,
    }),
  );
  // These actions come from the order itself, which leads on when it is placed.
  usePreventRemove(isWorking, ({ data: { action } }) => {
    if (action.type === 'NAVIGATE' || action.type === 'RESET') navigation.dispatch(action);
  });
  if (notice.kind === 'page broken') return <PaymentNotice kind="page broken" onClose={notice.close} />;

  const begin = async (order: typeof ordering.order) => {
    if ((await order()) === 'address') setIsChoosingAddress(true);
  };
  function goOn() {
    const { obstacle } = ordering;
    if (obstacle === 'shortage') setSeenShortage('');
    else if (obstacle === 'address') setIsChoosingAddress(true);
    else if (obstacle) scrollToField(obstacle);
    else void begin(ordering.order);
  }
  const shown = cart.data;
  const currency = shown?.currency ?? '';
  const nothing = (title: string) => (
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
        scroller={scroll}
        footer={
          (shown ? !!ordering.view?.groups.length : cart.isLoading) && (
            <PayBar
              count={shown ? packsDue(shown) : 0}
              amount={payment.due?.due}
              onReadAgain={cart.isLoading ? undefined : ordering.readPrice}
              currency={currency}
              summary={shown && <DueSummary cart={shown} payment={payment} />}
              {...(userId
                ? {
                    title: t('EPharmacyCheckout.placeOrder'),
                    isDisabled: !ordering.canOrder,
                    onPress: goOn,
                  }
                : {
                    title: t('MyCart.LoginOrRegister'),
                    isDisabled: signIn.isPending,
                    onPress: () => void signIn.mutate(),
                  })}
            />
          )
        }
      >
        {isRefusedCart(cart.error) ? (
          nothing(cart.error?.data.message || t('Cart.closed'))
        ) : (
          <QueryBody
            query={cart}
            loading={<CheckoutSkeleton />}
            isEmpty={({ total_quantity: count }) => !count}
            empty={nothing(t('EPharmacyCheckout.emptyCartMsg'))}
          >
            {found => (
              <OrderForm
                cart={found}
                ordering={ordering}
                waysToPay={at('way to pay')}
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
        visible={notice.kind === 'payment failed' && !!payment.cash}
        amount={payment.dueInCash?.due ?? 0}
        currency={currency}
        onPayInCash={() => void begin(ordering.payInCash)}
        onClose={notice.close}
      />
      {shown && (
        <ShortageSheet
          cart={shown}
          seen={seenShortage}
          onSeen={setSeenShortage}
          isOwnCart={!params.cartId}
          onChange={ordering.readPrice}
        />
      )}
      {!!userId && hasTwoCarts && <MergeCartPopup onChange={ordering.readPrice} />}
      <AddressListBottomSheet
        visible={isChoosingAddress}
        onClose={() => setIsChoosingAddress(false)}
        showDiffLocationButton={false}
      />
    </View>
  );
}

const styles = StyleSheet.create({ whole: { flex: 1 }, content: { gap: 24 } });
