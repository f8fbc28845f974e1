import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { instructionIcons } from '../../components/instructionIcons';
import { instructions } from '../logic/instructions';
import type { Ordering } from '../logic/useOrdering';

/** What drivers can be told by a touch, beside each other. */
export function InstructionTiles({ told, tellDriver }: Pick<Ordering, 'told' | 'tellDriver'>) {
  const t = useText();
  const tokens = useTokenizedTheme();
  const styles = Styles(tokens);
  return (
    <View style={styles.row}>
      {instructions.map(({ id, title }) => {
        const isChosen = told.includes(id);
        return (
          <Press
            key={id}
            accessibilityRole="checkbox"
            aria-checked={isChosen}
            onPress={() => tellDriver(id)}
            heldOpacity={0.6}
            style={instructionView(tokens, isChosen)}
          >
            <Graphic source={instructionIcons[id]} style={styles.icon} />
            <Text style={styles.text}>{t(title)}</Text>
          </Press>
        );
      })}
    </View>
  );
}

const instructionView = ({ border, surface }: TokenizedTheme, isChosen: boolean) =>
  ({
    flex: 1,
    minWidth: 96,
    alignItems: 'center',
    gap: 8,
    padding: 12,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: isChosen ? border.border_information : border.border_default,
    backgroundColor: isChosen ? surface.surface_primary_lighter : surface.surface_card,
  }) as const;

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    row: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
    icon: { width: 24, height: 24 },
    text: { ...typography.footer_medium, color: text.text_heading, textAlign: 'center' },
  });
