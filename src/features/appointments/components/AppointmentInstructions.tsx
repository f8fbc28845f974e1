import IdCard from 'lucide-react-native/icons/id-card';
import Wifi from 'lucide-react-native/icons/wifi';
import { StyleSheet, Text, View } from 'react-native';
import { AppointmentIcons } from '@/base/pictures/appointmentIcons';
import { lineIcon } from '@/base/pictures/picture';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Graphic } from '@/components/images/Graphic';

const clock = AppointmentIcons.CLOCK_ICON;
const instructions = {
  video: [
    [clock, 'BookingConfirmation.videoTimeIns'],
    [lineIcon(Wifi), 'BookingConfirmation.videoWifiIns'],
  ],
  inPerson: [
    [clock, 'BookingConfirmation.inpersonTimeIns'],
    [lineIcon(IdCard), 'BookingConfirmation.inpersonIDIns'],
  ],
} as const;

/** What a patient should know before a visit. */
export function AppointmentInstructions({ isOnline }: { isOnline: boolean }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  return (
    <View style={styles.list}>
      <Text accessibilityRole="header" style={styles.title}>
        {t('BookingConfirmation.Instructions')}
      </Text>
      {instructions[isOnline ? 'video' : 'inPerson'].map(([icon, text]) => (
        <View key={text} style={styles.row}>
          <Graphic source={icon} style={styles.icon} />
          <Text style={styles.text}>{t(text)}</Text>
        </View>
      ))}
    </View>
  );
}

const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    list: { gap: 12, padding: 16, borderRadius: 12, backgroundColor: surface.surface_primary_lighter },
    title: { ...typography.subhead_bold, color: text.text_heading },
    row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
    icon: { width: 20, height: 20 },
    text: { ...typography.content_regular, flex: 1, color: text.text_body },
  });
