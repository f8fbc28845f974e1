import { StyleSheet, Text } from 'react-native';
import { useSelector } from 'react-redux';
import { signedInAccount } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { CartAutomationIds } from '@/components/automation/cartIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { SectionError } from '@/components/screen/SectionError';
import type { DeliveryAddressState } from '@/features/places/shared/useDeliveryAddress';
import { cartTotal, type PharmacyCart } from '../../data/pharmacyCart';
import { canGuestCheckOut, countPacks } from '../../shared/cartView';
import { useGuestCheckout } from '../../shared/switches';
import { DeliveryAddress } from './DeliveryAddress';
import { DeliveryAddressShimmer } from './DeliveryAddressShimmer';
import { OrderSummary } from './OrderSummary';
import { PayBar } from './PayBar';

interface Props {
  cart: PharmacyCart;
  delivery: DeliveryAddressState;
  isBusy: boolean;
  /** Shows the delivery address here. In a low window it is part of the content instead. */
  hasAddress: boolean;
  onChangeAddress: () => void;
  onContinue: () => void;
  /** Undefined while the cart is being read. */
  onRetry?: () => void;
}

/** The footer of the cart: the delivery address, the amount, and the button for the next step. */
export function FooterButton({
  cart,
  delivery,
  isBusy,
  hasAddress,
  onChangeAddress,
  onContinue,
  onRetry,
}: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { userId } = useSelector(signedInAccount);
  const { address, hasAddresses, isOutside, isLoaded, error } = delivery;
  const isAddressMissing = !!userId && isLoaded && !address;
  // Users who have saved addresses, but selected none, can choose from the list that opens.
  const addressButtonText = hasAddresses ? 'EpharmacyAddress.chooseLocation' : 'MyCart.AddAddress';
  const allowsGuests = useGuestCheckout();
  const needsSignIn = !userId && !canGuestCheckOut(cart, allowsGuests);

  return (
    <>
      {!!userId && hasAddress && address && (
        <DeliveryAddress address={address} isOutside={isOutside} onChange={onChangeAddress} />
      )}
      {!!userId && !address && !isLoaded && !error && <DeliveryAddressShimmer />}
      {!!userId && hasAddress && !!error && (
        <SectionError
          message={t('EpharmacyAddress.unread')}
          isLoading={delivery.isFetching}
          onRetry={delivery.refetch}
        />
      )}
      {(needsSignIn || (isAddressMissing && !hasAddresses)) && (
        <Text style={styles.message} {...renderAutomationIDs(CartAutomationIds.CART.MESSAGE)}>
          {t(userId ? 'MyCart.addAddressMessage' : 'MyCart.loginOrRegisterMessage')}
        </Text>
      )}
      <PayBar
        count={countPacks(cart)}
        amount={cartTotal(cart)}
        onRetry={onRetry}
        currency={cart.currency ?? ''}
        summary={<OrderSummary cart={cart} />}
        title={t(
          needsSignIn
            ? 'MyCart.LoginOrRegister'
            : isAddressMissing
              ? addressButtonText
              : 'MyCart.CheckoutAll',
        )}
        isBusy={isBusy}
        isDisabled={!!userId && !isLoaded && !error}
        onPress={onContinue}
      />
    </>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({ message: { ...typography.content_semibold, color: text.text_body } });
