import { StyleSheet, Text } from 'react-native';
import { DoctorImages } from '@/base/pictures/doctorImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { AutomationIds } from '@/components/automation/automationIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';

/** The button that opens the filters, at the end of a row, with the number of selected values. */
export function FilterButton({ selectedCount, onPress }: { selectedCount: number; onPress: () => void }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const count = selectedCount > 0 && `(${selectedCount})`;
  return (
    <Press
      onPress={onPress}
      pressedOpacity={0.6}
      accessibilityLabel={[t('DoctorFilter.Title'), count].filter(Boolean).join(' ')}
      style={[styles.button, selectedCount > 0 && styles.chosen]}
      {...renderAutomationIDs(AutomationIds.DOCTOR_LISTING_AUTOMATION.FILTER_CTA)}
    >
      <Graphic source={DoctorImages.FILTER} style={styles.icon} />
      {count && <Text style={styles.count}>{count}</Text>}
    </Press>
  );
}

const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    button: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 4,
      minHeight: 44,
      marginStart: 'auto',
      paddingHorizontal: 10,
      borderRadius: 22,
    },
    chosen: { backgroundColor: surface.surface_primary_light },
    icon: { width: 22, height: 22 },
    count: { ...typography.content_bold, color: text.text_heading },
  });
