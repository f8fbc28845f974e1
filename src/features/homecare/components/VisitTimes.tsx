/*
 * Lets the patient choose a day on a strip and then a part of that day. The component keeps no
 * state: `days` and `selection` go through `getSelectedTime`, the result decides what is drawn,
 * and a tap reports a new selection through `onSelect`. The parent must pass that selection back,
 * or nothing changes on the screen.
 */
import Moon from 'lucide-react-native/icons/moon';
import Sun from 'lucide-react-native/icons/sun';
import SunDim from 'lucide-react-native/icons/sun-dim';
import Sunset from 'lucide-react-native/icons/sunset';
import { StyleSheet, Text, View } from 'react-native';
import { capitalizeFirstLetter } from '@/base/helpers/capitals';
import { getLocalizedTimeWithMeridiem } from '@/base/helpers/dates';
import { lineIcon } from '@/base/pictures/picture';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { HomecareAutomationIds } from '@/components/automation/homecareIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { formatFullDate } from '@/components/booking/dayNames';
import { DayStrip } from '@/components/booking/DayStrip';
import { Press } from '@/components/buttons/Press';
import { RadioGroup } from '@/components/choices/RadioGroup';
import { Graphic } from '@/components/images/Graphic';
import type { HomecareSlotDate } from '../data/cart';
import { periodsOf, toStripDays, getSelectedTime, type VisitTime } from '../logic/getSelectedTime';
import { periodName } from '../shared/periodName';

/**
 * The keys are the period names used in the slots. A name without an entry is allowed and falls
 * back to `morning` below.
 */
const pictures: Record<string, ReturnType<typeof lineIcon> | undefined> = {
  AFTERNOON: lineIcon(Sun),
  EVENING: lineIcon(Sunset),
  NIGHT: lineIcon(Moon),
};
/**
 * Stands for the morning and for any period name that `pictures` doesn't list.
 */
const morning = lineIcon(SunDim);

const { HC_CART } = HomecareAutomationIds;

interface Props {
  days: readonly HomecareSlotDate[];
  /**
   * Partial because a tap on a day gives a date without a period.
   */
  selection?: Partial<VisitTime>;
  /**
   * Receives the date alone from the strip, and the date with the period from a radio button.
   */
  onSelect: (selection: Partial<VisitTime>) => void;
  /** Marks that no time is selected, after the patient has tried to continue. */
  isMissing?: boolean;
}

/** The days on which a visit is possible, and the parts of the selected day. */
export function VisitTimes({ days, selection, onSelect, isMissing }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // Strip, heading and periods all use this result instead of `selection`, so they agree on the
  // day. Without a day, the heading and the periods are left out.
  const { day, time } = getSelectedTime(days, selection);
  // A tap on a day sends no period, so the earlier choice isn't carried over in that call. The
  // alert needs both `isMissing` and no time, so it goes away once a time is selected, even if the
  // parent leaves `isMissing` set.
  return (
    <View style={styles.times} {...renderAutomationIDs(HC_CART.CALENDAR_VIEW)}>
      <DayStrip
        showsAvailability={false}
        days={toStripDays(days)}
        selectedDate={day?.date}
        onSelect={({ date }) => onSelect({ date })}
      />
      {day && <Text style={styles.day}>{formatFullDate(day.date)}</Text>}
      {day && (
        <RadioGroup
          accessibilityLabel={t('VisitTimes.part')}
          style={styles.periods}
          {...renderAutomationIDs(HC_CART.SLOT_TIME)}
        >
          {periodsOf(day).map(({ name, availability, displayText }) => {
            // If no time is selected, this compares with undefined and no period is marked.
            const isSelected = name === time?.period;
            // Later styles win, so the colour for taken periods overrides the one for the selected
            // period. A missing `availability` counts as taken, here as well as in `disabled`.
            const textStyle = [isSelected && styles.onColour, !availability && styles.taken];
            // Sends the date too, so the selection is complete even if the patient never tapped
            // the day that is shown.
            return (
              <Press
                key={name}
                accessibilityRole="radio"
                aria-checked={isSelected}
                disabled={!availability}
                onPress={() => onSelect({ date: day.date, period: name })}
                pressedOpacity={0.6}
                style={[styles.period, isSelected && styles.chosen, !availability && styles.off]}
              >
                <Graphic
                  source={pictures[name] ?? morning}
                  style={[styles.icon, isSelected && styles.iconOnColour, !availability && styles.iconOff]}
                />
                <Text style={[styles.name, ...textStyle]}>
                  {capitalizeFirstLetter(periodName(name, day.date) || name)}
                </Text>
                <Text style={[styles.hours, ...textStyle]}>
                  {getLocalizedTimeWithMeridiem(displayText ?? '')}
                </Text>
              </Press>
            );
          })}
        </RadioGroup>
      )}
      {isMissing && !time && (
        <Text accessibilityRole="alert" style={styles.lacking}>
          {t('HomecareCart.slotMessage')}
        </Text>
      )}
    </View>
  );
}

/**
 * The basis of 45% puts two periods in a row, and `flexGrow` fills the rest. At a width of 300,
 * two take 135 each plus the gap of 8, and the remaining 22 are shared, which makes 146 each. A
 * third wraps, and alone in its row it grows to the full width.
 */
const Styles = ({ border, colors, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    times: { gap: 12 },
    day: { ...typography.content_bold, color: text.text_heading },
    periods: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
    period: {
      flexGrow: 1,
      flexBasis: '45%',
      minHeight: 64,
      alignItems: 'center',
      justifyContent: 'center',
      gap: 2,
      padding: 8,
      borderWidth: 1,
      borderRadius: 8,
      borderColor: border.border_control,
      backgroundColor: surface.surface_card,
    },
    chosen: { borderColor: surface.surface_primary, backgroundColor: surface.surface_primary },
    off: { borderColor: colors.neutral_100, backgroundColor: colors.neutral_100 },
    icon: { width: 20, height: 20, tintColor: text.action },
    iconOnColour: { tintColor: text.button_action },
    iconOff: { tintColor: colors.neutral_300 },
    name: { ...typography.content_bold, color: text.text_heading, textAlign: 'center' },
    hours: { ...typography.footer_medium, color: text.text_body, textAlign: 'center' },
    onColour: { color: text.button_action },
    taken: { color: text.text_placeholder },
    lacking: { ...typography.content_regular, color: text.caution_action },
  });
