import { useEffect, useImperativeHandle, useState, type Ref } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { getCurrencyName } from '@/base/helpers/money';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { InputText } from '@/components/fields/InputText';
import type { FilterFacet } from '../../data/types';
import { extractDigits } from '../logic/digits';
import { getSelectedRange, parseRange, type TypedRange } from '../logic/priceRange';
import { TwoPointSlider } from './TwoPointSlider';

export interface PriceRangeHandle {
  /** Applies a typed price immediately. */
  applyRange: () => void;
}

interface Props {
  ref: Ref<PriceRangeHandle>;
  facet: FilterFacet;
  onChoose: (low: number, high: number) => void;
}

const APPLY_DELAY_MS = 700;
const MAX_DIGITS = 4;

/** The lowest and the highest price, with a slider and two text fields. The filter also applies after a short pause. */
export function PriceRange({ ref, facet, onChoose }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { min = 0, max = 0, currency = '' } = facet;
  const [low, high] = getSelectedRange(facet);
  const selectedRange: TypedRange = [`${low}`, `${high}`];
  const [typedPrices, setTypedPrices] = useState(selectedRange);
  // Update the fields after the filter was removed, or if the list has other prices now.
  const [lastRange, setLastRange] = useState(selectedRange.join());
  if (selectedRange.join() !== lastRange) {
    setLastRange(selectedRange.join());
    setTypedPrices(selectedRange);
  }

  function applyRange() {
    const range = parseRange(typedPrices, facet);
    if (range && range.join() !== lastRange) onChoose(...range);
  }
  useImperativeHandle(ref, () => ({ applyRange }));
  useEffect(() => {
    const timer = setTimeout(applyRange, APPLY_DELAY_MS);
    return () => clearTimeout(timer);
  }, [typedPrices]);

  const labels = [t('EpharmacyFilter.min'), t('EpharmacyFilter.max')] as const;
  const renderField = (index: 0 | 1) => (
    <View style={styles.field}>
      <InputText
        title={`${labels[index]} (${getCurrencyName(currency)})`}
        textValue={typedPrices[index]}
        keyboardType="number-pad"
        inputProps={{ returnKeyType: 'done' }}
        onChangeText={text =>
          setTypedPrices(
            index
              ? [typedPrices[0], extractDigits(text, MAX_DIGITS)]
              : [extractDigits(text, MAX_DIGITS), typedPrices[1]],
          )
        }
        // An invalid range is replaced by the last valid one. A valid one isn't applied here: the list would reload, and
        // the press on a button that has left the field would get lost.
        onBlur={() => parseRange(typedPrices, facet) ?? setTypedPrices(selectedRange)}
      />
    </View>
  );
  return (
    <View>
      <TwoPointSlider
        bounds={[min, max]}
        value={parseRange(typedPrices, facet) ?? [low, high]}
        labels={labels}
        onMove={range => setTypedPrices([`${range[0]}`, `${range[1]}`])}
        onRelease={applyRange}
      />
      <View style={styles.fields}>
        {renderField(0)}
        <Text style={styles.to}>{t('EpharmacyFilter.to')}</Text>
        {renderField(1)}
      </View>
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    fields: { flexDirection: 'row', alignItems: 'flex-end', gap: 12 },
    field: { flex: 1 },
    // Centres the text between the fields.
    to: { ...typography.content_regular, marginBottom: 16, color: text.text_body },
  });
