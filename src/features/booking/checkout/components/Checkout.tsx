import { StackActions, useNavigation, usePreventRemove } from '@react-navigation/native';
import { useEffect, useRef, type ReactNode } from 'react';
import { ScrollView, StyleSheet, View, type ScrollViewInstance } from 'react-native';
import { useText } from '@/base/texts/text';
import { InstantGpAutomationIds } from '@/components/automation/instantGpIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { ThemedTransparentButton } from '@/components/buttons/ThemedTransparentButton';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { PaymentWebView } from '@/components/money/PaymentWebView';
import { Screen } from '@/components/screen/Screen';
import { AmountBar } from '@/features/payment/shared/AmountBar';
import { ReferralSheet } from '../../shared/ReferralSheet';
import { ApptAnimationModal } from './ApptAnimationModal';
import { CallReminder } from './CallReminder';
import { CheckoutCard } from './CheckoutCard';
import { CheckoutNotice } from './CheckoutNotice';
import { KnownPayer } from './KnownPayer';
import { NewTime } from './NewTime';
import { PayerSection } from './PayerSection';
import { PaymentSection } from './PaymentSection';
import { RxDelivery } from '@/features/appointments/shared/RxDelivery';
import { TimerNew } from './TimerNew';
import { VisitDetails } from './VisitDetails';
import { VisitPatient } from './VisitPatient';
import { feeOf } from '../logic/fee';
import type { CheckoutParams } from '../logic/params';
import { leaveCheckout } from '../logic/leaveCheckout';
import { useCheckout } from '../logic/useCheckout';
import { regular, type CheckoutVariant } from '../logic/variants';
import { clinicOf, chosenDoctor } from '../logic/visit';

const ids = InstantGpAutomationIds.CHECKOUT;

interface Props {
  variant: CheckoutVariant;
  params: CheckoutParams;
  header?: ReactNode;
  /** Replaces the sections above the payment: the visit, and who pays. */
  children?: (checkout: ReturnType<typeof useCheckout>) => ReactNode;
}

/** The last step of a booking: for whom, with whom, when and where, who pays and how. */
export function Checkout({ variant, params: given, header, children }: Props) {
  const t = useText();
  const navigation = useNavigation();
  const body = useRef<ScrollViewInstance>(null);
  const paymentTop = useRef(0);
  const showEnd = () => body.current?.scrollToEnd({ animated: true });
  const checkout = useCheckout(variant, given, what => {
    if (what === 'address' && !children) return showEnd();
    body.current?.scrollTo({ y: what === 'choice' ? paymentTop.current : 0, animated: true });
  });
  const { params, held, isVideo, slot, notice, charges, payer, lacking } = checkout;
  const isRegular = variant === regular;
  // Whoever has closed the card's page may stay here until the call is nearly over.
  const reminder = held && isVideo && !checkout.isMoving && <CallReminder call={held} />;
  // What becomes of a card that is shown at the clinic stands under the price, which is asked for anew.
  const showsCard = useRef(false);
  useEffect(() => {
    if (!showsCard.current || !charges) return;
    showsCard.current = false;
    showEnd();
  }, [charges, payer.type]);
  // That an address is missing makes the page longer.
  useEffect(() => {
    if (lacking === 'address' && !children) showEnd();
  }, [lacking]);
  // While the booking is running, nobody can leave the screen. Only the booking itself opens another one.
  usePreventRemove(checkout.isWorking, ({ data: { action } }) => {
    if (action.type === 'NAVIGATE' || action.type === 'RESET') navigation.dispatch(action);
  });
  // Has to come after `usePreventRemove`, which must no longer hold the screen when this closes it.
  const { refusal } = checkout;
  useEffect(() => {
    if (!refusal) return;
    navigation.goBack();
    params.stepBefore!.refuse(refusal.method, refusal.error);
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
          payer.needsCard && !held && !children ? (
            <ThemedSubmitButton
              title={t('Checkout.addNewInsurance')}
              onPress={payer.addCard}
              textAutomationID={renderAutomationIDs('Add_New_Insurance')}
            />
          ) : (
            <AmountBar
              label={t('Checkout.feeText')}
              amount={feeOf(charges)}
              placeholder={t(payer.canPay ? 'Checkout.underProcess' : 'Checkout.feeAfterInsurance')}
              title={t(variant.isBooked ? 'BookingConfirmation.payNowBtn' : 'Checkout.bookAppointment')}
              isDisabled={!checkout.canBook}
              onPress={checkout.book}
            />
          )
        }
      >
        {!variant.isBooked && !held && !checkout.isMoving && !children && <TimerNew />}
        <ScrollView
          ref={body}
          contentContainerStyle={styles.content}
          {...renderAutomationIDs(ids.SCROLL_VIEW)}
        >
          {/* Comes first, since nothing can be booked without a new time. */}
          {checkout.isMoving && (
            <NewTime
              key={checkout.lostTimes}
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
                <KnownPayer payer={payer} isVideo={isVideo} />
              ) : (
                <PayerSection
                  payer={payer}
                  isVideo={isVideo}
                  isLocked={!!held}
                  onShowAtClinic={() => {
                    showsCard.current = true;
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
          {!variant.isBooked && !held && !children && checkout.rxDelivery && (
            <CheckoutCard isLacking={lacking === 'address'}>
              <RxDelivery
                delivery={checkout.rxDelivery}
                error={lacking === 'address' ? t('Checkout.needsAddress') : undefined}
              />
              {(checkout.rxDelivery.isOutside || lacking === 'address') && (
                <ThemedTransparentButton
                  title={t(lacking === 'address' ? 'RxDelivery.choose' : 'RxDelivery.change')}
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
