import { Text, type StyleProp, type TextStyle } from 'react-native';
import { useText } from '@/base/texts/text';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { renderAutomationIDs } from '../automation/ids';
import { LeftToRight } from '../fields/LeftToRight';
import { ScreenReaderText } from '../visibility/ScreenReaderText';
import { lastDigits, getCardLabel, type SavedCardRecord } from './savedCard';

interface Props {
  card?: SavedCardRecord | null;
  style?: StyleProp<TextStyle>;
}

/** The masked number of a payment card: only its last digits are shown. */
export function CardNumber({ card, style }: Props) {
  const t = useText();
  return (
    <SensitiveView>
      <ScreenReaderText text={getCardLabel(card)}>
        <LeftToRight>
          <Text style={style} {...renderAutomationIDs('txt_Card_Number')}>
            {t('CardCheckout.txtDummyCardNumber') + lastDigits(card)}
          </Text>
        </LeftToRight>
      </ScreenReaderText>
    </SensitiveView>
  );
}
