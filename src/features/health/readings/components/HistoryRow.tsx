/*
 * Lays out one reading as a row: a coloured bar, the values with their meaning, the date, and in
 * editing mode a place for the delete button. The list's configuration decides how a reading is
 * split into values and whether a time is shown. The row keeps no state and reports a deletion to
 * its caller.
 */
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { dateFormatToDMYYYY, dateFormatToDMYYYYhhmmA } from '@/base/helpers/dates';
import { ProfileImages } from '@/base/pictures/profileImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { joinLabels } from '@/components/visibility/joinLabels';
import { ReadingValue } from '../../components/ReadingValue';
import type { Reading } from '../../data/readings';
import { isComment, type ReadingDisplay } from '../../logic/readingDisplay';
import { syncCheck } from '../../logic/syncCheck';
import type { ReadingListConfig } from '../logic/vitalTypes';

interface Props {
  reading: Reading;
  /**
   * The same for all rows of a list, so that their columns have the same widths.
   */
  config: ReadingListConfig;
  /**
   * Gives the bar and the meaning their colour. Without it the bar has the colour of a border and
   * the line below the values is missing.
   */
  display?: ReadingDisplay;
  /** Whether the user is deleting readings. */
  isEditing: boolean;
  /**
   * Called at once when the button is pressed. The row itself asks for no confirmation.
   */
  onDelete: () => void;
}

/** A reading in the list of all readings. */
export function HistoryRow({ reading, config, display, isEditing, onDelete }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme(), useWindowDimensions().fontScale);
  const date = (config.hasTime ? dateFormatToDMYYYYhhmmA : dateFormatToDMYYYY)(reading.timestamp);
  // A value of "72" with a unit becomes "72 kg", and an empty one becomes "--" without a unit. A
  // comment is text instead of a measurement, so it gets no unit either.
  const values = config.valuesOf(reading).map(({ name, value, unit }) => ({
    name,
    text: value ? [value, unit && !isComment(reading) && t(unit)].filter(Boolean).join(' ') : '--',
  }));
  // A reading with a `syncStatus` can't be deleted here. In editing mode it gets an empty box of
  // the button's size instead, so that its date stays in line with those of the other rows.
  return (
    <View style={styles.row}>
      <View style={[styles.bar, !!display?.color && { backgroundColor: display.color }]} />
      <View style={styles.texts}>
        <View style={styles.values}>
          {values.map(({ name, text }) => (
            <View key={name ?? text} accessible={!!name} style={name ? styles.named : styles.whole}>
              {name && <Text style={styles.small}>{t(name)}</Text>}
              <ReadingValue reading={reading} value={text} style={styles.value} />
            </View>
          ))}
        </View>
        {display && (
          <View style={styles.meaning}>
            {display.isDanger && <Graphic source={display.icon} style={styles.sign} />}
            <Text style={[styles.small, !!display.color && { color: display.color }]}>{display.text}</Text>
          </View>
        )}
      </View>
      <View style={config.hasTime ? styles.moment : styles.day}>
        <Text style={styles.small}>{date}</Text>
        {/* The source is shown only if users can also enter such readings. All others come from the laboratory. */}
        {config.canBeEntered && <Text style={styles.small}>{t(syncCheck(reading.syncStatus))}</Text>}
      </View>
      {isEditing && !!reading.syncStatus && <View style={styles.delete} />}
      {isEditing && !reading.syncStatus && (
        <Press
          onPress={onDelete}
          accessibilityLabel={joinLabels(
            `${t('HealthProfile.removeRow')}: ${values.map(({ text }) => text).join(' ')}`,
            date,
          )}
          pressedOpacity={0.6}
          style={styles.delete}
        >
          <Graphic source={ProfileImages.IC_DELETE} style={styles.icon} />
        </Press>
      )}
    </View>
  );
}

/**
 * Above a font scale of 1.3 the texts ask for a width of 220 instead of 80. At 1.5, a row with a
 * day needs 4 + 220 + 126, two gaps of 12 and 32 of padding, so 406, and on a narrower screen the
 * date wraps. At 1 it needs 4 + 80 + 84 + 24 + 32, so 224, and stays on one line.
 */
const Styles = ({ border, text, typography }: TokenizedTheme, fontScale: number) =>
  StyleSheet.create({
    row: {
      minHeight: 72,
      // Large letters move the date below the values.
      flexDirection: 'row',
      flexWrap: 'wrap',
      alignItems: 'center',
      gap: 12,
      paddingVertical: 12,
      paddingHorizontal: 16,
      borderBottomWidth: 1,
      borderBottomColor: border.border_default,
    },
    bar: { width: 4, height: 36, borderRadius: 2, backgroundColor: border.border_default },
    texts: { flexGrow: 1, flexShrink: 1, flexBasis: fontScale > 1.3 ? 220 : 80, gap: 2 },
    values: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 8, rowGap: 4 },
    // Wide enough for the values of all rows to line up.
    named: { minWidth: 56 },
    whole: { maxWidth: '100%' },
    value: { ...typography.subhead_bold, color: text.text_heading },
    small: { ...typography.footer_medium, color: text.text_body },
    meaning: { flexDirection: 'row', alignItems: 'center', gap: 4 },
    sign: { width: 16, height: 16 },
    // The same width in each row, so that the dates line up.
    day: { width: 84 * fontScale },
    moment: { width: 128 * fontScale },
    delete: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
    icon: { width: 28, height: 28 },
  });
