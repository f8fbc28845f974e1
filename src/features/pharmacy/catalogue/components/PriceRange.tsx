import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { currencyName } from '@/base/helpers/money';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { InputText } from '@/components/fields/InputText';
import type { ProductFacet } from '../../data/types';

interface Props {
  facet: ProductFacet;
  /** Gets both ends with a comma between them, or nothing when any price will do. */
  onChoose: (price: string) => void;
}

/** Digits of both languages, and a point. */
const toNumber = (typed: string) =>
  Number(
    typed
      .replace(/[٠-٩]/g, digit => `${'٠١٢٣٤٥٦٧٨٩'.indexOf(digit)}`)
      .replace('٫', '.')
      .replace(/[^\d.]/g, ''),
  ) || undefined;

const PAUSE_MS = 700;

/** What somebody wants to pay at least and at most. It counts after a pause, or when the field is left. */
export function PriceRange({ facet, onChoose }: Props) {
  const t = useText();
  const theme = useTokenizedTheme();
  const { min = 0, max = 0, currency = '' } = facet;
  const chosen = facet.facetBuckets.find(({ isSelected }) => isSelected)?.key ?? '';
  const [low = '', high = ''] = chosen.split(',');
  const [typed, setTyped] = useState([low, high]);
  // Taken back from outside.
  const [last, setLast] = useState(chosen);
  if (chosen !== last) {
    setLast(chosen);
    if (!chosen) setTyped(['', '']);
  }

  function choose() {
    const [from = min, to = max] = typed.map(toNumber);
    const isAny = typed.every(text => !toNumber(text));
    const price = isAny ? '' : `${Math.min(from, to)},${Math.max(from, to)}`;
    if (price !== chosen) onChoose(price);
  }

  useEffect(() => {
    const timer = setTimeout(choose, PAUSE_MS);
    return () => clearTimeout(timer);
  }, [typed]);

  const field = (place: 0 | 1, title: string, bound: number) => (
    <View style={styles.field}>
      <InputText
        theme={theme}
        title={`${title} (${currencyName(currency)})`}
        textValue={typed[place]}
        placeholder={`${bound}`}
        keyboardType="decimal-pad"
        onChangeText={text => setTyped(place ? [typed[0]!, text] : [text, typed[1]!])}
        onBlur={choose}
      />
    </View>
  );
  return (
    <View style={styles.fields}>
      {field(0, t('EpharmacyFilter.min'), min)}
      {field(1, t('EpharmacyFilter.max'), max)}
    </View>
  );
}

const styles = StyleSheet.create({ fields: { flexDirection: 'row', gap: 12 }, field: { flex: 1 } });
