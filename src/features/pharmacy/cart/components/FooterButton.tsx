import { StyleSheet, Text } from 'react-native';
import { useSelector } from 'react-redux';
import { signedInAccount } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { CartAutomationIds } from '@/components/automation/cartIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { SectionError } from '@/components/screen/SectionError';
import { cartTotal, type PharmacyCart } from '../../data/pharmacyCart';
import { isForGuests, packsDue } from '../../shared/cartView';
import { useGuestCheckout } from '../../shared/switches';
import type { Delivery } from '@/features/places/shared/useDeliveryAddress';
import { DeliveryAddress } from './DeliveryAddress';
import { DeliveryAddressShimmer } from './DeliveryAddressShimmer';
import { OrderSummary } from './OrderSummary';
import { PayBar } from './PayBar';

interface Props {
  cart: PharmacyCart;
  delivery: Delivery;
  isBusy: boolean;
  /** Shows the delivery address here. In a low window it is part of the content instead. */
  hasAddress: boolean;
  onChangeAddress: () => void;
  onGoOn: () => void;
  /** Undefined while the cart is being read. */
  onReadAgain?: () => void;
}

/** The foot of the cart: the delivery address, the amount, and the button for the next step. */
export function FooterButton({
  cart,
  delivery,
  isBusy,
  hasAddress,
  onChangeAddress,
  onGoOn,
  onReadAgain,
}: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { userId } = useSelector(signedInAccount);
  const { address, hasAddresses, isOutside, isKnown, error } = delivery;
  const isLacking = !!userId && isKnown && !address;
  // Whoever has saved some, of which none is in use, finds them in the list that opens.
  const forAddress = hasAddresses ? 'EpharmacyAddress.chooseLocation' : 'MyCart.AddAddress';
  const takesGuests = useGuestCheckout();
  const signsIn = !userId && !isForGuests(cart, takesGuests);

  return (
    <>
      {!!userId && hasAddress && address && (
        <DeliveryAddress address={address} isOutside={isOutside} onChange={onChangeAddress} />
      )}
      {!!userId && !address && !isKnown && !error && <DeliveryAddressShimmer />}
      {!!userId && hasAddress && !!error && (
        <SectionError
          message={t('EpharmacyAddress.unread')}
          isLoading={delivery.isLoading}
          onRetry={delivery.refetch}
        />
      )}
      {(signsIn || (isLacking && !hasAddresses)) && (
        <Text style={styles.message} {...renderAutomationIDs(CartAutomationIds.CART.MESSAGE)}>
          {t(userId ? 'MyCart.addAddressMessage' : 'MyCart.loginOrRegisterMessage')}
        </Text>
      )}
      <PayBar
        count={packsDue(cart)}
        amount={cartTotal(cart)}
        onReadAgain={onReadAgain}
        currency={cart.currency ?? ''}
        summary={<OrderSummary cart={cart} />}
        title={t(signsIn ? 'MyCart.LoginOrRegister' : isLacking ? forAddress : 'MyCart.CheckoutAll')}
        isBusy={isBusy}
        isDisabled={!!userId && !isKnown && !error}
        onPress={onGoOn}
      />
    </>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({ message: { ...typography.content_semibold, color: text.text_body } });
