import { StyleSheet, Text, View } from 'react-native';
import { getLocalizedTimeWithMeridiem } from '@/base/helpers/dates';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { AutomationIds } from '@/components/automation/automationIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { useToday } from '@/components/booking/useToday';
import type { SlotChoice } from '../shared/choice';
import { formatDayWithName } from '../shared/consultationDates';
import { isVideo } from '../shared/modes';

/** The chosen time, which may be on another day than the open one. */
export function ChosenTime({
  chosenTime,
}: {
  chosenTime?: Pick<SlotChoice, 'date' | 'time' | 'consultationType'>;
}) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const today = useToday();
  if (!chosenTime) return <Text style={styles.text}>{t('DoctorDetails.pleaseSelectDate')}</Text>;
  const mode = t(isVideo(chosenTime.consultationType) ? 'DoctorDetails.video' : 'DoctorDetails.inPerson');
  return (
    <View
      style={styles.row}
      {...renderAutomationIDs(AutomationIds.DOCTOR_BOOK_APPOINTMENT.SLOT_DETAILS_BOTTOM_VW)}
    >
      <Text style={styles.date}>{formatDayWithName(chosenTime.date, today)}</Text>
      <Text
        style={styles.text}
        {...renderAutomationIDs(AutomationIds.DOCTOR_BOOK_APPOINTMENT.SELECTED_CONSULTATION_TYPE_NAME)}
      >{`${getLocalizedTimeWithMeridiem(chosenTime.time)} · ${mode}`}</Text>
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    row: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', columnGap: 12 },
    date: { ...typography.content_bold, color: text.text_heading },
    text: { ...typography.content_regular, color: text.text_body },
  });
