import { useNavigation } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import type { HomecareBooking } from '../data/bookingRecord';
import { BookingSummary } from './BookingSummary';

interface Props {
  booking: HomecareBooking;
  /** One of `APPOINTMENT_TYPE`. It decides what the screen of the booking offers. */
  orderType: string;
  style?: StyleProp<ViewStyle>;
  /** Drawn below the summary. */
  children?: ReactNode;
}

/** A booking in a list. A press opens its screen. */
export function BookingTile({ booking, orderType, style, children }: Props) {
  const styles = Styles(useTokenizedTheme());
  const { navigate } = useNavigation();
  return (
    <Press
      onPress={() =>
        navigate('HomecareAppointmentDetails', {
          id: booking.bookingId,
          selectedAppoinmentType: orderType,
          orderType,
        })
      }
      pressedOpacity={0.6}
      style={[styles.tile, style]}
    >
      <BookingSummary booking={booking} />
      {children}
    </Press>
  );
}

const Styles = ({ border, surface }: TokenizedTheme) =>
  StyleSheet.create({
    tile: {
      gap: 4,
      padding: 16,
      borderWidth: 1,
      borderRadius: 12,
      borderColor: border.border_default,
      backgroundColor: surface.surface_card,
    },
  });
