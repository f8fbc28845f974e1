import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { configValue } from '@/base/helpers/appConfig';
import { openDielpad } from '@/base/helpers/linksOpen';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { AutomationIds } from '@/components/automation/automationIds';
import { removeSpace, renderAutomationIDs } from '@/components/automation/ids';
import { DayStrip, type Day } from '@/components/booking/DayStrip';
import { TextLink } from '@/components/buttons/TextLink';
import { OverlayScroll, OverlayTitle } from '@/components/dialogs/Overlay';
import { BottomModal } from '@/components/sheets/BottomModal';
import { sheetContent } from '@/components/sheets/sheetContent';
import { appConfigSelector } from '@/server/configuration/appConfig';
import type { SlotItem } from './choice';
import { isVideo } from './modes';
import { partsOfDay } from './slotItems';
import { TimesOfDay, type DayQuery } from './TimesOfDay';

interface Props {
  visible: boolean;
  onClose: () => void;
  /** The doctor and the clinic, for pages that list several doctors. */
  subtitle?: string;
  consultationType: string;
  days: readonly Day[];
  selectedDate?: string;
  onDateSelected: (day: Day) => void;
  /** The times of the selected day. */
  slots?: readonly SlotItem[];
  /** The loading and error state of these times. */
  dayQuery: DayQuery;
  isSelected: (slot: SlotItem) => boolean;
  onSelectedTimeSlot: (slot: SlotItem) => void;
  /** Called when the user phones the call centre instead. */
  onCall?: () => void;
  /** Content that stays visible below the times. */
  children?: ReactNode;
}

/** A sheet with the days and times at which a doctor is free. */
export function AvailableSlotSelection({ slots = [], ...props }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const helpLine = configValue(useSelector(appConfigSelector), 'doctorHelpLineNo');
  const mode = t(
    isVideo(props.consultationType)
      ? 'BookAppointment.VideoConsultation'
      : 'BookAppointment.InPersonConsultation',
  );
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
          {!!helpLine && (
            <TextLink
              style={styles.call}
              {...renderAutomationIDs(removeSpace(t('DoctorDetails.callCenter')))}
              onPress={() => {
                props.onCall?.();
                void openDielpad(helpLine);
              }}
            >
              {t('BookAppointment.callCenter')}
            </TextLink>
          )}
        </OverlayScroll>
        {props.children}
      </View>
    </BottomModal>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    sheet: { ...sheetContent, flexShrink: 1 },
    times: { gap: 20 },
    title: { ...typography.title_bold, color: text.text_heading },
    about: { ...typography.content_semibold, color: text.text_heading },
    mode: { ...typography.content_regular, color: text.text_body },
    call: { ...typography.content_bold, alignSelf: 'flex-start', color: text.action },
  });
