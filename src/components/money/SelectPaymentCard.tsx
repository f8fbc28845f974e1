import { StyleSheet, View } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '../automation/ids';
import { Press } from '../buttons/Press';
import { Graphic } from '../images/Graphic';
import { inOneBreath } from '../visibility/inOneBreath';
import { PaymentCard } from './PaymentCard';
import { expiryLine, spokenName, type SavedCardRecord } from './savedCard';

interface Props<Card> {
  item: Card;
  onSelection: (card: Card) => void;
}

/** A saved payment card, to be chosen unless it has expired. */
export function SelectPaymentCard<Card extends SavedCardRecord>({ item, onSelection }: Props<Card>) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { isExpired = false, isSelected = false } = item;
  return (
    <Press
      onPress={() => onSelection(item)}
      disabled={isExpired}
      accessibilityRole="radio"
      aria-checked={isSelected}
      accessibilityLabel={inOneBreath(
        spokenName(item),
        item.isDefault && t('MyPayments.Default'),
        expiryLine(item),
      )}
      heldOpacity={0.7}
      style={[styles.card, isSelected && styles.selected]}
    >
      <Graphic
        source={isSelected ? CommonImages.RADIO_SELECT : CommonImages.RADIO_UNSELECT}
        style={[styles.mark, isExpired && styles.off]}
        {...renderAutomationIDs(isSelected ? 'IC_RADIO_CARD_SELECTED' : 'IC_RADIO_CARD_UNSELECTED')}
      />
      <View style={styles.details}>
        <PaymentCard card={item} />
      </View>
    </Press>
  );
}

const Styles = ({ border, colors, surface }: TokenizedTheme) =>
  StyleSheet.create({
    card: {
      flexDirection: 'row',
      gap: 12,
      padding: 16,
      borderWidth: 1,
      borderRadius: 8,
      borderColor: border.border_control,
      backgroundColor: surface.surface_card,
    },
    selected: { borderColor: surface.surface_primary, backgroundColor: surface.surface_primary_lighter },
    mark: { width: 24, height: 24 },
    off: { tintColor: colors.neutral_300 },
    details: { flex: 1 },
  });
