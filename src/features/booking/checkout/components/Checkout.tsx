import { StackActions, useNavigation, usePreventRemove } from '@react-navigation/native';
import { useEffect, useRef, type ReactNode } from 'react';
import { ScrollView, StyleSheet, View, type ScrollViewInstance } from 'react-native';
import { useText } from '@/base/texts/text';
import { renderAutomationIDs } from '@/components/automation/ids';
import { InstantGpAutomationIds } from '@/components/automation/instantGpIds';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { ThemedTransparentButton } from '@/components/buttons/ThemedTransparentButton';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { PaymentWebView } from '@/components/money/PaymentWebView';
import { Screen } from '@/components/screen/Screen';
import { RxDelivery } from '@/features/appointments/shared/RxDelivery';
import { AmountBar } from '@/features/payment/shared/AmountBar';
import { ReferralSheet } from '../../shared/ReferralSheet';
import { feeOf } from '../logic/fee';
import { leaveCheckout } from '../logic/leaveCheckout';
import type { CheckoutParams } from '../logic/params';
import { useCheckout } from '../logic/useCheckout';
import { regularVariant, type CheckoutVariant } from '../logic/variants';
import { clinicOf, chosenDoctor } from '../logic/visit';
import { ApptAnimationModal } from './ApptAnimationModal';
import { BookedPayer } from './BookedPayer';
import { CallReminder } from './CallReminder';
import { CheckoutCard } from './CheckoutCard';
import { CheckoutNotice } from './CheckoutNotice';
import { NewTimeChoice } from './NewTimeChoice';
import { PayerSection } from './PayerSection';
import { PaymentSection } from './PaymentSection';
import { TimerNew } from './TimerNew';
import { VisitDetails } from './VisitDetails';
import { VisitPatient } from './VisitPatient';

const ids = InstantGpAutomationIds.CHECKOUT;

interface Props {
  variant: CheckoutVariant;
  params: CheckoutParams;
  header?: ReactNode;
  /** Replaces the sections above the payment: the visit, and who pays. */
  children?: (checkout: ReturnType<typeof useCheckout>) => ReactNode;
}

/** The last step of a booking, with the patient, the doctor, the time, the place and the payment. */
export function Checkout({ variant, params: initialParams, header, children }: Props) {
  const t = useText();
  const navigation = useNavigation();
  const scrollView = useRef<ScrollViewInstance>(null);
  const paymentTop = useRef(0);
  const scrollToEnd = () => scrollView.current?.scrollToEnd({ animated: true });
  const checkout = useCheckout(variant, initialParams, input => {
    if (input === 'address' && !children) return scrollToEnd();
    scrollView.current?.scrollTo({ y: input === 'choice' ? paymentTop.current : 0, animated: true });
  });
  const { params, bookedAppointment, isVideo, slot, notice, charges, payer, missingInput } = checkout;
  const isRegular = variant === regularVariant;
  const isFeeOpen = payer.canPay || (payer.needsValidCard && payer.isCardPending);
  // A patient who has closed the payment page may stay here until the call is nearly over.
  const reminder = bookedAppointment && isVideo && !checkout.isChoosingTime && (
    <CallReminder call={bookedAppointment} />
  );
  // If the patient wants to show the card at the clinic, the price is requested again. The text below the price
  // explains what the card changes, so scroll there.
  const scrollsToPrice = useRef(false);
  useEffect(() => {
    if (!scrollsToPrice.current || !charges) return;
    scrollsToPrice.current = false;
    scrollToEnd();
  }, [charges, payer.type]);
  // The message about the missing address makes the page longer, so scroll to its end again.
  useEffect(() => {
    if (missingInput === 'address' && !children) scrollToEnd();
  }, [missingInput]);
  // While the booking is running, the user can't leave the screen. Only the booking itself opens another one.
  usePreventRemove(checkout.isWorking, ({ data: { action } }) => {
    if (action.type === 'NAVIGATE' || action.type === 'RESET') navigation.dispatch(action);
  });
  // This effect has to come after `usePreventRemove`, which would otherwise still prevent it from closing the screen.
  const { refusal } = checkout;
  useEffect(() => {
    if (!refusal) return;
    navigation.goBack();
    params.previousStep!.handleFailure(refusal.method, refusal.error);
  }, [refusal]);

  if (notice && notice.kind !== 'referral' && notice.kind !== 'on delivery')
    return <CheckoutNotice notice={notice} onClose={checkout.closeNotice} />;

  return (
    <View style={styles.whole} {...renderAutomationIDs(ids.SAFE_AREA_VIEW)}>
      <Screen
        scrolls={false}
        header={
          header ?? (
            <WithIconsContainer
              title={t('Checkout.CheckoutHeader')}
              handleNavigation={() => leaveCheckout(params)}
            />
          )
        }
        footer={
          payer.needsCard && !bookedAppointment && !children ? (
            <ThemedSubmitButton
              title={t('Checkout.addNewInsurance')}
              onPress={payer.addCard}
              textAutomationID={renderAutomationIDs('Add_New_Insurance')}
            />
          ) : (
            <AmountBar
              label={t('Checkout.feeText')}
              amount={feeOf(charges)}
              placeholder={t(isFeeOpen ? 'Checkout.underProcess' : 'Checkout.feeAfterInsurance')}
              title={t(variant.isBooked ? 'BookingConfirmation.payNowBtn' : 'Checkout.bookAppointment')}
              isDisabled={!checkout.canBook}
              onPress={checkout.book}
            />
          )
        }
      >
        {!variant.isBooked && !bookedAppointment && !checkout.isChoosingTime && !children && <TimerNew />}
        <ScrollView
          ref={scrollView}
          contentContainerStyle={styles.content}
          {...renderAutomationIDs(ids.SCROLL_VIEW)}
        >
          {/* This section is the first one, because nothing can be booked without a new time. */}
          {checkout.isChoosingTime && (
            <NewTimeChoice
              key={checkout.takenTimeCount}
              booking={params}
              cards={payer.cards}
              slot={checkout.newSlot}
              onChoose={checkout.chooseSlot}
            />
          )}
          {children ? (
            <>
              {children(checkout)}
              {reminder}
            </>
          ) : (
            <>
              <VisitPatient checkout={checkout} variant={variant} />
              <CheckoutCard>
                <VisitDetails
                  page={isRegular ? 'regularCheckout' : 'checkout'}
                  doctor={chosenDoctor(params)}
                  start={slot.selectedResource.startTime}
                  isVideo={isVideo}
                  clinic={clinicOf(params)}
                />
              </CheckoutCard>
              {reminder}
              {variant.isBooked ? (
                <BookedPayer payer={payer} isVideo={isVideo} />
              ) : (
                <PayerSection
                  payer={payer}
                  isVideo={isVideo}
                  isLocked={!!bookedAppointment}
                  isFree={!payer.isInsured && feeOf(charges) === 0}
                  onShowAtClinic={() => {
                    scrollsToPrice.current = true;
                    checkout.showCardAtClinic();
                  }}
                />
              )}
            </>
          )}
          <View
            style={styles.payment}
            onLayout={({ nativeEvent }) => void (paymentTop.current = nativeEvent.layout.y)}
          >
            <PaymentSection checkout={checkout} />
          </View>
          {/* For a booked visit this switch is on the next page. */}
          {!variant.isBooked && !bookedAppointment && !children && checkout.rxDelivery && (
            <CheckoutCard isInputMissing={missingInput === 'address'}>
              <RxDelivery
                delivery={checkout.rxDelivery}
                error={missingInput === 'address' ? t('Checkout.needsAddress') : undefined}
              />
              {(checkout.rxDelivery.isOn || checkout.rxDelivery.isOutside || missingInput === 'address') && (
                <ThemedTransparentButton
                  title={t(missingInput === 'address' ? 'RxDelivery.choose' : 'RxDelivery.change')}
                  onPress={checkout.rxDelivery.chooseAddress}
                />
              )}
            </CheckoutCard>
          )}
        </ScrollView>
      </Screen>
      {checkout.isWorking && <ApptAnimationModal />}
      <PaymentWebView />
      {notice?.kind === 'referral' && (
        <ReferralSheet
          {...notice}
          isOnRegularCheckout={isRegular}
          isVideo={isVideo}
          profileId={params.selectedProfile.resource.id}
          onClose={checkout.closeNotice}
          onHaveReferral={checkout.haveReferral}
          onCancel={() => navigation.dispatch(StackActions.pop(2))}
          onSeePractitioner={checkout.payThemselves}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  whole: { flex: 1 },
  content: { gap: 24, padding: 16 },
  payment: { gap: 24 },
});
