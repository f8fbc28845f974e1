import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useText } from '@/base/texts/text';
import { AutomationIds } from '../automation/automationIds';
import { renderAutomationIDs } from '../automation/ids';
import { Press } from '../buttons/Press';
import { RadioGroup } from '../choices/RadioGroup';
import { Star } from './Star';

interface Props {
  /** What is rated, for screen readers. */
  label?: string;
  count?: number;
  /** The number of selected stars, or 0. */
  answer?: number;
  disableItems?: boolean;
  /** Small blue stars, as in ratings of the app stores. */
  isBlue?: boolean;
  /** With this callback the parent stores the answer. Without it the component does, starting with `answer`. */
  onClick?: (stars: number) => void;
  /** Called with the answer that the component stores itself. */
  onFinishRating?: (stars: number) => void;
}

/** Lets the user rate something with stars. */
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
  const [ownAnswer, setOwnAnswer] = useState(answer);
  const selectedStars = onClick ? answer : ownAnswer;
  function finish(stars: number) {
    onFinishRating?.(stars);
    setOwnAnswer(stars);
  }
  return (
    <RadioGroup accessibilityLabel={label} style={styles.row}>
      {Array.from({ length: count }, (_, index) => index + 1).map(position => (
        <Press
          key={position}
          accessibilityRole="radio"
          accessibilityLabel={t('Rating.stars', { count: position })}
          aria-checked={selectedStars === position}
          disabled={disableItems}
          onPress={() => (onClick ?? finish)(position)}
          pressedOpacity={0.6}
          style={styles.star}
          {...renderAutomationIDs(AutomationIds.POST_CONSULTATION.RATING)}
        >
          <Star fill={position <= selectedStars} size={isBlue ? 20 : 30} isBlue={isBlue} />
        </Press>
      ))}
    </RadioGroup>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap' },
  star: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
});
