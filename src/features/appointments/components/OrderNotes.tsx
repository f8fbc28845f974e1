/*
 * Shows the notes around an order: why it is closed, that it can still be placed, or that
 * medicines arrive by themselves. The exported components build on the same small private parts,
 * which take their wording from `orderTexts` and render nothing when that wording is empty.
 * Callers can therefore place them without checking first. `useIsDeliveryUnderway` is separate
 * from the texts and only compares the end of the visit with the time at which the screen was
 * opened.
 */
import { useNavigation } from '@react-navigation/native';
import { useState, type ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { configValue } from '@/base/helpers/appConfig';
import { openDielpad } from '@/base/helpers/linksOpen';
import { AppointmentIcons } from '@/base/pictures/appointmentIcons';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { SelectedAddress } from '@/components/addresses/SelectedAddress';
import { Press } from '@/components/buttons/Press';
import { ThemedTransparentButton } from '@/components/buttons/ThemedTransparentButton';
import { Graphic } from '@/components/images/Graphic';
import { readAddresses } from '@/features/places/data/savedAddresses';
import { addressLine } from '@/features/places/shared/addressText';
import { appConfigSelector } from '@/server/configuration/appConfig';
import { serverNow } from '@/server/network/clock';
import { useQuery } from '@/server/network/useQuery';
import { findDeliveryAddress } from '../logic/findDeliveryAddress';
import { orderTexts } from '../logic/orderTexts';
import type { OrderKind } from '../logic/useOrder';
import type { AppointmentView } from '../shared/readAppointment';

interface BookingProps {
  booking: AppointmentView;
}

/** The hospital's contact for questions about an order. The call button needs a phone number. */
function Contact({ booking }: BookingProps) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { contact, phone } = orderTexts(booking.appointment);
  // The contact text decides whether the row exists: a phone number without it shows nothing,
  // while a text without a number shows the row without the call button.
  if (!contact) return null;
  return (
    <View style={styles.row}>
      <Text style={styles.text}>{contact}</Text>
      {!!phone && (
        <Press
          accessibilityLabel={t('AppointmentDetails.call')}
          onPress={() => void openDielpad(phone)}
          pressedOpacity={0.6}
          style={styles.call}
        >
          <Graphic source={AppointmentIcons.CALL_ICON} style={styles.icon} />
        </Press>
      )}
    </View>
  );
}

function Warning({ text }: { text: string }) {
  const styles = Styles(useTokenizedTheme());
  // An empty message is normal here, since `DontMiss` passes it on unchecked. Without this line, a
  // lone red icon would remain.
  if (!text) return null;
  return (
    <View style={styles.row}>
      <Graphic source={CommonImages.INFO_RED} style={styles.icon} />
      <Text style={styles.text}>{text}</Text>
    </View>
  );
}

function HospitalNote({ booking, children }: BookingProps & { children?: ReactNode }) {
  const styles = Styles(useTokenizedTheme());
  const { heading, description } = orderTexts(booking.appointment);
  // The box has its own padding and background, so without this check a booking without texts
  // would leave an empty coloured box. `PresSubmitted` always passes children, so its box appears
  // even without a heading and description.
  if (!heading && !description && !children) return null;
  return (
    <View style={styles.note}>
      {!!heading && <Text style={styles.heading}>{heading}</Text>}
      {!!description && <Text style={styles.text}>{description}</Text>}
      {children}
    </View>
  );
}

/** Says that medicines which should have been delivered automatically can still be ordered. */
export const DontMiss = ({ booking }: BookingProps) => (
  <>
    <Warning text={orderTexts(booking.appointment).message} />
    <HospitalNote booking={booking} />
  </>
);

/**
 * Has one text key for each kind of order that `OrderClosed` can be given. A new kind needs an
 * entry here.
 */
const orderedNotes = {
  OrderPrescription: 'AppointmentDetails.medicinesOrdered',
  LabTest: 'AppointmentDetails.testsOrdered',
} as const;

interface OrderClosedProps {
  booking?: AppointmentView;
  kind: OrderKind;
  /** The patient has placed this order. */
  isOrdered: boolean;
}

/** Explains why something can't be ordered: it was ordered before, or the hospital gives another reason. */
export function OrderClosed({ booking, kind, isOrdered }: OrderClosedProps) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // A placed order takes precedence over any message from the hospital, and this case needs no
  // booking.
  if (isOrdered) return <Text style={[styles.note, styles.text]}>{t(orderedNotes[kind])}</Text>;
  // Without a booking, the message is undefined and nothing is shown. A message that isn't empty
  // also implies a booking, which is why `Contact` can receive it below.
  const message = booking && orderTexts(booking.appointment).message;
  if (!message) return null;
  return (
    <>
      <Warning text={message} />
      <Contact booking={booking} />
    </>
  );
}

/**
 * Whether a visit ended so recently that its medicines are still on their way. Doesn't change while the screen is open.
 */
export function useIsDeliveryUnderway({ isPreOrdered, end }: AppointmentView) {
  const minutes = configValue(useSelector(appConfigSelector), 'RxPreorderAfterConsultation');
  // `serverNow` is passed as a function, so React calls it only for the first render and keeps
  // that time. Calling it on each render could change the answer while the patient is reading.
  const [openedAt] = useState(serverNow);
  // The limit is in minutes and the difference in milliseconds. With a limit of 30, a visit that
  // ended 20 minutes before gives 1,200,000 < 1,800,000 and counts, while exactly 30 minutes
  // doesn't. The absolute value lets an end that is still ahead count by the same distance. An
  // unreadable `end` gives NaN, and the comparison is then false.
  return isPreOrdered && Math.abs(openedAt - Date.parse(end)) < minutes * 60_000;
}

function OrdersButton() {
  const t = useText();
  const { navigate } = useNavigation();
  return (
    <ThemedTransparentButton title={t('AppointmentDetails.myOrders')} onPress={() => navigate('MyOrders')} />
  );
}

/** Says that the medicines are delivered automatically, and shows their address. */
export function PresSubmitted({ booking }: BookingProps) {
  // If no address is found, only the address card is left out; the contact and the button for the
  // orders stay.
  const address = findDeliveryAddress(booking, useQuery('addresses', readAddresses).data);
  return (
    <HospitalNote booking={booking}>
      <Contact booking={booking} />
      {address && (
        <SelectedAddress
          fullName={address.userName}
          address={addressLine(address)}
          typeOfAddress={address.addressType}
        />
      )}
      <OrdersButton />
    </HospitalNote>
  );
}

/**
 * `text` grows to fill its row, which pushes the call button to the end, and shrinks so that long
 * texts wrap. The call button is at least 44 wide and high, although its icon measures 20.
 */
const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    note: { gap: 8, padding: 12, borderRadius: 8, backgroundColor: surface.surface_primary_lighter },
    heading: { ...typography.subhead_bold, color: text.text_heading },
    row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
    text: { ...typography.content_regular, flexShrink: 1, flexGrow: 1, color: text.text_body },
    icon: { width: 20, height: 20 },
    call: { minWidth: 44, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  });
