import { useText } from '@/base/texts/text';
import { LiveText } from '../visibility/LiveText';
import { visuallyHidden } from '../visibility/visuallyHidden';

/** Says how much fits what somebody types, while the list below changes. That nothing fits stands there. */
export function FoundCount({ count }: { count?: number }) {
  const t = useText();
  return <LiveText style={visuallyHidden}>{!!count && t('Search.found', { count })}</LiveText>;
}
