import { StyleSheet, View } from 'react-native';
import { PAYMENT_OPTIONS } from '@/base/constants/payments';
import { getPriceWithCurrency } from '@/base/helpers/money';
import type { ScreenProps } from '@/base/navigation/routes';
import { useText } from '@/base/texts/text';
import { SelectedAddress } from '@/components/addresses/SelectedAddress';
import { RenderProfileDetails } from '@/components/headers/RenderProfileDetails';
import { PaymentMethodPicker } from '@/components/money/PaymentMethodPicker';
import { SectionError } from '@/components/screen/SectionError';
import { Section } from '@/components/screen/Section';
import { formatAmount } from '@/features/payment/shared/amounts';
import { addressLine } from '@/features/places/shared/addressText';
import { Banner } from '../../components/Banner';
import { BuyBar } from '../../components/BuyBar';
import { CheckoutFrame } from '../../components/CheckoutFrame';
import { MemberSection } from '../../components/MemberSection';
import { PackageCard } from '../../components/PackageCard';
import { Summary } from '../../components/Summary';
import { reportCall } from '../logic/packageReports';
import { usePackageCheckout } from '../logic/usePackageCheckout';

/** The checkout of our own packages, also for one that is booked and not paid yet. */
export function PackageCheckout({ route: { params } }: ScreenProps<'PackageCheckout'>) {
  const t = useText();
  const checkout = usePackageCheckout(params);
  const { packageDetails: offer } = params;
  const { address, member, setbacks, whole, due, currency, saving, price, ways } = checkout;
  const { savedCards } = ways;
  const { percent } = saving;
  const atClinic = PAYMENT_OPTIONS.PAY_AT_CLINIC.key;
  const noteAtClinic =
    percent > 0 && ways.choice?.method === atClinic
      ? t('PackageCheckout.optForOnline', { percent })
      : undefined;
  return (
    <CheckoutFrame
      setbacks={setbacks}
      isWorking={checkout.isWorking}
      footer={
        <BuyBar
          amount={price.isUnread ? null : due === undefined ? undefined : formatAmount(due)}
          currency={currency}
          title={t(checkout.isBooked ? 'BookingConfirmation.payNowBtn' : 'PackageCheckout.buy')}
          isDisabled={!checkout.canBuy}
          onPress={checkout.buy}
        />
      }
      ways={
        <View style={styles.ways}>
          {percent > 0 && (
            <Banner
              text={t('PackageCheckout.cheaperOnline', {
                percent,
                amount: getPriceWithCurrency(saving.amount, currency),
              })}
            />
          )}
          <PaymentMethodPicker
            options={ways.options.map(option => ({
              ...option,
              title: t(option.title),
              description: option.key === atClinic ? noteAtClinic : undefined,
            }))}
            method={ways.choice?.method}
            onChoose={checkout.choose}
            isMethodMissing={setbacks.lacking === 'way to pay'}
            cards={savedCards.cards}
            selectedCard={savedCards.selected}
            cardsError={savedCards.error}
            onCardsChange={savedCards.choose}
          />
          {ways.isUnread && (
            <SectionError
              message={t('PackageCheckout.atClinicUnread')}
              isLoading={ways.isLoading}
              onRetry={ways.refetch}
            />
          )}
        </View>
      }
      summary={
        price.isUnread ? (
          <View {...setbacks.at('price')}>
            <SectionError
              message={t('PackageCheckout.priceUnread')}
              isLoading={price.isLoading}
              onRetry={price.refetch}
            />
          </View>
        ) : (
          <Summary whole={whole} due={due} currency={currency} isOnline={ways.isOnline} />
        )
      }
    >
      <PackageCard
        offer={offer}
        bookedAt={checkout.isBooked ? offer.bookedAt : undefined}
        clinic={params.clinicDetails}
        isAtHome={offer.isHomeSampleCollectionAllowed}
        onCall={reportCall}
      />
      {checkout.isHeld ? (
        <Section frame="padded">
          <RenderProfileDetails selectedProfile={{ resource: member.patient }} />
        </Section>
      ) : (
        <MemberSection
          patient={member.patient}
          onChoose={chosen => {
            member.choose(chosen);
            params.onPatient?.(chosen);
          }}
          screenName="package checkout"
          referrerPage={params.referrerPage}
        />
      )}
      {checkout.isAtHome && (
        <View {...setbacks.at('place')}>
          {address.error ? (
            <SectionError
              message={t('EpharmacyAddress.unread')}
              isLoading={address.isLoading}
              onRetry={address.refetch}
            />
          ) : (
            <SelectedAddress
              isPackage
              fullName={address.address?.userName}
              address={address.address && addressLine(address.address)}
              typeOfAddress={address.address?.addressType}
              onChangePress={address.hasAddresses && !checkout.isHeld ? address.change : undefined}
              onAddAddressPress={address.address || !address.isLoaded ? undefined : address.add}
              ErrorStatus={address.unavailableText ?? (setbacks.lacking === 'place' && !address.address)}
            />
          )}
        </View>
      )}
    </CheckoutFrame>
  );
}

const styles = StyleSheet.create({ ways: { gap: 16 } });
