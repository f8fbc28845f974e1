import { StyleSheet, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { CheckBoxRow } from '@/components/choices/CheckBoxRow';
import { InputText } from '@/components/fields/InputText';
import { instructions, LONGEST_NOTE } from '../logic/instructions';
import type { Ordering } from '../logic/useOrdering';
import { Section } from './Section';

/** What the driver is to know. */
export function ForTheDriver({ ordering }: { ordering: Ordering }) {
  const t = useText();
  return (
    <Section title={t('EPharmacyCheckout.deliveryHeader')}>
      <View>
        {instructions.map(({ id, title }) => (
          <CheckBoxRow
            key={id}
            label={t(title)}
            isOn={ordering.told.includes(id)}
            onChange={() => ordering.tellDriver(id)}
          />
        ))}
      </View>
      <View style={styles.note}>
        <InputText
          theme={useTokenizedTheme()}
          title={t('EPharmacyCheckout.deliverytitle')}
          placeholder={t('EPharmacyCheckout.deliveryPlaceholder')}
          textValue={ordering.note}
          onChangeText={ordering.setNote}
          maxLength={LONGEST_NOTE}
        />
      </View>
    </Section>
  );
}

const styles = StyleSheet.create({ note: { gap: 4 } });
