import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { AutomationIds } from '../automation/automationIds';
import { renderAutomationIDs } from '../automation/ids';
import { useText } from '@/base/texts/text';
import { Press } from '../buttons/Press';
import { Star } from './Star';
import { RadioGroup } from '../choices/RadioGroup';

interface Props {
  /** What is rated, for those who don't see it. */
  label?: string;
  count?: number;
  /** The stars given; 0 as long as there are none. */
  answer?: number;
  disableItems?: boolean;
  /** Small and blue, as stores have them. */
  isBlue?: boolean;
  /** The owner keeps the answer. Without it the stars keep it themselves, and begin with `answer`. */
  onClick?: (stars: number) => void;
  /** Hears of the answer that the stars keep. */
  onFinishRating?: (stars: number) => void;
}

/** Stars to give. */
export function StarRating({
  label,
  count = 5,
  answer = 0,
  disableItems = false,
  isBlue,
  onClick,
  onFinishRating,
}: Props) {
  const t = useText();
  const [kept, setKept] = useState(answer);
  const given = onClick ? answer : kept;
  function finish(stars: number) {
    onFinishRating?.(stars);
    setKept(stars);
  }
  return (
    <RadioGroup accessibilityLabel={label} style={styles.row}>
      {Array.from({ length: count }, (_, index) => index + 1).map(position => (
        <Press
          key={position}
          accessibilityRole="radio"
          accessibilityLabel={t('Rating.stars', { count: position })}
          aria-checked={given === position}
          disabled={disableItems}
          onPress={() => (onClick ?? finish)(position)}
          heldOpacity={0.6}
          style={styles.star}
          {...renderAutomationIDs(AutomationIds.POST_CONSULTATION.RATING)}
        >
          <Star fill={position <= given} size={isBlue ? 20 : 30} isBlue={isBlue} />
        </Press>
      ))}
    </RadioGroup>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap' },
  star: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
});
