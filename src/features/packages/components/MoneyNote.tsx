import { useText } from '@/base/texts/text';
import { outcomeOf } from '../logic/outcome';
import { isAtBank, type PackageState } from '../logic/packageState';
import { Banner } from './Banner';

interface Props {
  state: PackageState;
  /** What comes back of the money, if any can. */
  moneyBack?: string;
}

/** What there is to know of the money while a bank looks at it, and after a cancellation. */
export function MoneyNote({ state, moneyBack }: Props) {
  const t = useText();
  const isOff = state === 'cancelled';
  if (!isOff && !isAtBank(state)) return null;
  const { text, isWarning } = outcomeOf(state);
  return <Banner text={[t(text), isOff && moneyBack].filter(Boolean).join(' ')} isWarning={isWarning} />;
}
