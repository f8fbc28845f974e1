import { StyleSheet, Text, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { APPOINTMENT_STATUS } from '@/base/constants/appointments';
import { isRTL } from '@/base/texts/language';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { VisitAutomationIds } from '@/components/automation/visitIds';
import { stateWord, type State } from './shownState';

interface Props extends State {
  /** Words of our own in place of both. */
  text?: string;
  customContainerStyle?: StyleProp<ViewStyle>;
  customTextStyle?: StyleProp<TextStyle>;
}

const { PENDING_PAYMENT, PAYMENT_PENDING, COMPLETED, CONFIRMED, CANCELLED, MISSED, RESERVED_CAPS } =
  APPOINTMENT_STATUS;

const plain = (status: string) => status.toLowerCase();

const isOneOf = (status: string, ...states: string[]) => states.map(plain).includes(plain(status));

function groundOf(status: string, { surface }: TokenizedTheme) {
  if (isOneOf(status, COMPLETED)) return surface.surface_primary;
  if (isOneOf(status, CONFIRMED)) return surface.surface_best_seller;
  if (isOneOf(status, CANCELLED, MISSED)) return surface.surface_discount;
  if (isOneOf(status, PENDING_PAYMENT, RESERVED_CAPS, PAYMENT_PENDING)) return surface.surface_warning;
  return surface.surface_alert;
}

/** How it stands with a booking, on its colour. */
export function BookingStatusLabel({ status = '', displayStatus, text: own, ...given }: Props) {
  const theme = useTokenizedTheme();
  const text = stateWord({ status, displayStatus: own || displayStatus });
  if (!text) return null;
  return (
    <View
      style={[
        styles.label,
        { backgroundColor: groundOf(own || isRTL() ? status : text, theme) },
        given.customContainerStyle,
      ]}
    >
      <Text
        style={[theme.typography.caption_bold, { color: theme.text.button_action }, given.customTextStyle]}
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
