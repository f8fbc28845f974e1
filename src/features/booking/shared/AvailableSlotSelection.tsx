/*
 * Shows a doctor's free days and times in a sheet, with a link to the call centre below them. It
 * keeps no state of its own: the caller owns the selected day and time, passes the matching slots
 * and query, and is told of each choice through callbacks. A newly selected day therefore shows
 * its times only when the caller passes new props.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { AutomationIds } from '@/components/automation/automationIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { DayStrip, type Day } from '@/components/booking/DayStrip';
import { OverlayScroll, OverlayTitle } from '@/components/dialogs/Overlay';
import { BottomModal } from '@/components/sheets/BottomModal';
import { sheetContent } from '@/components/sheets/sheetContent';
import type { ReportedVisit } from '../logic/bookingEvents';
import { CallCentreLink } from './CallCentreLink';
import type { SlotItem } from './choice';
import { isVideo } from './modes';
import { partsOfDay } from './slotItems';
import { TimesOfDay, type DayQuery } from './TimesOfDay';

interface Props {
  visible: boolean;
  onClose: () => void;
  /** The doctor and the clinic, for pages that list several doctors. */
  subtitle?: string;
  /**
   * Decides the heading only. The slots aren't filtered by it, so the caller must pass times that
   * fit this type.
   */
  consultationType: string;
  days: readonly Day[];
  /**
   * May be missing, in which case DayStrip receives no selected day.
   */
  selectedDate?: string;
  onDateSelected: (day: Day) => void;
  /** The times of the selected day. */
  slots?: readonly SlotItem[];
  /** The loading and error state of these times. */
  dayQuery: DayQuery;
  /**
   * Asked with a slot rather than given as a value, so the caller decides what makes two slots
   * equal.
   */
  isSelected: (slot: SlotItem) => boolean;
  /**
   * Choosing a time doesn't close the sheet by itself. That is up to the caller, who may show a
   * button in `children` first.
   */
  onSelectedTimeSlot: (slot: SlotItem) => void;
  /** The visit as reports describe it, if the user phones the call centre instead. */
  reportedVisit: ReportedVisit;
  /** Content that stays visible below the times. */
  children?: ReactNode;
}

/** A sheet with the days and times at which a doctor is free. */
export function AvailableSlotSelection({ slots = [], ...props }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // There are just two headings, so any type that isn't video is called in-person.
  const mode = t(
    isVideo(props.consultationType)
      ? 'BookAppointment.VideoConsultation'
      : 'BookAppointment.InPersonConsultation',
  );
  // The sheet's own scrolling is off because OverlayScroll scrolls the days and times. The title
  // above and the children below stay in place that way.
  return (
    <BottomModal visible={props.visible} onClose={props.onClose} scrolls={false}>
      <View
        style={styles.sheet}
        {...renderAutomationIDs(AutomationIds.DOCTOR_BOOK_APPOINTMENT.AVAILABLE_SLOT_VW)}
      >
        <View>
          <OverlayTitle style={styles.title}>{t('BookAppointment.pleaseSelectSlot')}</OverlayTitle>
          {!!props.subtitle && <Text style={styles.about}>{props.subtitle}</Text>}
          <Text style={styles.mode} {...renderAutomationIDs('consultation_Type_Title')}>
            {mode}
          </Text>
        </View>
        <OverlayScroll contentContainerStyle={styles.times}>
          <DayStrip days={props.days} selectedDate={props.selectedDate} onSelect={props.onDateSelected} />
          <TimesOfDay
            dayQuery={props.dayQuery}
            groups={partsOfDay(slots)}
            isSelected={props.isSelected}
            onSelect={props.onSelectedTimeSlot}
          />
          <CallCentreLink visit={props.reportedVisit} />
        </OverlayScroll>
        {props.children}
      </View>
    </BottomModal>
  );
}

/**
 * `flexShrink` lets the content shrink to the height of the sheet. Without it, a long list could
 * push the children out of view instead of scrolling.
 */
const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    sheet: { ...sheetContent, flexShrink: 1 },
    times: { gap: 20 },
    title: { ...typography.title_bold, color: text.text_heading },
    about: { ...typography.content_semibold, color: text.text_heading },
    mode: { ...typography.content_regular, color: text.text_body },
  });
