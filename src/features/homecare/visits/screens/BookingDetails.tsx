/*
 * Shows one booking at home and offers what its state allows: paying, moving a visit, cancelling,
 * booking again or rating. The booking is read by the id of the route, and read again when the
 * patient returns, pulls the page down, or when stored payments change. The answer alone doesn't
 * say whether a payment is still with the bank, so it is combined with the payments stored by the
 * app into one payment status. That status and the booking determine the actions, the labels and
 * the notes. A booking opened as a past one shows fewer of them, whatever its own status says.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, Text, View } from 'react-native';
import { APPOINTMENT_TYPE } from '@/base/constants/appointments';
import { goBackOrHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { PaymentSummaryView } from '@/components/money/PaymentSummaryView';
import { useCurrency } from '@/components/money/useCurrency';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { Section } from '@/components/screen/Section';
import { usePullToRefresh } from '@/components/screen/usePullToRefresh';
import { toMinorUnits } from '@/features/payment/shared/amounts';
import { OwedRefund } from '@/features/payment/shared/OwedRefund';
import { usePaymentStatus } from '@/features/payment/shared/paymentStatusOf';
import { PendingPaymentNote } from '@/features/payment/shared/PendingPaymentNote';
import { RefundInfo } from '@/features/payment/shared/RefundInfo';
import { useOnPaymentsChange } from '@/features/payment/shared/useOnPaymentsChange';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import { careVisits } from '../../checkout/logic/careVisits';
import { CarePatient } from '../../components/CarePatient';
import { PointsLine } from '../../components/PointsLine';
import { PreparationError } from '../../components/PreparationError';
import { VisitCard } from '../../components/VisitCard';
import { getHomecareAppointmentDetail } from '../../data/bookings';
import { isHomecarePaid } from '../../logic/bookedServices';
import { isPast } from '../../logic/homecareVisits';
import { useBookedVisits } from '../../logic/useBookedVisits';
import { useCareSupportNumber } from '../../logic/useCareSupportNumber';
import { hasSeveralSessions } from '../../logic/visitsAhead';
import { BookingFooter } from '../components/BookingFooter';
import { CancelSection } from '../components/CancelSection';
import { PolicyLink } from '../components/PolicyLink';
import { RequestedCaregiver } from '../components/RequestedCaregiver';
import { bookingActions } from '../logic/bookingActions';
import { useBookAgain } from '../logic/useBookAgain';
import { useScrollToVisit } from '../logic/useScrollToVisit';

/**
 * Defined outside the component, so that `useQuery` gets the same function at each render. The
 * request shows no loader of its own, since the query is handed to the page's body and to
 * pull-to-refresh.
 */
const readBooking = (id: string) => sendRequest(getHomecareAppointmentDetail, { id, showLoader: false });

/** The visits of a booking at home, and what the patient can do with them. */
export function BookingDetails({ route: { params } }: ScreenProps<'HomecareAppointmentDetails'>) {
  const t = useText();
  const careNumber = useCareSupportNumber();
  const styles = Styles(useTokenizedTheme());
  const marketCurrency = useCurrency();
  const { navigate } = useNavigation();
  const query = useQuery(params.id, readBooking);
  // Paying, moving and rating happen on other screens, so the booking may have changed by the time
  // the patient comes back.
  useOnReturn(query.refetch);
  // A payment can also be settled while this screen stays open. Its removal from the stored
  // payments then leads to a new read, which turns “Pay now” or the note about checking into
  // “Paid”.
  useOnPaymentsChange(query.refetch);
  const refreshControl = usePullToRefresh(query);
  // Undefined until the first answer arrives. The hooks below run nevertheless, as hooks have to
  // be called in the same order at each render, so all of them must cope with a missing booking.
  const booking = query.data;
  // What was paid in dirhams stays in dirhams even if the patient has switched to another country.
  // The currency of the market is used just when the booking has none, or an empty one.
  const currency = booking?.CurrencyCode || marketCurrency;
  const bookedVisits = useBookedVisits(booking, { reschedule: true });
  const { visits } = bookedVisits;
  const bookAgain = useBookAgain(booking?.customerInfo?.customerId);
  // The parameters name the requested visit. The resulting index also decides which card is
  // expanded below, so both must refer to the same `visits`.
  const scrolling = useScrollToVisit(visits, params);
  // A booking that was opened from a list of past bookings is shown as past.
  const isShownAsPast = params.orderType?.toUpperCase() === APPOINTMENT_TYPE.PAST.toUpperCase();
  const isCancelled = booking?.status?.toUpperCase() === 'CANCELLED';
  // A missing total isn't free: the test for a missing total expects “Pay now”, while a total of 0
  // needs no payment.
  const isFree = toMinorUnits(booking?.totalAmountOfAllServices) === 0;
  // Free and refunded bookings count as paid as well. Without the refunded ones, a cancelled
  // booking whose money has been returned would pass 0 as the amount of its refund.
  const wasPaid = !!booking && (isFree || isHomecarePaid(booking) || booking.paymentStatus === 'REFUNDED');
  const paymentStatus = usePaymentStatus(careVisits.kind, booking?.bookingId, {
    isPaid: wasPaid,
    isCancelled,
  });
  // An unknown outcome is treated like a payment that the bank is checking: asking for the money
  // again could make the patient pay twice.
  const isBeingChecked = paymentStatus === 'atBank' || paymentStatus === 'unknown';
  const actions = bookingActions(booking, paymentStatus);
  // Covers payments under way too, so that a visit isn't shown as confirmed before the money has
  // arrived.
  const isUnpaid = actions.canPay || isBeingChecked;
  // The order matters. A free booking counts as paid, but is caught by the first case and gets the
  // neutral label for a total, not “amount paid”. The same goes for a cancelled booking, and for
  // one whose payment is being checked, where neither “paid” nor “to be paid” would be true.
  const amountLabel =
    isFree || isCancelled || isBeingChecked
      ? 'HomecareCheckout.totalValue'
      : paymentStatus === 'paid'
        ? 'HomecareCheckout.totalAmountPaid'
        : 'HomecareCheckout.toBePaid';

  // The footer gives paying priority over booking again, and stays empty if neither applies.
  // Rating is an addition to booking again for completed bookings, so it isn't offered for
  // cancelled ones. In the body, `isShownAsPast` hides what makes sense just for coming visits:
  // the note about paying there, the requested caregiver, moving, points and cancelling. The
  // payment summary is left out if the total is missing, but not if it is 0. A rate of 0 is the
  // fallback for points, so a configuration without them promises none.
  return (
    <Screen
      scrollViewRef={scrolling.scrollView}
      refreshControl={refreshControl}
      header={
        <WithIconsContainer
          title={t(
            params.isFromPackageListing ? 'AppointmentDetails.HCAppTitle2' : 'AppointmentDetails.HCAppTitle',
          )}
          enableHelpSection
          supportNumber={careNumber}
          handleNavigation={goBackOrHome}
        />
      }
      style={styles.content}
      footer={
        actions.canPay ? (
          <ThemedSubmitButton
            title={t('OrderConfirmation.payNowBtn')}
            onPress={() => navigate('PaymentScreen', { appointmentData: booking! })}
          />
        ) : (
          actions.isOver && (
            <>
              <ThemedSubmitButton
                title={t('CareVisit.bookAgain')}
                disabled={bookAgain.isPending}
                onPress={() => void bookAgain.mutateAsync(visits)}
              />
              {booking?.status?.toUpperCase() === 'COMPLETED' && (
                <ThemedSubmitButton
                  type="secondary_L"
                  title={t('CareVisit.rate')}
                  onPress={() => navigate('CareFeedback', { bookingId: params.id })}
                />
              )}
            </>
          )
        )
      }
    >
      <QueryBody query={query}>
        {loadedBooking =>
          loadedBooking && (
            <>
              <View>
                <Text style={styles.label}>{t('OrderConfirmation.bookingNumber')}</Text>
                <Text style={styles.number}>{loadedBooking.bookingId}</Text>
                {actions.canPayThere && !isShownAsPast && (
                  <Text style={styles.due}>{t('OrderConfirmation.pendingPaymentMsg')}</Text>
                )}
              </View>
              <PendingPaymentNote paymentStatus={paymentStatus} />
              {paymentStatus === 'refundDue' && (
                <OwedRefund kind={careVisits.kind} id={loadedBooking.bookingId} number={careNumber} />
              )}
              {isCancelled && (
                <RefundInfo
                  paymentStatus={paymentStatus}
                  amount={wasPaid ? toMinorUnits(loadedBooking.totalAmountOfAllServices) : 0}
                  currency={currency}
                />
              )}
              <CarePatient {...loadedBooking.customerInfo} />
              {!isCancelled && !isShownAsPast && <RequestedCaregiver booking={loadedBooking} />}
              <PreparationError {...bookedVisits} />
              <View onLayout={scrolling.onListLayout}>
                <Section title={t('OrderConfirmation.appointments')}>
                  {visits.map((visit, index) => {
                    // In capitals, because the comparisons below expect that. A visit without a
                    // status gets an empty text, which isn't `CANCELLED`, so its providers are
                    // shown.
                    const state = visit.status?.toUpperCase() ?? '';
                    // The outer view reports its position to the scrolling, which adds it to that
                    // of the list: 600 and 250 lead to 850. A single visit gets `undefined` for
                    // `isOpen`, which leaves the choice to the card. With several, the requested
                    // one is open, and if none was requested the index is -1 and all are closed.
                    // Moving passes the id along with the index, because the clinic can change the
                    // order of the visits in the meantime.
                    return (
                      <View key={visit.consignmentId} onLayout={scrolling.onVisitLayout(index)}>
                        <VisitCard
                          visit={visit}
                          isOpen={visits.length > 1 ? index === scrolling.index : undefined}
                          // A visit that isn’t paid yet isn’t confirmed either.
                          hasStatus={!isUnpaid}
                          hasProviders={state !== 'CANCELLED'}
                        >
                          {!isPast(state) && !isShownAsPast && (
                            <ThemedSubmitButton
                              type="secondary_L"
                              title={t('OrderConfirmation.reschedule')}
                              onPress={() =>
                                navigate('RescheduleHomecareAppointment', {
                                  bookingID: loadedBooking.bookingId,
                                  itemIndex: index,
                                  consignmentId: visit.consignmentId,
                                })
                              }
                            />
                          )}
                        </VisitCard>
                      </View>
                    );
                  })}
                </Section>
              </View>
              {loadedBooking.totalAmountOfAllServices !== undefined && (
                <PaymentSummaryView
                  title={t('HomecareCheckout.paymentSummary')}
                  currency={currency}
                  paymentData={[
                    {
                      label: t(amountLabel),
                      value: loadedBooking.totalAmountOfAllServices,
                      note: t('HomecareCheckout.toBePaidSubText'),
                      isBold: true,
                    },
                  ]}
                />
              )}
              {paymentStatus === 'paid' && !actions.isOver && !isShownAsPast && (
                <PointsLine amount={toMinorUnits(loadedBooking.totalAmountOfAllServices)} defaultRate={0} />
              )}
              <BookingFooter
                bookingId={loadedBooking.bookingId}
                orderType={params.orderType}
                mustCall={actions.mustCall}
                hasSeveralSessions={!isCancelled && !isUnpaid && hasSeveralSessions(loadedBooking)}
              />
              {actions.mustCall && <PolicyLink />}
              {actions.canCancel && !isShownAsPast && (
                <CancelSection
                  booking={loadedBooking}
                  paymentStatus={paymentStatus}
                  onSettled={query.refetch}
                />
              )}
            </>
          )
        }
      </QueryBody>
    </Screen>
  );
}

/**
 * Called during rendering with the current theme, so the colours follow a change of theme.
 */
const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    content: { gap: 24 },
    label: { ...typography.footer_medium, color: text.text_body },
    number: { ...typography.title_bold, color: text.text_heading },
    due: {
      ...typography.content_regular,
      marginTop: 8,
      padding: 12,
      borderRadius: 8,
      color: text.text_heading,
      backgroundColor: surface.surface_warning_light,
    },
  });
