import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { dateFormatToDMMMYYYY } from '@/base/helpers/dates';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { Tag } from '@/components/status/Tag';
import { joinLabels } from '@/components/visibility/joinLabels';
import { DoctorPhoto } from '@/features/doctors/shared/DoctorPhoto';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import type { MedicalRecord } from '../../data/records';
import { ChronicDiseaseProgramLabel } from '../../shared/ChronicDiseaseProgramLabel';
import { fittingNames } from '../logic/fittingNames';
import { recordKinds } from '../logic/recordKinds';
import { recordPictures } from './recordPictures';

/** A prescription or a report: its contents, how many results are ready, and the doctor. */
export function MyRecordCardRevamped({ record, onPress }: { record: MedicalRecord; onPress: () => void }) {
  const t = useText();
  const {
    viewed,
    recordType,
    date,
    doctorDetails,
    completedLabRecords: ready,
    totalLabRecords: total,
  } = record;
  const styles = Styles(useTokenizedTheme(), recordType, viewed);
  const [width, setWidth] = useState(250);
  const { visibleNames, hiddenCount } = fittingNames(record, width);
  const isIncomplete = recordType !== 'Prescription' && ready < total;
  return (
    <Press onPress={onPress} pressedOpacity={0.7} style={styles.card}>
      <SensitiveView>
        <View style={styles.head}>
          <Graphic source={recordPictures[recordType]} style={styles.picture} />
          <View style={styles.texts}>
            <Text style={styles.kind}>{t(recordKinds[recordType])}</Text>
            <Text style={styles.date}>{dateFormatToDMMMYYYY(date)}</Text>
          </View>
          {!viewed && <Tag text={t('MyRecords.new')} style={styles.new} textStyle={styles.newText} />}
        </View>
        <View style={styles.body}>
          {visibleNames.length > 0 && (
            <Text onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)} style={styles.names}>
              {preventLineBreaks(
                joinLabels(...visibleNames) +
                  (hiddenCount > 0 ? ` ${t('MyRecords.more', { count: hiddenCount })}` : ''),
              )}
            </Text>
          )}
          {isIncomplete && <Text style={styles.small}>{t('MyRecords.ready', { ready, total })}</Text>}
          {!!record.isCDP && <ChronicDiseaseProgramLabel />}
          {doctorDetails && (
            <View style={styles.doctor}>
              <DoctorPhoto source={doctorDetails.doctorImage} size={50} />
              <View style={styles.texts}>
                <Text style={styles.name}>{doctorDetails.doctorName}</Text>
                <Text style={styles.small}>{doctorDetails.specialization}</Text>
              </View>
            </View>
          )}
        </View>
      </SensitiveView>
    </Press>
  );
}

const Styles = (
  { border, colors, surface, text, typography }: TokenizedTheme,
  kind: MedicalRecord['recordType'],
  isViewed: boolean,
) =>
  StyleSheet.create({
    card: {
      overflow: 'hidden',
      borderWidth: 1,
      borderRadius: 12,
      borderColor: isViewed ? border.border_default : colors.primary_400,
      backgroundColor: surface.surface_card,
    },
    head: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 12,
      padding: 12,
      backgroundColor: {
        Prescription: colors.secondary_50,
        'Lab Report': colors.primary_100,
        'Radiology Report': colors.status_success_50,
      }[kind],
    },
    picture: { width: 36, height: 36 },
    texts: { flex: 1, gap: 2 },
    kind: { ...typography.subhead_bold, color: text.text_heading },
    date: { ...typography.footer_medium, color: text.text_body },
    new: { backgroundColor: surface.surface_card },
    newText: { ...typography.small_bold, color: text.text_heading },
    body: { gap: 8, padding: 12 },
    names: { ...typography.content_semibold, color: text.text_heading },
    small: { ...typography.content_regular, color: text.text_body },
    doctor: { flexDirection: 'row', alignItems: 'center', gap: 12, marginTop: 4 },
    name: { ...typography.content_bold, color: text.text_heading },
  });
