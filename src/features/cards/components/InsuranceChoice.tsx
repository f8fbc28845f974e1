import { StyleSheet } from 'react-native';
import { ChoiceCard } from '@/components/choices/ChoiceCard';
import { RadioGroup } from '@/components/choices/RadioGroup';
import type { Coverage } from '@/features/payment/data/insurance';
import { InsuranceCard } from '@/features/payment/shared/InsuranceCard';

interface Props {
  /** The label of the list for screen readers. */
  label: string;
  cards: readonly { resource: Coverage }[];
  selectedId?: string;
  onSelect: (id?: string) => void;
}

/** A list of insurance cards, from which the user selects one. */
export function InsuranceChoice({ label, cards, selectedId, onSelect }: Props) {
  return (
    <RadioGroup accessibilityLabel={label} style={styles.cards}>
      {cards.map(({ resource }) => (
        <ChoiceCard
          key={resource.id}
          isSelected={resource.id === selectedId}
          onSelect={() => onSelect(resource.id)}
        >
          <InsuranceCard card={resource} />
        </ChoiceCard>
      ))}
    </RadioGroup>
  );
}

const styles = StyleSheet.create({ cards: { gap: 12 } });
