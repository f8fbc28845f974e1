import { StyleSheet, View, type ViewProps } from 'react-native';
import { keepLeftToRight } from '@/base/texts/keepLeftToRight';
import { useText } from '@/base/texts/text';
import { SwitchRow } from '@/components/choices/SwitchRow';
import { PickerSelect } from '@/components/fields/PickerSelect';
import type { Lenses } from '../logic/useLenses';
import { ProductPart } from './ProductPart';

interface Props extends Pick<ViewProps, 'onLayout'> {
  lenses: Lenses;
}

/** Lenses are made for one power: which one for the eyes, or for each of them. */
export function LensPower({ lenses, onLayout }: Props) {
  const t = useText();
  const items = lenses.powers.map(({ value }) => ({
    label: keepLeftToRight(value) + (lenses.isSoldOut(value) ? ` · ${t('ProductDetail.outOfStock')}` : ''),
    value,
  }));
  const titles = lenses.areApart
    ? [t('ProductDetail.leftEye'), t('ProductDetail.rightEye')]
    : [`${t('ProductDetail.spherical')} ${t('ProductDetail.sph')}`];
  return (
    <ProductPart title={t('ProductDetail.eyePower')} frame="rows" onLayout={onLayout}>
      <SwitchRow
        label={t('ProductDetail.differentPower')}
        isOn={lenses.areApart}
        onChange={lenses.setApart}
      />
      <View style={styles.fields}>
        {titles.map((title, eye) => (
          <PickerSelect
            key={eye}
            title={title}
            items={items}
            value={lenses.eyes[eye]}
            placeholder={{ label: t('ProductDetail.selectSPH') }}
            onValueChange={power => lenses.choose(eye, power)}
            isError={lenses.isLacking && !lenses.eyes[eye]}
            errorMessage={t('ProductDetail.selectSPHValue')}
            parentStyle={styles.field}
          />
        ))}
      </View>
    </ProductPart>
  );
}

const styles = StyleSheet.create({
  fields: { flexDirection: 'row', gap: 12, paddingBottom: 16 },
  field: { flex: 1 },
});
