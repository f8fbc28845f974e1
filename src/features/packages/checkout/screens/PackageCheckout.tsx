import type { ScreenProps } from '@/base/navigation/routes';
import { useText } from '@/base/texts/text';
import { SelectedAddress } from '@/components/addresses/SelectedAddress';
import { RenderProfileDetails } from '@/components/headers/RenderProfileDetails';
import { WaysToPay } from '@/components/money/WaysToPay';
import { Section } from '@/components/screen/Section';
import { writtenAmount } from '@/features/payment/shared/amounts';
import { addressLine } from '@/features/places/shared/addressText';
import { BuyBar } from '../../components/BuyBar';
import { CheckoutFrame } from '../../components/CheckoutFrame';
import { MemberSection } from '../../components/MemberSection';
import { PackageCard } from '../../components/PackageCard';
import { Summary } from '../../components/Summary';
import { usePackageCheckout } from '../logic/usePackageCheckout';

/** The checkout of our own packages, also for one that is booked and not paid yet. */
export function PackageCheckout({ route: { params } }: ScreenProps<'PackageCheckout'>) {
  const t = useText();
  const checkout = usePackageCheckout(params);
  const { offer, address, member, setbacks, whole, due, savedCards } = checkout;
  return (
    <CheckoutFrame
      setbacks={setbacks}
      isWorking={checkout.isWorking}
      footer={
        <BuyBar
          amount={due === undefined ? undefined : writtenAmount(due)}
          title={t(checkout.isBooked ? 'BookingConfirmation.payNowBtn' : 'PackageCheckout.buy')}
          isDisabled={!checkout.canBuy}
          onPress={checkout.buy}
        />
      }
      ways={
        <WaysToPay
          options={checkout.options.map(option => ({ ...option, title: t(option.title) }))}
          method={checkout.method}
          onChoose={checkout.choose}
          isLacking={!!setbacks.lacking}
          cards={savedCards.cards}
          selected={savedCards.selected}
          onMark={savedCards.choose}
        />
      }
      summary={<Summary whole={whole} due={due} isOnline={checkout.isOnline} />}
    >
      <PackageCard
        offer={offer}
        clinic={checkout.clinic}
        isAtHome={offer.isHomeSampleCollectionAllowed}
        onCall={checkout.reportCall}
      />
      {checkout.isHeld ? (
        <Section frame="padded">
          <RenderProfileDetails selectedProfile={{ resource: member.patient }} />
        </Section>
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
          address={address.address && addressLine(address.address)}
          typeOfAddress={address.address?.addressType ?? ''}
          onChangePress={address.address && !checkout.isHeld ? address.change : undefined}
          onAddAddressPress={address.address || address.isLoading ? undefined : address.add}
        />
      )}
    </CheckoutFrame>
  );
}
