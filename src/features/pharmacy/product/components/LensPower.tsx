import { StyleSheet, View, type ViewProps } from 'react-native';
import { isRTL } from '@/base/texts/language';
import { isolated } from '@/base/texts/preventLineBreaks';
import { useText } from '@/base/texts/text';
import { SwitchRow } from '@/components/choices/SwitchRow';
import { PickerSelect } from '@/components/fields/PickerSelect';
import type { Lenses } from '../logic/useLenses';
import { ProductPageSection } from './ProductPageSection';

interface Props extends Pick<ViewProps, 'onLayout'> {
  lenses: Lenses;
}

/** Lets the buyer select the power of lenses: one for both eyes, or one for each eye. */
export function LensPower({ lenses, onLayout }: Props) {
  const t = useText();
  const heading = t('ProductDetail.eyePower');
  const items = lenses.powers.map(({ value }) => {
    // The text can contain all options of a lens. In Arabic, each of them keeps its own direction, such as "-2.00".
    const options = value.split(' · ').map(option => isolated(option, heading));
    const price = lenses.getPrice(value);
    if (price) options.push(price);
    if (lenses.isSoldOut(value)) options.push(t('ProductDetail.outOfStock'));
    // In Arabic, the mark puts the power first on the right, even if all options are numbers.
    return { label: (isRTL() ? '\u200f' : '') + options.join(' · '), value };
  });
  const titles = lenses.hasTwoPowers
    ? [t('ProductDetail.leftEye'), t('ProductDetail.rightEye')]
    : [`${t('ProductDetail.spherical')} ${t('ProductDetail.sph')}`];
  return (
    <ProductPageSection title={heading} frame="rows" onLayout={onLayout}>
      <SwitchRow
        label={t('ProductDetail.differentPower')}
        isOn={lenses.hasTwoPowers}
        onChange={lenses.toggleTwoPowers}
      />
      <View style={styles.fields}>
        {titles.map((title, eye) => (
          <PickerSelect
            key={eye}
            title={title}
            items={items}
            value={lenses.powerOfEyes[eye]}
            placeholder={{ label: t('ProductDetail.selectSPH') }}
            onValueChange={power => lenses.selectPower(eye, power)}
            isError={lenses.isPowerMissing && !lenses.powerOfEyes[eye]}
            errorMessage={t('ProductDetail.selectSPHValue')}
            parentStyle={styles.field}
          />
        ))}
      </View>
    </ProductPageSection>
  );
}

const styles = StyleSheet.create({
  fields: { flexDirection: 'row', gap: 12, paddingBottom: 16 },
  field: { flex: 1 },
});
