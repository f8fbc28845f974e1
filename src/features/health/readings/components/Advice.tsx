import Stethoscope from 'lucide-react-native/icons/stethoscope';
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { isRoute, navigationRef } from '@/base/navigation/ref';
import { lineIcon } from '@/base/pictures/picture';
import { activePatientId } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { AmbulanceLink } from '@/components/buttons/AmbulanceLink';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';

const icon = lineIcon(Stethoscope);

const DOCTOR_ROUTE = 'InformationView';

interface Props {
  text: string;
  /** The reading is dangerous, so the patient shouldn't wait for the next visit. */
  isUrgent?: boolean;
}

/** The doctors' advice for a reading. */
export function Advice({ text: advice, isUrgent = false }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const profileId = useSelector(activePatientId);
  if (!advice) return null;
  return (
    <View style={[styles.box, isUrgent && styles.urgent]}>
      <Graphic source={icon} style={[styles.icon, isUrgent && styles.urgentIcon]} />
      <View style={styles.texts}>
        <Text style={styles.title}>{t('HealthProfile.medicalAdvice')}</Text>
        <Text style={styles.text}>{advice}</Text>
        {isUrgent && <AmbulanceLink />}
        {isUrgent && isRoute(DOCTOR_ROUTE) && (
          <Press
            onPress={() => navigationRef.navigate(DOCTOR_ROUTE, { profileId })}
            pressedOpacity={0.6}
            style={styles.doctorLink}
          >
            <Text style={styles.link}>{t('HealthProfile.toDoctor')}</Text>
          </Press>
        )}
      </View>
    </View>
  );
}

const Styles = ({ colors, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    box: {
      flexDirection: 'row',
      gap: 12,
      padding: 16,
      borderRadius: 12,
      backgroundColor: surface.surface_primary_light,
    },
    icon: { width: 24, height: 24, tintColor: text.action },
    texts: { flex: 1, gap: 4 },
    title: { ...typography.content_bold, color: text.text_heading },
    text: { ...typography.content_regular, color: text.text_heading },
    urgent: { backgroundColor: colors.status_error_50 },
    urgentIcon: { tintColor: text.caution_action },
    doctorLink: { minHeight: 44, alignSelf: 'flex-start', justifyContent: 'center' },
    link: { ...typography.content_bold, color: text.action },
  });
