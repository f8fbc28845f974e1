/*
 * Renders each insurance card as a radio button with a mark beside it. The component keeps no
 * state: a press passes the card's id to the parent, and the choice shows only once the parent
 * passes that id back.
 */
import { StyleSheet, View } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { RadioGroup } from '@/components/choices/RadioGroup';
import { Graphic } from '@/components/images/Graphic';
import type { Coverage } from '@/features/appointments/data/insurance';
import { InsuranceCard } from '@/features/appointments/shared/InsuranceCard';

interface Props {
  /** What is chosen, for those who don't see it. */
  label: string;
  cards: readonly { resource: Coverage }[];
  /**
   * If this matches none of the cards, all of them are shown as not chosen.
   */
  chosenId?: string;
  /**
   * Runs on each press, also for the card that is already chosen.
   */
  onChoose: (id?: string) => void;
}

/** Insurance cards, of which one is chosen. */
export function InsuranceChoice({ label, cards, chosenId, onChoose }: Props) {
  const styles = Styles(useTokenizedTheme());
  return (
    <RadioGroup accessibilityLabel={label} style={styles.cards}>
      {cards.map(({ resource }) => {
        const isChosen = resource.id === chosenId;
        return (
          <Press
            key={resource.id}
            accessibilityRole="radio"
            aria-checked={isChosen}
            heldOpacity={0.7}
            onPress={() => onChoose(resource.id)}
            style={[styles.card, isChosen && styles.chosen]}
          >
            <Graphic
              source={isChosen ? CommonImages.RADIO_SELECT : CommonImages.RADIO_UNSELECT}
              style={styles.mark}
            />
            <View style={styles.details}>
              <InsuranceCard card={resource} />
            </View>
          </Press>
        );
      })}
    </RadioGroup>
  );
}

/**
 * The chosen style comes after the card style and so replaces its border colour. The border width
 * stays 1 in both states, so choosing a card doesn't move its content. The details take the width
 * that the 24-wide mark leaves.
 */
const Styles = ({ border, surface }: TokenizedTheme) =>
  StyleSheet.create({
    cards: { gap: 12 },
    card: {
      flexDirection: 'row',
      gap: 12,
      padding: 16,
      borderWidth: 1,
      borderRadius: 8,
      borderColor: border.border_control,
    },
    chosen: { borderColor: surface.surface_primary, backgroundColor: surface.surface_primary_lighter },
    mark: { width: 24, height: 24 },
    details: { flex: 1 },
  });
