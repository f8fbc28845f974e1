import { Text, type StyleProp, type TextStyle } from 'react-native';
import { useText } from '@/base/texts/text';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { LeftToRight } from '../fields/LeftToRight';
import { ReadAs } from '../visibility/ReadAs';
import { lastDigits, spokenName, type SavedCardRecord } from './savedCard';

interface Props {
  card?: SavedCardRecord | null;
  style?: StyleProp<TextStyle>;
}

/** What may be shown of a payment card's number. */
export function CardNumber({ card, style }: Props) {
  const t = useText();
  return (
    <SensitiveView>
      <ReadAs text={spokenName(card)}>
        <LeftToRight>
          <Text style={style}>{t('CardCheckout.txtDummyCardNumber') + lastDigits(card)}</Text>
        </LeftToRight>
      </ReadAs>
    </SensitiveView>
  );
}
