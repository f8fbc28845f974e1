import { StyleSheet, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { InputText } from '@/components/fields/InputText';
import { Section } from '@/components/screen/Section';
import { LONGEST_NOTE } from '../logic/instructions';
import type { Ordering } from '../logic/useOrdering';
import { InstructionTiles } from './InstructionTiles';

/** What the driver is to know. */
export function ForTheDriver({ ordering }: { ordering: Ordering }) {
  const t = useText();
  return (
    <Section title={t('EPharmacyCheckout.deliveryHeader')}>
      <InstructionTiles told={ordering.told} tellDriver={ordering.tellDriver} />
      <View style={styles.note}>
        <InputText
          title={t('EPharmacyCheckout.deliverytitle')}
          placeholder={t('EPharmacyCheckout.deliveryPlaceholder')}
          textValue={ordering.note}
          onChangeText={ordering.setNote}
          maxLength={LONGEST_NOTE}
          inputProps={{ multiline: true }}
          customTextInputContainerStyle={styles.field}
        />
      </View>
    </Section>
  );
}

const styles = StyleSheet.create({ note: { gap: 4 }, field: { minHeight: 68, alignItems: 'flex-start' } });
