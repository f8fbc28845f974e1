import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { getCurrencyName } from '@/base/helpers/money';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { InputText } from '@/components/fields/InputText';
import type { FilterFacet } from '../../data/types';
import { digitsOf } from '../logic/digits';
import { chosenRange, typedRange, type Typed } from '../logic/priceRange';
import { TwoPointSlider } from './TwoPointSlider';

interface Props {
  facet: FilterFacet;
  onChoose: (low: number, high: number) => void;
}

const PAUSE_MS = 700;
const MOST_DIGITS = 4;

/** What somebody wants to pay at least and at most: by two thumbs, or typed. It counts after a pause, too. */
export function PriceRange({ facet, onChoose }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { min = 0, max = 0, currency = '' } = facet;
  const [low, high] = chosenRange(facet);
  const chosen: Typed = [`${low}`, `${high}`];
  const [typed, setTyped] = useState(chosen);
  // The filter was removed, or the list has other prices now.
  const [last, setLast] = useState(chosen.join());
  if (chosen.join() !== last) {
    setLast(chosen.join());
    setTyped(chosen);
  }

  function choose() {
    const range = typedRange(typed, facet);
    if (range && range.join() !== last) onChoose(...range);
    return range;
  }
  useEffect(() => {
    const timer = setTimeout(choose, PAUSE_MS);
    return () => clearTimeout(timer);
  }, [typed]);

  const labels = [t('EpharmacyFilter.min'), t('EpharmacyFilter.max')] as const;
  const field = (place: 0 | 1) => (
    <View style={styles.field}>
      <InputText
        title={`${labels[place]} (${getCurrencyName(currency)})`}
        textValue={typed[place]}
        keyboardType="number-pad"
        inputProps={{ returnKeyType: 'done' }}
        onChangeText={text =>
          setTyped(place ? [typed[0], digitsOf(text, MOST_DIGITS)] : [digitsOf(text, MOST_DIGITS), typed[1]])
        }
        // An impossible range is replaced by the last one.
        onBlur={() => choose() ?? setTyped(chosen)}
      />
    </View>
  );
  return (
    <View>
      <TwoPointSlider
        bounds={[min, max]}
        value={typedRange(typed, facet) ?? [low, high]}
        labels={labels}
        onMove={range => setTyped([`${range[0]}`, `${range[1]}`])}
        onRelease={choose}
      />
      <View style={styles.fields}>
        {field(0)}
        <Text style={styles.to}>{t('EpharmacyFilter.to')}</Text>
        {field(1)}
      </View>
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    fields: { flexDirection: 'row', alignItems: 'flex-end', gap: 12 },
    field: { flex: 1 },
    // Centres the word between the fields.
    to: { ...typography.content_regular, marginBottom: 16, color: text.text_body },
  });
