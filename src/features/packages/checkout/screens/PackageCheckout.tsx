import { StyleSheet, View } from 'react-native';
import { PAYMENT_OPTIONS } from '@/base/constants/payments';
import type { ScreenProps } from '@/base/navigation/routes';
import { useText } from '@/base/texts/text';
import { SelectedAddress } from '@/components/addresses/SelectedAddress';
import { RenderProfileDetails } from '@/components/headers/RenderProfileDetails';
import { PaymentMethodPicker } from '@/components/money/PaymentMethodPicker';
import { Section } from '@/components/screen/Section';
import { SectionError } from '@/components/screen/SectionError';
import { formatAmount } from '@/features/payment/shared/amounts';
import { addressLine } from '@/features/places/shared/addressText';
import { BuyBar } from '../../components/BuyBar';
import { CheckoutFrame } from '../../components/CheckoutFrame';
import { PackageCard } from '../../components/PackageCard';
import { PatientSection } from '../../components/PatientSection';
import { SavingBanner } from '../../components/SavingBanner';
import { Summary } from '../../components/Summary';
import { reportCall } from '../logic/createPackageReports';
import { usePackageCheckout } from '../logic/usePackageCheckout';

/** The checkout of our own packages. If the package is already booked, it only takes the payment. */
export function PackageCheckout({ route: { params } }: ScreenProps<'PackageCheckout'>) {
  const t = useText();
  const checkout = usePackageCheckout(params);
  const { packageDetails: offer } = params;
  const { address, member, problems, fullPrice, amountDue, currency, saving, price, paymentOptions } =
    checkout;
  const { savedCards } = paymentOptions;
  const { percent } = saving;
  const payAtClinicKey = PAYMENT_OPTIONS.PAY_AT_CLINIC.key;
  const payAtClinicNote =
    percent > 0 && paymentOptions.choice?.method === payAtClinicKey
      ? t('PackageCheckout.optForOnline', { percent })
      : undefined;
  return (
    <CheckoutFrame
      problems={problems}
      isWorking={checkout.isWorking}
      footer={
        <BuyBar
          amount={price.hasError ? null : amountDue === undefined ? undefined : formatAmount(amountDue)}
          currency={currency}
          title={t(checkout.isBooked ? 'BookingConfirmation.payNowBtn' : 'PackageCheckout.buy')}
          isDisabled={!checkout.canBuy}
          onPress={checkout.buy}
        />
      }
      paymentOptions={
        <View style={styles.paymentOptions}>
          <SavingBanner saving={saving} currency={currency} />
          <PaymentMethodPicker
            options={paymentOptions.options.map(option => ({
              ...option,
              title: t(option.title),
              description: option.key === payAtClinicKey ? payAtClinicNote : undefined,
            }))}
            method={paymentOptions.choice?.method}
            onSelect={checkout.choose}
            isMethodMissing={problems.missingChoice === 'way to pay'}
            cards={savedCards.cards}
            selectedCard={savedCards.selected}
            cardsError={savedCards.error}
            onCardsChange={savedCards.choose}
          />
          {paymentOptions.hasError && (
            <SectionError
              message={t('PackageCheckout.atClinicUnread')}
              isLoading={paymentOptions.isFetching}
              onRetry={paymentOptions.refetch}
            />
          )}
        </View>
      }
      summary={
        price.hasError ? (
          <View {...problems.getFieldProps('price')}>
            <SectionError
              message={t('PackageCheckout.priceUnread')}
              isLoading={price.isFetching}
              onRetry={price.refetch}
            />
          </View>
        ) : (
          <Summary
            fullPrice={fullPrice}
            amountDue={amountDue}
            currency={currency}
            isOnline={paymentOptions.isOnline}
          />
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
      {checkout.isPlaced ? (
        <Section frame="padded">
          <RenderProfileDetails selectedProfile={{ resource: member.patient }} />
        </Section>
      ) : (
        <PatientSection
          patient={member.patient}
          onChoose={newPatient => {
            member.choose(newPatient);
            params.onPatient?.(newPatient);
          }}
          screenName="package checkout"
          referrerPage={params.referrerPage}
        />
      )}
      {checkout.isAtHome && (
        <View {...problems.getFieldProps('place')}>
          {address.error ? (
            <SectionError
              message={t('EpharmacyAddress.unread')}
              isLoading={address.isFetching}
              onRetry={address.refetch}
            />
          ) : (
            <SelectedAddress
              isPackage
              fullName={address.address?.userName}
              address={address.address && addressLine(address.address)}
              typeOfAddress={address.address?.addressType}
              onChangePress={address.hasAddresses && !checkout.isPlaced ? address.openAddressList : undefined}
              onAddAddressPress={address.address || !address.isLoaded ? undefined : address.add}
              ErrorStatus={
                address.unavailableText ?? (problems.missingChoice === 'place' && !address.address)
              }
            />
          )}
        </View>
      )}
    </CheckoutFrame>
  );
}

const styles = StyleSheet.create({ paymentOptions: { gap: 16 } });
