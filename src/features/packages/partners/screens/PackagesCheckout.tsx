import { View } from 'react-native';
import type { ScreenProps } from '@/base/navigation/routes';
import { useText } from '@/base/texts/text';
import { SectionError } from '@/components/screen/SectionError';
import { Section } from '@/components/screen/Section';
import { PaymentMethodPicker } from '@/components/money/PaymentMethodPicker';
import { formatAmount } from '@/features/payment/shared/amounts';
import { BuyBar } from '../../components/BuyBar';
import { CheckoutFrame } from '../../components/CheckoutFrame';
import { MemberSection } from '../../components/MemberSection';
import { PackageCard } from '../../components/PackageCard';
import { Summary } from '../../components/Summary';
import { GenderChoice } from '../components/GenderChoice';
import { VisitPlace } from '../components/VisitPlace';
import { VisitTime } from '../components/VisitTime';
import { pictureOf } from '../../logic/pictureOf';
import { usePartnerCheckout } from '../logic/usePartnerCheckout';

/** For whom a package of the partner's is, where and when they are examined, and how it is paid. */
export function PackagesCheckout({ route: { params } }: ScreenProps<'PackagesCheckoutScreen'>) {
  const t = useText();
  const checkout = usePartnerCheckout(params);
  const { offer, member, ways, setbacks, isAtClinic, isGuest } = checkout;
  return (
    <CheckoutFrame
      setbacks={setbacks}
      isWorking={checkout.isWorking}
      footer={
        <BuyBar
          amount={formatAmount(checkout.due)}
          before={Math.max(checkout.whole, checkout.due) / 100}
          currency={checkout.currency}
          title={t(isGuest ? 'PartnerPackage.signIn' : 'PartnerPackage.confirm')}
          isDisabled={!checkout.canBook}
          onPress={checkout.book}
        />
      }
      ways={
        ways.isUnread ? (
          <SectionError
            message={t('PackageCheckout.waysUnread')}
            isLoading={ways.isLoading}
            onRetry={ways.refetch}
          />
        ) : (
          <PaymentMethodPicker
            options={ways.options.map(({ key, displayText = '', subDisplayText, iconUrl }) => ({
              key,
              title: displayText,
              description: subDisplayText,
              icon: iconUrl,
            }))}
            method={checkout.method}
            onChoose={checkout.choose}
            isMethodMissing={setbacks.lacking === 'way to pay'}
            cards={ways.cards}
            selectedCard={ways.selected}
            onCardsChange={ways.choose}
          />
        )
      }
      summary={<Summary whole={checkout.whole} due={checkout.due} currency={checkout.currency} isOnline />}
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
        <MemberSection
          patient={member.patient}
          onChoose={chosen => {
            member.choose(chosen);
            params.onPatient?.(chosen);
          }}
          screenName="package_checkout_screen"
          referrerPage="package_checkout_screen"
        />
      )}
      <View {...setbacks.at('place')}>
        <VisitPlace checkout={checkout} />
      </View>
      {!isAtClinic && (
        <View {...setbacks.at('time')}>
          <VisitTime checkout={checkout} />
        </View>
      )}
      {!isAtClinic && <GenderChoice gender={checkout.gender} onChoose={checkout.setGender} />}
    </CheckoutFrame>
  );
}
