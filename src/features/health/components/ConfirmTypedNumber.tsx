import { useText } from '@/base/texts/text';
import { ThemedTransparentButton } from '@/components/buttons/ThemedTransparentButton';
import type { PossibleTypo } from '../logic/typos';

interface Props {
  typo?: PossibleTypo;
  unit: string;
  onConfirm: () => void;
}

/** Lets the user confirm a number that may be mistyped. Pressing "add" a second time doesn't confirm it. */
export function ConfirmTypedNumber({ typo, unit, onConfirm }: Props) {
  const t = useText();
  if (!typo || typo.isImpossible) return null;
  return (
    <ThemedTransparentButton
      title={t('HealthProfile.isRight', { value: `${typo.values.typed} ${unit}` })}
      onPress={onConfirm}
      buttonStyle={{ minHeight: 44 }}
    />
  );
}
