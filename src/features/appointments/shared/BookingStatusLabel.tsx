import { StyleSheet, Text, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { APPOINTMENT_STATUS } from '@/base/constants/appointments';
import { isRTL } from '@/base/texts/language';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { VisitAutomationIds } from '@/components/automation/visitIds';
import { getStateLabel, type BookingState } from './bookingState';

interface Props extends BookingState {
  /** Replaces both texts. */
  text?: string;
  customContainerStyle?: StyleProp<ViewStyle>;
  customTextStyle?: StyleProp<TextStyle>;
}

const { PENDING_PAYMENT, PAYMENT_PENDING, COMPLETED, CONFIRMED, CANCELLED, MISSED, RESERVED_CAPS } =
  APPOINTMENT_STATUS;

const toLowerCase = (status: string) => status.toLowerCase();

const isOneOf = (status: string, ...states: string[]) =>
  states.map(toLowerCase).includes(toLowerCase(status));

function getBackground(status: string, { surface }: TokenizedTheme) {
  if (isOneOf(status, COMPLETED)) return surface.surface_primary;
  if (isOneOf(status, CONFIRMED)) return surface.surface_best_seller;
  if (isOneOf(status, CANCELLED, MISSED)) return surface.surface_discount;
  if (isOneOf(status, PENDING_PAYMENT, RESERVED_CAPS, PAYMENT_PENDING)) return surface.surface_warning;
  return surface.surface_alert;
}

/** The state of a booking, on the colour of that state. */
export function BookingStatusLabel({ status = '', displayStatus, text: customText, ...rest }: Props) {
  const theme = useTokenizedTheme();
  const text = getStateLabel({ status, displayStatus: customText || displayStatus });
  if (!text) return null;
  return (
    <View
      style={[
        styles.label,
        { backgroundColor: getBackground(customText || isRTL() ? status : text, theme) },
        rest.customContainerStyle,
      ]}
    >
      <Text
        style={[theme.typography.caption_bold, { color: theme.text.button_action }, rest.customTextStyle]}
        {...renderAutomationIDs(VisitAutomationIds.STATUS)}
      >
        {text}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  label: { alignSelf: 'flex-start', paddingVertical: 2, paddingHorizontal: 6, borderRadius: 4 },
});
