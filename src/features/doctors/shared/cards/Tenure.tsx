/*
 * Puts a small info button beside the tenure label and opens the explaining sheet on a press.
 * Whether the sheet is open is known only here, so each label in a list opens its own sheet. Since
 * it contains a button, this component can't go inside another Press.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { DoctorImages } from '@/base/pictures/doctorImages';
import { useText } from '@/base/texts/text';
import { renderAutomationIDs } from '@/components/automation/ids';
import { ZekoAutomationIds } from '@/components/automation/zekoIds';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { TenureLabel, getTenureTextKey } from './TenureLabel';
import { TenureSheet } from './TenureSheet';

const ids = ZekoAutomationIds.DOCTOR_TENURE_LABEL;

/** The label of a long-standing doctor, with a button that explains it. */
export function Tenure({ tenure }: { tenure: string }) {
  const t = useText();
  // TenureSheet is mounted only while this is true, with visible fixed; onClose sets it back and
  // so removes the sheet at once.
  const [isOpen, setIsOpen] = useState(false);
  return (
    <View style={styles.line}>
      <TenureLabel tenure={tenure} />
      <Press
        onPress={() => setIsOpen(true)}
        accessibilityLabel={t('Tenure.explain')}
        itemName={t(getTenureTextKey(tenure))}
        pressedOpacity={0.6}
        {...renderAutomationIDs(ids.TOOLTIP_CLICKABLE)}
      >
        <Graphic source={DoctorImages.INFO} style={styles.info} {...renderAutomationIDs(ids.TOOLTIP_ICON)} />
      </Press>
      {isOpen && <TenureSheet visible onClose={() => setIsOpen(false)} />}
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  info: { width: 16, height: 16 },
});
