import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { instructionIcons } from '../../components/instructionIcons';
import { deliveryInstructions } from '../logic/deliveryInstructions';
import type { PharmacyCheckout } from '../logic/usePharmacyCheckout';

/** The instructions for the driver that the buyer can select, in a row. */
export function InstructionTiles({
  instructionIds,
  toggleInstruction,
}: Pick<PharmacyCheckout, 'instructionIds' | 'toggleInstruction'>) {
  const t = useText();
  const tokens = useTokenizedTheme();
  const styles = Styles(tokens);
  return (
    <View style={styles.row}>
      {deliveryInstructions.map(({ id, title }) => {
        const isSelected = instructionIds.includes(id);
        return (
          <Press
            key={id}
            accessibilityRole="checkbox"
            aria-checked={isSelected}
            onPress={() => toggleInstruction(id)}
            pressedOpacity={0.6}
            style={instructionView(tokens, isSelected)}
          >
            <Graphic source={instructionIcons[id]} style={styles.icon} />
            <Text style={styles.text}>{t(title)}</Text>
          </Press>
        );
      })}
    </View>
  );
}

const instructionView = ({ border, surface }: TokenizedTheme, isSelected: boolean) =>
  ({
    flex: 1,
    minWidth: 96,
    alignItems: 'center',
    gap: 8,
    padding: 12,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: isSelected ? border.border_information : border.border_default,
    backgroundColor: isSelected ? surface.surface_primary_lighter : surface.surface_card,
  }) as const;

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    row: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
    icon: { width: 24, height: 24 },
    text: { ...typography.footer_medium, color: text.text_heading, textAlign: 'center' },
  });
