/*
 * Draws a day as a radio tile with its weekday, its date and the number of free times. The count
 * decides the text, the background and the coloured mark at the edge, while being selected
 * overrides those colours. The tile holds no state: a press only calls `onSelect`, and the parent
 * passes `selected` back.
 */
import { StyleSheet, Text, View } from 'react-native';
import { convertStringtoTitleCase } from '@/base/helpers/capitals';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { AutomationIds } from '../automation/automationIds';
import { renderAutomationIDs } from '../automation/ids';
import { Press } from '../buttons/Press';
import { joinLabels } from '../visibility/joinLabels';

interface Props {
  /** The short name of the weekday, or "Today". */
  day: string;
  /** The day of the month, such as "05". */
  date: string;
  /** The number of free times. */
  slotCount?: number;
  /** Shows by colour how many times are free. */
  showsAvailability?: boolean;
  selected: boolean;
  /**
   * Separate from the count: a day with no free times looks empty but can still be pressed unless
   * this is set.
   */
  disabled?: boolean;
  onSelect: () => void;
  /** The whole date, for screen readers. */
  fullName?: string;
}

/** One day of the strip. */
export function ModalDateComponent({
  day,
  date,
  slotCount = 0,
  showsAvailability = true,
  selected,
  ...rest
}: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // A count of zero and a missing count read the same, since the default is 0.
  const freeTimesText = slotCount
    ? t('BookAppointment.slotCount', { count: slotCount })
    : t('BookAppointment.noSlots');
  // Above 10 is many, 6 to 10 is some, and the rest is few: 11 gets the long mark, 10 the middle
  // one and 5 the short one. Zero also ends up as few, but then no mark is drawn.
  const mark = slotCount > 10 ? styles.many : slotCount > 5 ? styles.some : styles.few;

  // The order of the styles matters: the selected style comes last, so a selected day without free
  // times looks selected rather than empty. The mark is left out on a selected tile, where the
  // long one would have the same colour as the background. The label joins the full date and the
  // count, because the short texts alone don't name the month.
  return (
    <Press
      onPress={rest.onSelect}
      disabled={rest.disabled}
      accessibilityRole="radio"
      aria-checked={selected}
      accessibilityLabel={joinLabels(rest.fullName ?? `${day} ${date}`, freeTimesText)}
      style={[styles.tile, !slotCount && styles.empty, selected && styles.selected]}
    >
      {showsAvailability && !selected && slotCount > 0 && <View style={[styles.mark, mark]} />}
      <Text style={[styles.day, selected && styles.onColour]} {...renderAutomationIDs('DAY')}>
        {convertStringtoTitleCase(day)}
      </Text>
      <Text
        style={[styles.date, selected && styles.onColour]}
        {...renderAutomationIDs(slotCount ? 'available_date' : 'no_date')}
      >
        {date}
      </Text>
      <Text
        style={[styles.free, selected && styles.onColour]}
        {...renderAutomationIDs(AutomationIds.DOCTOR_DETAIL.SLOT_COUNT)}
      >
        {freeTimesText}
      </Text>
    </Press>
  );
}

/**
 * The long mark has a `top` and a `bottom` but no height, so it grows with the tile; the other two
 * have fixed heights and sit at the bottom. A `start` of -1 puts the mark over the border.
 */
const Styles = ({ border, colors, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    tile: {
      minWidth: 60,
      minHeight: 72,
      alignItems: 'center',
      justifyContent: 'center',
      paddingVertical: 8,
      paddingHorizontal: 6,
      borderWidth: 1,
      borderRadius: 8,
      borderColor: border.border_control,
      backgroundColor: surface.surface_card,
    },
    empty: { borderColor: colors.neutral_100, backgroundColor: colors.neutral_100 },
    selected: { borderColor: surface.surface_primary, backgroundColor: surface.surface_primary },
    // On the edge of the tile, away from the text.
    mark: { position: 'absolute', start: -1, bottom: 8, width: 4, borderRadius: 2 },
    many: { top: 8, backgroundColor: surface.surface_primary },
    some: { height: 17, backgroundColor: colors.status_alert_500 },
    few: { height: 4, backgroundColor: colors.accent_500 },
    day: { ...typography.footer_medium, color: text.text_body, textAlign: 'center' },
    date: { ...typography.headline_bold, color: text.text_heading, textAlign: 'center' },
    free: { ...typography.small_bold, color: text.text_body, textAlign: 'center' },
    onColour: { color: text.button_action },
  });
