import { useText } from '@/base/texts/text';
import { LiveText } from '../visibility/LiveText';
import { visuallyHidden } from '../visibility/visuallyHidden';

/** Tells screen readers how many results there are while the user types. If there are none, the list says so. */
export function ResultCount({ count }: { count?: number }) {
  const t = useText();
  return <LiveText style={visuallyHidden}>{!!count && t('Search.found', { count })}</LiveText>;
}
