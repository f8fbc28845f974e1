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
  onClick: (stars: number) => void;
}

/** Stars to give. */
export function StarRating({ label, count = 5, answer = 0, disableItems = false, onClick }: Props) {
  const t = useText();
  return (
    <RadioGroup accessibilityLabel={label} style={styles.row}>
      {Array.from({ length: count }, (_, index) => index + 1).map(position => (
        <Press
          key={position}
          accessibilityRole="radio"
          accessibilityLabel={t('Rating.stars', { count: position })}
          aria-checked={answer === position}
          disabled={disableItems}
          onPress={() => onClick(position)}
          heldOpacity={0.6}
          style={styles.star}
          {...renderAutomationIDs(AutomationIds.POST_CONSULTATION.RATING)}
        >
          <Star fill={position <= answer} size={30} />
        </Press>
      ))}
    </RadioGroup>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap' },
  star: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
});
