import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { configValue } from '@/base/helpers/appConfig';
import { openDielpad } from '@/base/helpers/linksOpen';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { TextLink } from '@/components/buttons/TextLink';
import { AutomationIds } from '@/components/automation/automationIds';
import { removeSpace, renderAutomationIDs } from '@/components/automation/ids';
import { DayStrip, type Day } from '@/components/booking/DayStrip';
import { OverlayScroll, OverlayTitle } from '@/components/dialogs/Overlay';
import { BottomModal } from '@/components/sheets/BottomModal';
import { sheetContent } from '@/components/sheets/sheetContent';
import { appConfigSelector } from '@/server/configuration/appConfig';
import type { SlotItem } from './choice';
import { isVideo } from './modes';
import { partsOfDay } from './slotItems';
import { TimesOfDay, type DayRead } from './TimesOfDay';

interface Props {
  visible: boolean;
  onClose: () => void;
  /** Whose times these are, where the page behind has several doctors. */
  about?: string;
  consultationType: string;
  days: readonly Day[];
  selectedDate?: string;
  onDateSelected: (day: Day) => void;
  /** The times of the selected day, and how it stands with them. */
  slots?: readonly SlotItem[];
  day: DayRead;
  isSelected: (slot: SlotItem) => boolean;
  onSelectedTimeSlot: (slot: SlotItem) => void;
  /** Called when the patient calls to book. */
  onCall?: () => void;
  /** Stays in sight below the times. */
  children?: ReactNode;
}

/** The days and times at which a doctor is free. */
export function AvailableSlotSelection({ slots = [], ...given }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const helpLine = configValue(useSelector(appConfigSelector), 'doctorHelpLineNo');
  const mode = t(
    isVideo(given.consultationType)
      ? 'BookAppointment.VideoConsultation'
      : 'BookAppointment.InPersonConsultation',
  );
  return (
    <BottomModal visible={given.visible} onClose={given.onClose} scrolls={false}>
      <View
        style={styles.sheet}
        {...renderAutomationIDs(AutomationIds.DOCTOR_BOOK_APPOINTMENT.AVAILABLE_SLOT_VW)}
      >
        <View>
          <OverlayTitle style={styles.title}>{t('BookAppointment.pleaseSelectSlot')}</OverlayTitle>
          {!!given.about && <Text style={styles.about}>{given.about}</Text>}
          <Text style={styles.mode} {...renderAutomationIDs('consultation_Type_Title')}>
            {mode}
          </Text>
        </View>
        <OverlayScroll contentContainerStyle={styles.times}>
          <DayStrip days={given.days} selectedDate={given.selectedDate} onSelect={given.onDateSelected} />
          <TimesOfDay
            day={given.day}
            groups={partsOfDay(slots)}
            isSelected={given.isSelected}
            onSelect={given.onSelectedTimeSlot}
          />
          {!!helpLine && (
            <TextLink
              style={styles.call}
              {...renderAutomationIDs(removeSpace(t('DoctorDetails.callCenter')))}
              onPress={() => {
                given.onCall?.();
                void openDielpad(helpLine);
              }}
            >
              {t('BookAppointment.callCenter')}
            </TextLink>
          )}
        </OverlayScroll>
        {given.children}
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
