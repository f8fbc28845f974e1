import { StyleSheet, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { InputText } from '@/components/fields/InputText';
import { Section } from '@/components/screen/Section';
import { MAX_NOTE_LENGTH } from '../logic/deliveryInstructions';
import type { PharmacyCheckout } from '../logic/usePharmacyCheckout';
import { InstructionTiles } from './InstructionTiles';

/** The buyer's instructions for the driver. */
export function DeliveryInstructions({ checkout }: { checkout: PharmacyCheckout }) {
  const t = useText();
  return (
    <Section title={t('EPharmacyCheckout.deliveryHeader')}>
      <InstructionTiles
        instructionIds={checkout.instructionIds}
        toggleInstruction={checkout.toggleInstruction}
      />
      <View style={styles.note}>
        <InputText
          title={t('EPharmacyCheckout.deliverytitle')}
          placeholder={t('EPharmacyCheckout.deliveryPlaceholder')}
          textValue={checkout.note}
          onChangeText={checkout.setNote}
          maxLength={MAX_NOTE_LENGTH}
          inputProps={{ multiline: true }}
          customTextInputContainerStyle={styles.field}
        />
      </View>
    </Section>
  );
}

const styles = StyleSheet.create({ note: { gap: 4 }, field: { minHeight: 68 } });
