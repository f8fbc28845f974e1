/*
 * Three pieces of text about readings, which share one set of styles. `LatestReading` puts the
 * large value, its unit and its band in one line and leaves the last line to `SourceAndDate`.
 * `PreviousReading` condenses an older value and its date into a single sentence. The values
 * arrive as finished strings, and only the dates are formatted here.
 */
import { StyleSheet, Text, View } from 'react-native';
import { dateFormatTohhmmADMYYYY, dateFormatToDMMMYYYY } from '@/base/helpers/dates';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Graphic } from '@/components/images/Graphic';
import { joinLabels } from '@/components/visibility/joinLabels';
import { ReadingValue } from '../../components/ReadingValue';
import type { Reading } from '../../data/readings';
import { isComment, type ReadingDisplay } from '../../logic/readingDisplay';
import { syncCheck } from '../../logic/syncCheck';

interface Props {
  /** The name of the kind, if there are several. */
  kind?: string;
  /**
   * Already formatted for display. `ReadingValue` receives it together with the reading itself.
   */
  value: string;
  unit: string;
  reading: Reading;
  /**
   * Without a band, its icon and text are left out and the value stands alone in its line.
   */
  band?: ReadingDisplay;
  /** Whether the time of day matters. */
  hasTime?: boolean;
  /** Whether only laboratories measure this value. */
  isLaboratoryOnly?: boolean;
}

/** A reading with its band, source and date. */
export function LatestReading({ kind, value, unit, reading, band, ...source }: Props) {
  // `source` holds the remaining props, `hasTime` and `isLaboratoryOnly`, which go on to
  // `SourceAndDate` unchanged. A new prop that isn't taken out by name in the parameter list would
  // end up there too.
  const styles = Styles(useTokenizedTheme());
  // The unit is left out for a comment, because a unit belongs only behind a measured value. A
  // band without a colour keeps the heading colour from `styles.status`.
  return (
    <View style={styles.reading}>
      {!!kind && <Text style={styles.small}>{kind}</Text>}
      <View style={styles.line}>
        <View style={styles.amount}>
          <ReadingValue reading={reading} value={value} style={styles.value} />
          {!isComment(reading) && <Text style={styles.small}>{unit}</Text>}
        </View>
        {band && (
          <View style={styles.band}>
            <Graphic source={band.icon} style={styles.icon} />
            <Text style={[styles.status, !!band.color && { color: band.color }]}>{band.text}</Text>
          </View>
        )}
      </View>
      <SourceAndDate reading={reading} {...source} />
    </View>
  );
}

/** The previous reading, so that the patient sees how the value changes. */
export function PreviousReading({ value, timestamp }: { value: string; timestamp: Reading['timestamp'] }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  return (
    <Text style={styles.small}>
      {t('HealthProfile.before', { value, date: dateFormatToDMMMYYYY(timestamp) })}
    </Text>
  );
}

/** The source and the date of a reading. */
export function SourceAndDate({
  reading: { syncStatus, timestamp },
  hasTime,
  isLaboratoryOnly,
}: Pick<Props, 'reading' | 'hasTime' | 'isLaboratoryOnly'>) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // Picks the formatter first and then calls it with the timestamp. Without `hasTime`, only the
  // day is shown.
  const time = (hasTime ? dateFormatTohhmmADMYYYY : dateFormatToDMMMYYYY)(timestamp);
  // For values that only laboratories measure, one sentence with the time replaces the source.
  // Otherwise the source text from `syncCheck` and the time are joined.
  return (
    <Text style={styles.small}>
      {isLaboratoryOnly ? t('HealthProfile.syncedAt', { time }) : joinLabels(t(syncCheck(syncStatus)), time)}
    </Text>
  );
}

/**
 * `flexWrap` lets the band move below a long value, and `maxWidth` keeps the value within the
 * line.
 */
const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    reading: { gap: 4 },
    line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
    amount: { flexGrow: 1, maxWidth: '100%', flexDirection: 'row', alignItems: 'baseline', gap: 4 },
    value: { ...typography.large_title_bold, color: text.text_heading },
    small: { ...typography.footer_medium, color: text.text_body },
    band: { flexDirection: 'row', alignItems: 'center', gap: 6 },
    icon: { width: 20, height: 20 },
    status: { ...typography.content_bold, flexShrink: 1, color: text.text_heading },
  });
