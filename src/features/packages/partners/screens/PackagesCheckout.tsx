import { StyleSheet, View } from 'react-native';
import type { ScreenProps } from '@/base/navigation/routes';
import { useText } from '@/base/texts/text';
import { PaymentMethodPicker } from '@/components/money/PaymentMethodPicker';
import { Section } from '@/components/screen/Section';
import { SectionError } from '@/components/screen/SectionError';
import { formatAmount } from '@/features/payment/shared/amounts';
import { isPaidOnline } from '@/features/payment/shared/isPaidOnline';
import { BuyBar } from '../../components/BuyBar';
import { CheckoutFrame } from '../../components/CheckoutFrame';
import { PackageCard } from '../../components/PackageCard';
import { PatientSection } from '../../components/PatientSection';
import { SavingBanner } from '../../components/SavingBanner';
import { Summary } from '../../components/Summary';
import { pictureOf } from '../../logic/pictureOf';
import { GenderChoice } from '../components/GenderChoice';
import { VisitPlace } from '../components/VisitPlace';
import { VisitTime } from '../components/VisitTime';
import { usePartnerCheckout } from '../logic/usePartnerCheckout';

/** The checkout of the partner's packages: the user chooses the patient, the place, the time, and how to pay. */
export function PackagesCheckout({ route: { params } }: ScreenProps<'PackagesCheckoutScreen'>) {
  const t = useText();
  const checkout = usePartnerCheckout(params);
  const { offer, member, paymentOptions, problems, isAtClinic, isGuest } = checkout;
  return (
    <CheckoutFrame
      problems={problems}
      isWorking={checkout.isWorking}
      footer={
        <BuyBar
          amount={formatAmount(checkout.amountDue)}
          previousPrice={Math.max(checkout.fullPrice, checkout.amountDue) / 100}
          currency={checkout.currency}
          title={t(isGuest ? 'PartnerPackage.signIn' : 'PartnerPackage.confirm')}
          isDisabled={!checkout.canBook}
          onPress={checkout.book}
        />
      }
      paymentOptions={
        paymentOptions.hasError ? (
          <SectionError
            message={t('PackageCheckout.waysUnread')}
            isLoading={paymentOptions.isFetching}
            onRetry={paymentOptions.refetch}
          />
        ) : (
          <View style={styles.paymentOptions}>
            {paymentOptions.options.some(({ key }) => isPaidOnline(key)) && (
              <SavingBanner saving={checkout.saving} currency={checkout.currency} />
            )}
            <PaymentMethodPicker
              options={paymentOptions.options.map(({ key, displayText = '', subDisplayText, iconUrl }) => ({
                key,
                title: displayText,
                description: subDisplayText,
                icon: iconUrl,
              }))}
              method={checkout.method}
              onSelect={checkout.choose}
              isMethodMissing={problems.missingChoice === 'way to pay'}
              cards={paymentOptions.cards}
              selectedCard={paymentOptions.selected}
              onCardsChange={paymentOptions.choose}
            />
          </View>
        )
      }
      summary={
        <Summary
          fullPrice={checkout.fullPrice}
          amountDue={checkout.amountDue}
          currency={checkout.currency}
          isOnline
        />
      }
    >
      <PackageCard
        offer={{
          name: offer.name,
          imageMobile: pictureOf(offer),
          packageContentSize: offer.sub_services?.length,
        }}
      />
      {isGuest ? (
        <Section title={t('servicePageCheckout.patientDetails.title')} text={t('PartnerPackage.guest')} />
      ) : (
        <PatientSection
          patient={member.patient}
          onChoose={newPatient => {
            member.choose(newPatient);
            params.onPatient?.(newPatient);
          }}
          screenName="package_checkout_screen"
          referrerPage="package_checkout_screen"
        />
      )}
      <View {...problems.getFieldProps('place')}>
        <VisitPlace checkout={checkout} />
      </View>
      {!isAtClinic && (
        <View {...problems.getFieldProps('time')}>
          <VisitTime checkout={checkout} />
        </View>
      )}
      {!isAtClinic && <GenderChoice gender={checkout.gender} onChoose={checkout.setGender} />}
    </CheckoutFrame>
  );
}

const styles = StyleSheet.create({ paymentOptions: { gap: 16 } });
