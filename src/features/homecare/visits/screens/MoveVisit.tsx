/*
 * Lets the user pick a new time for one visit and sends it to the server. The booking is loaded
 * first; its visit supplies the services and its customer the coordinates for the request for free
 * days, and the chosen day and period go into the reschedule request. The visit is followed by its
 * consignmentId, not by its position, through loading, sending and the check after a failure. If
 * sending fails, the booking is read again, as its state decides between success, an error toast
 * and leaving the screen.
 */
import { StackActions, useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { analyticsHcReschedule } from '@/base/analytics/events/homecareBooking';
import { APPOINTMENT_TYPE } from '@/base/constants/appointments';
import type { ScreenProps } from '@/base/navigation/routes';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { useScrollToField } from '@/components/fields/useScrollToField';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { Section } from '@/components/screen/Section';
import { sendRequest } from '@/server/network/sendRequest';
import { successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { useQuery } from '@/server/network/useQuery';
import { BusyCover } from '../../components/BusyCover';
import { CarePatient } from '../../components/CarePatient';
import { PreparationError } from '../../components/PreparationError';
import { VisitCard } from '../../components/VisitCard';
import { VisitTimes } from '../../components/VisitTimes';
import type { HomeVisit, HomecareBooking } from '../../data/bookingRecord';
import { getBookingDetail, rescheduleBooking } from '../../data/bookings';
import { getMainCartSlot } from '../../data/cart';
import { careErrorToast } from '../../logic/careErrors';
import { hasNoFreeTime, getSelectedTime, type VisitTime } from '../../logic/getSelectedTime';
import { isOver, isPast } from '../../logic/homecareVisits';
import { useBookedVisits } from '../../logic/useBookedVisits';
import { BookingFooter } from '../components/BookingFooter';

const { UPCOMING } = APPOINTMENT_TYPE;
/**
 * Used for the first load and again after a failed move, both times without the loader; BusyCover
 * is already visible during the second.
 */
const readBooking = (id: string) => sendRequest(getBookingDetail, { params: { id }, showLoader: false });

interface SlotsQuery {
  services: string;
  latitude: number;
  longitude: number;
}
const readDays = (params: SlotsQuery) => sendRequest(getMainCartSlot, { params });

/**
 * Gives undefined if no consignment has the id, and also for a booking without consignments. The
 * callers below allow for that.
 */
const findVisit = (id: string | undefined, { consignments = [] }: HomecareBooking) =>
  consignments.find(({ consignmentId }) => consignmentId === id);

/**
 * Null means that the visit wasn't found or has no services. Services with the typeIds 12 and 15
 * become "12,15". A missing or unreadable coordinate becomes 0, because NaN || 0 is 0.
 */
function getSlotsQuery(booking: HomecareBooking, visitId?: string): SlotsQuery | null {
  const { bookedservices = [] } = findVisit(visitId, booking) ?? {};
  if (!bookedservices.length) return null;
  const { latitude, longitude } = booking.customerInfo ?? {};
  return {
    services: bookedservices.map(({ typeId }) => typeId).join(),
    latitude: Number(latitude) || 0,
    longitude: Number(longitude) || 0,
  };
}

/** A visit that has begun or was cancelled can't be moved. */
const canNoLongerMove = (booking: HomecareBooking, visitId?: string) =>
  isOver(booking.status?.toUpperCase()) || isPast(findVisit(visitId, booking)?.status?.toUpperCase());

/**
 * Compares the day and the period, not the hour. A serviceDateTime of 2030-05-09T08:00 is cut to
 * 2030-05-09, so date has to be in the same ten-character form.
 */
const isAtTime = (visit: HomeVisit | undefined, { date, period }: VisitTime) =>
  visit?.serviceDateTime?.slice(0, 10) === date && visit.schedule === period;

/** Moves one visit of a booking to another time. */
export function MoveVisit({ route: { params } }: ScreenProps<'RescheduleHomecareAppointment'>) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const navigation = useNavigation();
  const { bookingID, itemIndex = 0 } = params;
  // The order of the visits changes when one of them is moved, in the app or by the clinic.
  const [visitId, setVisitId] = useRestorableState('visit', params.consignmentId);
  // Without a consignmentId from the route, the loaded booking supplies one from itemIndex. An id
  // that is already set is kept, so a refetch that returns the visits in another order still leads
  // to the same visit.
  const query = useQuery(bookingID, async id => {
    const loadedBooking = await readBooking(id);
    setVisitId(currentId => currentId ?? loadedBooking?.consignments?.[itemIndex]?.consignmentId);
    return loadedBooking;
  });
  const booking = query.data;
  const bookedVisits = useBookedVisits(booking, { reschedule: true });
  const { visits, details } = bookedVisits;
  const visit = visits.find(({ consignmentId }) => consignmentId === visitId);
  // Counts as served until the details arrive, so the message about a missing service doesn't
  // appear too early. After that each booked service has to be serviceable, and a visit that isn't
  // found counts as not served.
  const isServed =
    !details.data || !!visit?.bookedservices.every(({ itemDetails }) => itemDetails?.serviceable);
  // The argument is null until the booking is there, and stays null for a visit without services.
  const days = useQuery(booking ? getSlotsQuery(booking, visitId) : null, readDays);
  useOnReturn(days.refetch);
  const [selection, setSelection] = useRestorableState<Partial<VisitTime>>('time');
  const [hasTried, setHasTried] = useState(false);
  // The stored selection may be partial or older than the loaded days, so it is resolved against
  // them. The request sends the resulting time, not the raw selection.
  const { time } = getSelectedTime(days.data ?? [], selection);
  // Loaded days decide by their free times. Without them, a failed load gives false, and a load
  // that is still running gives true because there is no error yet.
  const hasTimes = isServed && (days.data ? !hasNoFreeTime(days.data) : !days.error);

  const { scroll, getFieldProps, scrollToField } = useScrollToField<'time'>();

  // The user may have left while the request was running. Without the focus check, popTo would
  // then pull them away from the screen they are on now.
  function openBooking() {
    if (!navigation.isFocused()) return;
    const bookingParams = { id: bookingID, selectedAppoinmentType: UPCOMING, orderType: UPCOMING };
    navigation.dispatch(StackActions.popTo('HomecareAppointmentDetails', bookingParams));
  }

  // Checks the choice, sends it, verifies the booking on failure, then reports and leaves. Each
  // early return skips the analytics and the success toast. An error of the reschedule request is
  // caught here, so it doesn't make mutateAsync reject.
  const move = useMutation(async () => {
    // Set before the check, so that VisitTimes learns through isMissing that a choice is due even
    // though nothing is sent.
    setHasTried(true);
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
      // The answer may be lost: the booking says whether the visit was moved, and its index may have changed.
      const currentBooking = await readBooking(bookingID).catch(() => undefined);
      // The booking's own screen says so, and offers to book again.
      if (currentBooking && canNoLongerMove(currentBooking, visitId)) return openBooking();
      // A visit that is already at the requested time counts as moved despite the error: if
      // 2030-05-09 was sent and the booking now shows that day with the same period, the code goes
      // on to the success toast. A booking that couldn't be read counts as not moved.
      if (!currentBooking || !isAtTime(findVisit(visitId, currentBooking), time)) {
        careErrorToast(error);
        query.refetch();
        // Another patient may have taken the time.
        return days.refetch();
      }
    }
    // Not awaited, so the toast and the navigation don't wait for the analytics.
    void analyticsHcReschedule(visit.bookedservices, bookingID, booking?.totalAmountOfAllServices);
    successToast(t('OrderConfirmation.rescheduleMsg'));
    openBooking();
  });

  // A loaded booking in which the visit isn't found counts as empty. A missing choice doesn't
  // disable the button, since pressing it is what scrolls to the times and marks them as missing.
  return (
    <Screen
      header={
        <WithIconsContainer
          title={t('OrderConfirmation.RescheduleTitle')}
          handleNavigation={navigation.goBack}
        />
      }
      scrollViewRef={scroll}
      style={styles.content}
      cover={<BusyCover visible={move.isPending} />}
      footer={
        <ThemedSubmitButton
          title={t('OrderConfirmation.ConfirmBooking')}
          disabled={!isServed || hasNoFreeTime(days.data ?? []) || move.isPending}
          onPress={() => void move.mutateAsync()}
        />
      }
    >
      <QueryBody query={query} isEmpty={() => !visit}>
        {() =>
          visit && (
            <>
              <CarePatient {...booking?.customerInfo} />
              <PreparationError {...bookedVisits} />
              <VisitCard visit={visit} isTimeZoneShown={hasTimes} />
              <View {...getFieldProps('time')}>
                <Section title={t('CareCart.when')}>
                  <QueryBody
                    query={days}
                    isEmpty={freeDays => !isServed || hasNoFreeTime(freeDays)}
                    empty={
                      <>
                        <Text style={styles.none}>
                          {t(
                            isServed
                              ? 'OrderConfirmation.noSlotsAvailable'
                              : 'OrderConfirmation.noServiceAvailable',
                          )}
                        </Text>
                        <BookingFooter bookingId={bookingID} />
                      </>
                    }
                  >
                    {freeDays => (
                      <VisitTimes
                        days={freeDays}
                        selection={selection}
                        onSelect={setSelection}
                        isMissing={hasTried}
                      />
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
