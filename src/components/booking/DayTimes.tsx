/*
 * Shows the times of a day as one radio group, divided into titled parts. While loading it shows
 * placeholders, without any times it shows a message, and otherwise a `TimeComponent` per slot.
 * The selection lives in the caller: `isSelected` decides which tile is marked, and a press on a
 * free tile goes back through `onSelect`.
 */
import { StyleSheet, Text, View } from 'react-native';
import { getLocalizedTimeWithMeridiem } from '@/base/helpers/dates';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { AutomationIds } from '../automation/automationIds';
import { renderAutomationIDs } from '../automation/ids';
import { RadioGroup } from '../choices/RadioGroup';
import { Skeleton } from '../loaders/Skeleton';
import { InsuranceCoveredDot } from './InsuranceCoveredDot';
import { TimeComponent, type TimeOption } from './TimeComponent';

interface Props<Slot> {
  /** Grouped by part of the day. Groups without times aren't shown. */
  groups: readonly { title?: string; slots: readonly Slot[] }[];
  /**
   * Asked for each slot on every render, so it should be cheap and free of side effects.
   */
  isSelected: (slot: Slot) => boolean;
  /** Only called for free times. */
  onSelect: (slot: Slot) => void;
  /**
   * Takes precedence over the groups, even if they already hold times.
   */
  isLoading?: boolean;
  testID?: string;
}

/**
 * Same width, height and radius as a tile of `TimeComponent`, so the layout barely moves when the
 * times arrive. Shrinking lets four of them fit on a narrow screen.
 */
const tile = { width: 82, flexShrink: 1, height: 44, borderRadius: 8 };
const row = [tile, tile, tile, tile];

/** The times of one day. The patient selects one. */
export function DayTimes<Slot extends TimeOption>({
  groups,
  isSelected,
  onSelect,
  isLoading,
  testID,
}: Props<Slot>) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // Checked before the groups, because an empty list during loading would otherwise claim that
  // there are no free times.
  if (isLoading) return <Skeleton shapes={[{ width: 72, height: 20 }, row, row]} />;

  const nonEmptyGroups = groups.filter(({ slots }) => slots.length);
  if (!nonEmptyGroups.length) return <Text style={styles.none}>{t('BookAppointment.noSlotsAvailable')}</Text>;

  // A booked time shows no dot even if it is covered. With one covered but booked slot and no
  // other covered one, the legend would explain a dot that isn't there, so it stays away.
  const hasCoveredTimes = nonEmptyGroups.some(({ slots }) =>
    slots.some(slot => slot.insuranceCovered && !slot.isBooked),
  );
  // In each tile the slot is spread first, so the localized time replaces the raw `slot.time`. The
  // check of `isBooked` is needed here because `TimeComponent` reports presses on booked times
  // too.
  return (
    <RadioGroup
      style={styles.groups}
      accessibilityLabel={t('BookAppointment.pleaseSelectSlot')}
      testID={testID}
    >
      {nonEmptyGroups.map(({ title, slots }, group) => (
        <View key={group} style={styles.group}>
          {!!title && (
            <Text style={styles.title} accessibilityRole="header" {...renderAutomationIDs('item_title')}>
              {title}
            </Text>
          )}
          <View style={styles.times}>
            {slots.map((slot, index) => (
              <TimeComponent
                key={index}
                {...slot}
                time={getLocalizedTimeWithMeridiem(slot.time)}
                selected={isSelected(slot)}
                onSelect={() => !slot.isBooked && onSelect(slot)}
              />
            ))}
          </View>
        </View>
      ))}
      {hasCoveredTimes && (
        <View style={styles.legend} aria-hidden>
          <InsuranceCoveredDot {...renderAutomationIDs(AutomationIds.DOCTOR_DETAIL.GREEN_DOT)} />
          <Text style={styles.legendText}>{t('BookAppointment.insuranceCovered')}</Text>
        </View>
      )}
    </RadioGroup>
  );
}

const Styles = ({ colors, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    none: {
      ...typography.content_regular,
      padding: 24,
      borderRadius: 8,
      backgroundColor: colors.neutral_100,
      color: text.text_body,
      textAlign: 'center',
    },
    groups: { gap: 16 },
    group: { gap: 8 },
    title: { ...typography.content_bold, color: text.text_heading },
    times: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
    legend: { flexDirection: 'row', alignItems: 'center', gap: 8 },
    legendText: { ...typography.footer_medium, flexShrink: 1, color: text.text_body },
  });
