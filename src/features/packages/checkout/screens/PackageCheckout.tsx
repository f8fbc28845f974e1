import { useNavigation, usePreventRemove } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import type { ScreenProps } from '@/base/navigation/routes';
import { useText } from '@/base/texts/text';
import { SelectedAddress } from '@/components/addresses/SelectedAddress';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { PaymentSummaryView } from '@/components/money/PaymentSummaryView';
import { PaymentWebView } from '@/components/money/PaymentWebView';
import { useCurrency } from '@/components/money/useCurrency';
import { Screen } from '@/components/screen/Screen';
import { writtenAmount } from '@/features/payment/shared/amounts';
import { PaymentNotice } from '@/features/payment/shared/PaymentNotice';
import { showAddressDetails } from '@/features/places/shared/addressText';
import { BuyBar } from '../../components/BuyBar';
import { MemberSection } from '../../components/MemberSection';
import { PackageCard } from '../../components/PackageCard';
import { PatientLine } from '../../components/PatientLine';
import { WaysToPay } from '../components/WaysToPay';
import { Working } from '../components/Working';
import { usePackageCheckout } from '../logic/usePackageCheckout';

/** The last step before a package of our own is bought, or one that stands is paid. */
export function PackageCheckout({ route: { params } }: ScreenProps<'PackageCheckout'>) {
  const t = useText();
  const currency = useCurrency();
  const navigation = useNavigation();
  const checkout = usePackageCheckout(params);
  const { offer, address, member, setbacks, whole, due, isOnline } = checkout;
  // Only what the purchase itself leads to takes its place while it runs.
  usePreventRemove(checkout.isWorking, ({ data: { action } }) => {
    if (action.type === 'NAVIGATE' || action.type === 'RESET') navigation.dispatch(action);
  });
  if (setbacks.notice) return <PaymentNotice kind={setbacks.notice} onClose={setbacks.closeNotice} />;

  const saved = isOnline && whole !== undefined && due !== undefined ? whole - due : 0;
  return (
    <View style={styles.whole}>
      <Screen
        header={
          <WithIconsContainer title={t('Checkout.CheckoutHeader')} handleNavigation={navigation.goBack} />
        }
        style={styles.content}
        footer={
          <BuyBar
            amount={due === undefined ? undefined : writtenAmount(due)}
            title={t(checkout.isBooked ? 'BookingConfirmation.payNowBtn' : 'PackageCheckout.buy')}
            isDisabled={!checkout.canBuy}
            onPress={checkout.buy}
          />
        }
      >
        <PackageCard offer={offer} clinic={checkout.clinic} isAtHome={offer.isHomeSampleCollectionAllowed} />
        {checkout.isHeld ? (
          <PatientLine patient={member.patient} />
        ) : (
          <MemberSection
            patient={member.patient}
            onChoose={member.choose}
            screenName="package checkout"
            referrerPage={params.referrerPage}
          />
        )}
        {checkout.isAtHome && (
          <SelectedAddress
            fullName={address.address?.userName}
            address={address.address && showAddressDetails(address.address)}
            typeOfAddress={address.address?.addressType ?? ''}
            onChangePress={address.address && address.change}
            onAddAddressPress={address.address || address.isLoading ? undefined : address.add}
          />
        )}
        <WaysToPay checkout={checkout} />
        {due !== undefined && (
          <PaymentSummaryView
            currency={currency}
            paymentData={[
              ...(whole === undefined
                ? []
                : [{ label: t('servicePageCheckout.paymentSummary.orderValue'), value: whole / 100 }]),
              ...(saved > 0
                ? [{ label: t('PackageCheckout.onlineDiscount'), value: saved / 100, isDiscount: true }]
                : []),
              {
                label: t('Checkout.ToBePaid'),
                value: due / 100,
                note: t('servicePageCheckout.paymentSummary.vatPrice'),
                isBold: true,
              },
            ]}
          />
        )}
      </Screen>
      {checkout.isWorking && <Working />}
      <PaymentWebView />
    </View>
  );
}

const styles = StyleSheet.create({ whole: { flex: 1 }, content: { gap: 24 } });
