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
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';
import { toMinorUnits } from '@/features/payment/shared/amounts';
import { RefundInfo } from '@/features/payment/shared/RefundInfo';
import { PendingPaymentNote } from '@/features/payment/shared/PendingPaymentNote';
import { usePaymentStatus } from '@/features/payment/shared/paymentStatusOf';
import { OwedRefund } from '@/features/payment/shared/OwedRefund';
import { useOnPaymentsChange } from '@/features/payment/shared/useOnPaymentsChange';
import { careVisits } from '../../checkout/logic/careVisits';
import { CarePatient } from '../../components/CarePatient';
import { PointsLine } from '../../components/PointsLine';
import { PreparationUnread } from '../../components/PreparationUnread';
import { VisitCard } from '../../components/VisitCard';
import { getHomecareAppointmentDetail } from '../../data/bookings';
import { isHomecarePaid } from '../../logic/bookedServices';
import { isPast } from '../../logic/homecareVisits';
import { sessionsLeft } from '../../logic/visitsAhead';
import { useBookedVisits } from '../../logic/useBookedVisits';
import { useCareNumber } from '../../logic/useCareNumber';
import { BookingFoot } from '../components/BookingFoot';
import { CancelPart } from '../components/CancelPart';
import { CarerWish } from '../components/CarerWish';
import { PolicyLine } from '../components/PolicyLine';
import { bookingActions } from '../logic/bookingActions';
import { useBookAgain } from '../logic/useBookAgain';
import { useWayToVisit } from '../logic/useWayToVisit';

const readBooking = (id: string) => sendRequest(getHomecareAppointmentDetail, { id, showLoader: false });

/** Visits at home that are booked, and what can be done with them. */
export function BookingDetails({ route: { params } }: ScreenProps<'HomecareAppointmentDetails'>) {
  const t = useText();
  const careNumber = useCareNumber();
  const styles = Styles(useTokenizedTheme());
  const inMarket = useCurrency();
  const { navigate } = useNavigation();
  const read = useQuery(params.id, readBooking);
  useOnReturn(read.refetch);
  useOnPaymentsChange(read.refetch);
  const pull = usePullToRefresh(read);
  const booking = read.data;
  const currency = booking?.CurrencyCode || inMarket;
  const booked = useBookedVisits(booking, { reschedule: true });
  const { visits } = booked;
  const again = useBookAgain(booking?.customerInfo?.customerId);
  const way = useWayToVisit(visits, params);
  // A booking that was opened from the past ones is shown as past.
  const isOfPast = params.orderType?.toUpperCase() === APPOINTMENT_TYPE.PAST.toUpperCase();
  const isCancelled = booking?.status?.toUpperCase() === 'CANCELLED';
  const wasPaid = !!booking && (isHomecarePaid(booking) || booking.paymentStatus === 'REFUNDED');
  const money = usePaymentStatus(careVisits.kind, booking?.bookingId, { isPaid: wasPaid, isCancelled });
  const isChecked = money === 'atBank' || money === 'unknown';
  const can = bookingActions(booking, money);
  const isUnpaid = can.canPay || isChecked;
  const amountLabel =
    isCancelled || isChecked
      ? 'HomecareCheckout.totalValue'
      : money === 'paid'
        ? 'HomecareCheckout.totalAmountPaid'
        : 'HomecareCheckout.toBePaid';

  return (
    <Screen
      scroller={way.page}
      refreshControl={pull}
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
        can.canPay ? (
          <ThemedSubmitButton
            title={t('OrderConfirmation.payNowBtn')}
            onPress={() => navigate('PaymentScreen', { appointmentData: booking! })}
          />
        ) : (
          can.isOver && (
            <>
              <ThemedSubmitButton
                title={t('CareVisit.bookAgain')}
                disabled={again.isPending}
                onPress={() => void again.mutate(visits)}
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
      <QueryBody query={read}>
        {found =>
          found && (
            <>
              <View>
                <Text style={styles.label}>{t('OrderConfirmation.bookingNumber')}</Text>
                <Text style={styles.number}>{found.bookingId}</Text>
                {can.canPayThere && !isOfPast && (
                  <Text style={styles.due}>{t('OrderConfirmation.pendingPaymentMsg')}</Text>
                )}
              </View>
              <PendingPaymentNote money={money} />
              {money === 'owed' && (
                <OwedRefund kind={careVisits.kind} id={found.bookingId} number={careNumber} />
              )}
              {isCancelled && (
                <RefundInfo
                  money={money}
                  amount={wasPaid ? toMinorUnits(found.totalAmountOfAllServices) : 0}
                  currency={currency}
                />
              )}
              <CarePatient {...found.customerInfo} />
              {!isCancelled && !isOfPast && <CarerWish booking={found} />}
              <PreparationUnread {...booked} />
              <View onLayout={way.onListLayout}>
                <Section title={t('OrderConfirmation.appointments')}>
                  {visits.map((visit, index) => {
                    const state = visit.status?.toUpperCase() ?? '';
                    return (
                      <View key={visit.consignmentId} onLayout={way.onVisitLayout(index)}>
                        <VisitCard
                          visit={visit}
                          isOpen={visits.length > 1 ? index === way.index : undefined}
                          // What isn’t paid yet isn’t confirmed either.
                          hasStatus={!isUnpaid}
                          hasProviders={state !== 'CANCELLED'}
                        >
                          {!isPast(state) && !isOfPast && (
                            <ThemedSubmitButton
                              type="secondary_L"
                              title={t('OrderConfirmation.reschedule')}
                              onPress={() =>
                                navigate('RescheduleHomecareAppointment', {
                                  bookingID: found.bookingId,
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
              {found.totalAmountOfAllServices !== undefined && (
                <PaymentSummaryView
                  title={t('HomecareCheckout.paymentSummary')}
                  currency={currency}
                  paymentData={[
                    {
                      label: t(amountLabel),
                      value: found.totalAmountOfAllServices,
                      note: t('HomecareCheckout.toBePaidSubText'),
                      isBold: true,
                    },
                  ]}
                />
              )}
              {money === 'paid' && !can.isOver && !isOfPast && (
                <PointsLine amount={toMinorUnits(found.totalAmountOfAllServices)} defaultRate={0} />
              )}
              <BookingFoot
                bookingId={found.bookingId}
                orderType={params.orderType}
                mustCall={can.mustCall}
                sessions={isCancelled || isUnpaid ? 0 : sessionsLeft(found)}
              />
              {can.mustCall && <PolicyLine />}
              {can.canCancel && !isOfPast && (
                <CancelPart booking={found} money={money} onAsked={read.refetch} />
              )}
            </>
          )
        }
      </QueryBody>
    </Screen>
  );
}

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
