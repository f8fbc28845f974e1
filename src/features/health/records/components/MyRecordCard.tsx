import { StyleSheet, Text, View } from 'react-native';
import { dateFormatToDMMMYYYY } from '@/base/helpers/dates';
import { CommonImages } from '@/base/pictures/commonImages';
import { isRTL } from '@/base/texts/language';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import type { MedicalRecord } from '../../data/records';
import { ChronicDiseaseProgramLabel } from '../../shared/ChronicDiseaseProgramLabel';
import { recordKinds } from '../logic/recordKinds';
import { recordPictures } from './recordPictures';

interface Props {
  record: MedicalRecord;
  /** The name of the patient whose record it is. */
  profileName?: string;
  onPress: () => void;
}

/** A record in the list by months, with its patient, doctor and place. */
export function MyRecordCard({ record, profileName, onPress }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { recordType, doctorDetails, location } = record;
  return (
    <Press onPress={onPress} pressedOpacity={0.7} style={styles.card}>
      <SensitiveView>
        <View style={styles.date}>
          <Text style={styles.bold}>{dateFormatToDMMMYYYY(record.date)}</Text>
        </View>
        <View style={styles.service}>
          <Graphic source={recordPictures[recordType]} style={styles.logo} />
          <View style={styles.texts}>
            <Text style={styles.name}>{t(recordKinds[recordType])}</Text>
            {!!profileName && <Text style={styles.text}>{profileName}</Text>}
          </View>
        </View>
        <View style={styles.place}>
          <View style={styles.texts}>
            <Text style={styles.bold}>{doctorDetails?.doctorName}</Text>
            <Text style={styles.text}>{doctorDetails?.specialization}</Text>
            {!!location && (
              <View style={styles.location}>
                <Graphic source={CommonImages.LOCATION} style={styles.pin} />
                <Text style={[styles.text, styles.texts]}>{location}</Text>
              </View>
            )}
            {!!record.isCDP && <ChronicDiseaseProgramLabel />}
          </View>
          <Graphic
            source={CommonImages.IC_RIGHT_INDICATOR}
            style={[styles.arrow, isRTL() && styles.turned]}
          />
        </View>
      </SensitiveView>
    </Press>
  );
}

const Styles = ({ border, colors, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: {
      overflow: 'hidden',
      borderWidth: 1,
      borderRadius: 12,
      borderColor: border.border_default,
      backgroundColor: surface.surface_card,
    },
    date: {
      minHeight: 40,
      justifyContent: 'center',
      paddingHorizontal: 16,
      backgroundColor: colors.primary_100,
    },
    service: { minHeight: 82, flexDirection: 'row', alignItems: 'center', gap: 12, padding: 16 },
    logo: { width: 48, height: 48 },
    texts: { flex: 1, gap: 2 },
    name: { ...typography.subhead_bold, color: text.text_heading },
    bold: { ...typography.content_bold, color: text.text_heading },
    text: { ...typography.content_regular, color: text.text_body },
    place: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 12,
      marginHorizontal: 16,
      paddingVertical: 12,
      borderTopWidth: 1,
      borderTopColor: border.border_default,
    },
    location: { flexDirection: 'row', alignItems: 'center', gap: 4 },
    pin: { width: 16, height: 16 },
    arrow: { width: 24, height: 24 },
    turned: { transform: [{ scaleX: -1 }] },
  });
