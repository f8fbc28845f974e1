import { StackActions, useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { analyticsHcReschedule } from '@/base/analytics/events/homecareBooking';
import { APPOINTMENT_TYPE } from '@/base/constants/appointments';
import type { ScreenProps } from '@/base/navigation/routes';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { useScrollToField } from '@/components/fields/useScrollToField';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { Section } from '@/components/screen/Section';
import { successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';
import { CarePatient } from '../../components/CarePatient';
import { Cover } from '../../components/Cover';
import { PreparationUnread } from '../../components/PreparationUnread';
import { VisitCard } from '../../components/VisitCard';
import { VisitTimes } from '../../components/VisitTimes';
import { getBookingDetail, rescheduleBooking } from '../../data/bookings';
import type { Consignment, HomecareBooking } from '../../data/bookingRecord';
import { getMainCartSlot } from '../../data/cart';
import { careFailureToast } from '../../logic/careErrors';
import { areTaken, timeChoice, type VisitTime } from '../../logic/timeChoice';
import { isOver, isPast } from '../../logic/homecareVisits';
import { useBookedVisits } from '../../logic/useBookedVisits';
import { BookingFoot } from '../components/BookingFoot';

const { UPCOMING } = APPOINTMENT_TYPE;
const readBooking = (id: string) => sendRequest(getBookingDetail, { params: { id }, showLoader: false });

interface Wanted {
  services: string;
  latitude: number;
  longitude: number;
}
const readDays = (params: Wanted) => sendRequest(getMainCartSlot, { params });

const visitCalled = (id: string | undefined, { consignments = [] }: HomecareBooking) =>
  consignments.find(({ consignmentId }) => consignmentId === id);

function wantedFor(booking: HomecareBooking, visitId?: string): Wanted | null {
  const { bookedservices = [] } = visitCalled(visitId, booking) ?? {};
  if (!bookedservices.length) return null;
  const { latitude, longitude } = booking.customerInfo ?? {};
  return {
    services: bookedservices.map(({ typeId }) => typeId).join(),
    latitude: Number(latitude) || 0,
    longitude: Number(longitude) || 0,
  };
}

/** Neither a visit that has begun can be moved, nor one that was called off. */
const isPastIn = (booking: HomecareBooking, visitId?: string) =>
  isOver(booking.status?.toUpperCase()) || isPast(visitCalled(visitId, booking)?.status?.toUpperCase());

const isAt = (visit: Consignment | undefined, { date, period }: VisitTime) =>
  visit?.serviceDateTime?.slice(0, 10) === date && visit.schedule === period;

/** Another time for one visit of a booking. */
export function MoveVisit({ route: { params } }: ScreenProps<'RescheduleHomecareAppointment'>) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const navigation = useNavigation();
  const { bookingID, itemIndex = 0 } = params;
  // The visits change their order when one of them is moved, here or by the clinic.
  const [visitId, setVisitId] = useRestorableState('visit', params.consignmentId);
  const read = useQuery(bookingID, async id => {
    const found = await readBooking(id);
    setVisitId(known => known ?? found?.consignments?.[itemIndex]?.consignmentId);
    return found;
  });
  const booking = read.data;
  const booked = useBookedVisits(booking, { reschedule: true });
  const { visits, details } = booked;
  const visit = visits.find(({ consignmentId }) => consignmentId === visitId);
  const isServed =
    !details.data || !!visit?.bookedservices.every(({ itemDetails }) => itemDetails?.serviceable);
  const days = useQuery(booking ? wantedFor(booking, visitId) : null, readDays);
  useOnReturn(days.refetch);
  const [chosen, setChosen] = useRestorableState<Partial<VisitTime>>('time');
  const [isTried, setIsTried] = useState(false);
  const { time } = timeChoice(days.data ?? [], chosen);
  const hasTimes = isServed && (days.data ? !areTaken(days.data) : !days.error);

  const { scroll, at, scrollToField } = useScrollToField<'time'>();

  function openBooking() {
    if (!navigation.isFocused()) return;
    const page = { id: bookingID, selectedAppoinmentType: UPCOMING, orderType: UPCOMING };
    navigation.dispatch(StackActions.popTo('HomecareAppointmentDetails', page));
  }

  const move = useMutation(async () => {
    setIsTried(true);
    if (!time || !visit) return scrollToField('time');
    try {
      await sendRequest(rescheduleBooking, {
        params: [
          {
            id: bookingID,
            serviceDateTime: time.date,
            schedule: time.period,
            consignmentId: visit.consignmentId,
            rescheduledBy: 'user',
          },
        ],
      });
    } catch (error) {
      // The answer may have got lost: the booking says whether the visit has moved, maybe past another one.
      const now = await readBooking(bookingID).catch(() => undefined);
      // Its own page says so, and offers another booking.
      if (now && isPastIn(now, visitId)) return openBooking();
      if (!now || !isAt(visitCalled(visitId, now), time)) {
        careFailureToast(error);
        read.refetch();
        // Somebody else may have been quicker.
        return days.refetch();
      }
    }
    void analyticsHcReschedule(visit.bookedservices, bookingID, booking?.totalAmountOfAllServices);
    successToast(t('OrderConfirmation.rescheduleMsg'));
    openBooking();
  });

  return (
    <Screen
      header={
        <WithIconsContainer
          title={t('OrderConfirmation.RescheduleTitle')}
          handleNavigation={navigation.goBack}
        />
      }
      scroller={scroll}
      style={styles.content}
      cover={<Cover visible={move.isPending} />}
      footer={
        <ThemedSubmitButton
          title={t('OrderConfirmation.ConfirmBooking')}
          disabled={!isServed || areTaken(days.data ?? []) || move.isPending}
          onPress={() => void move.mutate()}
        />
      }
    >
      <QueryBody query={read} isEmpty={() => !visit}>
        {() =>
          visit && (
            <>
              <CarePatient {...booking?.customerInfo} />
              <PreparationUnread {...booked} />
              <VisitCard visit={visit} isZoneSaid={hasTimes} />
              <View {...at('time')}>
                <Section title={t('CareCart.when')}>
                  <QueryBody
                    query={days}
                    isEmpty={found => !isServed || areTaken(found)}
                    empty={
                      <>
                        <Text style={styles.none}>
                          {t(
                            isServed
                              ? 'OrderConfirmation.noSlotsAvailable'
                              : 'OrderConfirmation.noServiceAvailable',
                          )}
                        </Text>
                        <BookingFoot bookingId={bookingID} />
                      </>
                    }
                  >
                    {found => (
                      <VisitTimes days={found} chosen={chosen} onChoose={setChosen} isLacking={isTried} />
                    )}
                  </QueryBody>
                </Section>
              </View>
            </>
          )
        }
      </QueryBody>
    </Screen>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    content: { gap: 24 },
    none: { ...typography.subhead_regular, color: text.text_body },
  });
