import Pill from 'lucide-react-native/icons/pill';
import { StyleSheet, Text, View } from 'react-native';
import { AppointmentIcons } from '@/base/pictures/appointmentIcons';
import { lineIcon } from '@/base/pictures/picture';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Graphic } from '@/components/images/Graphic';

const steps = {
  1: { image: AppointmentIcons.TELECONSULT_ICON, title: 'ProgrammeCheckout.consultation' },
  2: { image: lineIcon(Pill), title: 'ProgrammeCheckout.medicines' },
} as const;

/** Shows which of the two steps is open. */
export function ConsultationBookingStep({ step }: { step: keyof typeof steps }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  return (
    <View style={styles.bar}>
      <Graphic source={steps[step].image} style={styles.icon} />
      <Text style={styles.title} accessibilityRole="header">
        {t(steps[step].title)}
      </Text>
      <Text style={styles.step}>{t('ProgrammeCheckout.step', { step })}</Text>
    </View>
  );
}

const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    bar: {
      minHeight: 56,
      flexDirection: 'row',
      alignItems: 'center',
      gap: 8,
      paddingHorizontal: 16,
      paddingVertical: 8,
      borderBottomWidth: 1,
      borderBottomColor: border.border_default,
    },
    icon: { width: 24, height: 24, tintColor: text.action },
    title: { ...typography.subhead_bold, flex: 1, color: text.text_heading },
    step: { ...typography.content_semibold, color: text.text_body },
  });
