import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { ThemedSubmitButton } from '../buttons/ThemedSubmitButton';
import { RadioGroup } from '../choices/RadioGroup';
import { Overlay } from '../dialogs/Overlay';
import { WithIconsContainer } from '../headers/WithIconsContainer';
import { Screen } from '../screen/Screen';
import type { SavedCardRecord } from './savedCard';
import { SelectPaymentCard } from './SelectPaymentCard';

interface Props<Card> {
  visible: boolean;
  /** The selected card has `isSelected`. */
  cardDataRecord: readonly Card[];
  /** Gets all cards, with `isSelected` on the newly selected card. */
  onPressConfirm: (cards: Card[]) => void;
  onClose: () => void;
}

/** A full-screen list of the saved cards. A selection applies only after the buyer confirms it. */
export const SelectCardPopup = <Card extends SavedCardRecord>({ visible, ...rest }: Props<Card>) => (
  <Overlay
    name={useText()('SavedCard.which')}
    transparent={false}
    visible={visible}
    animationType="slide"
    onRequestClose={rest.onClose}
  >
    <Cards {...rest} />
  </Overlay>
);

function Cards<Card extends SavedCardRecord>({
  cardDataRecord,
  onPressConfirm,
  onClose,
}: Omit<Props<Card>, 'visible'>) {
  const t = useText();
  const [selectedIndex, setSelectedIndex] = useState(() => cardDataRecord.findIndex(card => card.isSelected));
  const cards = cardDataRecord.map((card, index) => ({ ...card, isSelected: index === selectedIndex }));
  return (
    <Screen
      header={
        <WithIconsContainer
          title={t('SavedCard.which')}
          hideBackIcon
          rightIcon={CommonImages.CLOSE}
          rightIconLabel={t('Sheet.close')}
          onPressRightIcon={onClose}
        />
      }
      footer={<ThemedSubmitButton title={t('Checkout.Confirm')} onPress={() => onPressConfirm(cards)} />}
    >
      <RadioGroup accessibilityLabel={t('SavedCard.which')} style={styles.cards}>
        {cards.map((card, index) => (
          <SelectPaymentCard key={index} item={card} onSelection={() => setSelectedIndex(index)} />
        ))}
      </RadioGroup>
    </Screen>
  );
}

const styles = StyleSheet.create({ cards: { gap: 12 } });
