import { StyleSheet } from 'react-native';
import { ChoiceCard } from '@/components/choices/ChoiceCard';
import { RadioGroup } from '@/components/choices/RadioGroup';
import type { Coverage } from '@/features/payment/data/insurance';
import { InsuranceCard } from '@/features/payment/shared/InsuranceCard';

interface Props {
  /** What is chosen, for those who don't see it. */
  label: string;
  cards: readonly { resource: Coverage }[];
  chosenId?: string;
  onChoose: (id?: string) => void;
}

/** Insurance cards, of which one is chosen. */
export function InsuranceChoice({ label, cards, chosenId, onChoose }: Props) {
  return (
    <RadioGroup accessibilityLabel={label} style={styles.cards}>
      {cards.map(({ resource }) => (
        <ChoiceCard
          key={resource.id}
          isChosen={resource.id === chosenId}
          onChoose={() => onChoose(resource.id)}
        >
          <InsuranceCard card={resource} />
        </ChoiceCard>
      ))}
    </RadioGroup>
  );
}

const styles = StyleSheet.create({ cards: { gap: 12 } });
