/*
 * Draws one bookable time, or a part of the day with its start and end, as a radio tile. Being
 * booked outranks the other states: from it follow whether the tile counts as selected or covered,
 * and these decide the colours, the dot and the spoken label. Presses go to the caller in every
 * state.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { AutomationIds } from '../automation/automationIds';
import { renderAutomationIDs } from '../automation/ids';
import { Press } from '../buttons/Press';
import { Graphic, type ImageSource } from '../images/Graphic';
import { joinLabels } from '../visibility/joinLabels';
import { DiagonalLineStrikeThrough } from './DiagonalLineStrikeThrough';
import { InsuranceCoveredDot } from './InsuranceCoveredDot';

export interface TimeOption {
  /** "09:30 AM", or the name of a part of the day. */
  time: string;
  /** The start and the end, if this is a part of the day. */
  detail?: string;
  /**
   * Tinted in the text colour of buttons while the tile is selected.
   */
  icon?: ImageSource;
  /** Booked by another patient. */
  isBooked?: boolean;
  /**
   * Has no visible effect on a booked time.
   */
  insuranceCovered?: boolean;
}

interface Props extends TimeOption {
  selected: boolean;
  /** Also called for a booked time: the caller decides what happens then. */
  onSelect: () => void;
}

/** One time that can be booked. */
export function TimeComponent({ time, detail, icon, isBooked = false, insuranceCovered, ...rest }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // A time can be taken while it is still the caller's selection. Then it shows as booked and no
  // longer as checked.
  const isSelected = rest.selected && !isBooked;
  const isCovered = insuranceCovered && !isBooked;
  // Selected comes first, but the two can't both be true. A free, unselected tile gets `false`,
  // which React Native ignores in a style list.
  const textStyle = isSelected ? styles.selectedText : isBooked && styles.bookedText;

  // A booked tile is marked with `aria-disabled` but isn't given `disabled`, so its press still
  // arrives at `onSelect`; `DayTimes` drops it there. The label names the taken and covered states
  // in words, since the line and the dot say nothing to a screen reader.
  return (
    <Press
      onPress={rest.onSelect}
      accessibilityRole="radio"
      aria-checked={isSelected}
      aria-disabled={isBooked}
      accessibilityLabel={joinLabels(
        time,
        detail,
        isBooked && t('Times.taken'),
        isCovered && t('BookAppointment.insuranceCovered'),
      )}
      style={[styles.tile, isBooked && styles.booked, isSelected && styles.selected]}
    >
      {isBooked && <DiagonalLineStrikeThrough />}
      <Graphic source={icon} style={[styles.icon, isSelected && styles.selectedIcon]} />
      <Text
        style={[styles.time, textStyle]}
        {...renderAutomationIDs(isBooked ? 'time_not_available' : 'available_time')}
      >
        {time}
      </Text>
      {!!detail && <Text style={[styles.detail, textStyle]}>{detail}</Text>}
      {!!isCovered && (
        <View style={styles.dot}>
          <InsuranceCoveredDot
            isOnColour={isSelected}
            {...renderAutomationIDs(AutomationIds.DOCTOR_DETAIL.GREEN_DOT_img)}
          />
        </View>
      )}
    </Press>
  );
}

/**
 * `overflow` cuts the diagonal line off at the rounded corners. The minimum sizes let the tile
 * grow with a detail or a larger font. The dot is positioned absolutely, so a covered time is no
 * taller than the others, and `alignItems` of the tile centres it.
 */
const Styles = ({ border, colors, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    tile: {
      minWidth: 82,
      minHeight: 44,
      alignItems: 'center',
      justifyContent: 'center',
      gap: 2,
      paddingVertical: 8,
      paddingHorizontal: 8,
      borderWidth: 1,
      borderRadius: 8,
      overflow: 'hidden',
      borderColor: border.border_control,
      backgroundColor: surface.surface_card,
    },
    booked: { borderColor: colors.neutral_200, backgroundColor: colors.neutral_200 },
    selected: { borderColor: surface.surface_primary, backgroundColor: surface.surface_primary },
    icon: { width: 24, height: 24 },
    selectedIcon: { tintColor: text.button_action },
    time: { ...typography.content_semibold, color: text.text_heading, textAlign: 'center' },
    detail: { ...typography.footer_medium, color: text.text_body, textAlign: 'center' },
    selectedText: { color: text.button_action },
    bookedText: { color: text.text_body },
    dot: { position: 'absolute', bottom: 4 },
  });
