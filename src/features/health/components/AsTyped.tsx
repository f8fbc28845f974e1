import { useText } from '@/base/texts/text';
import { ThemedTransparentButton } from '@/components/buttons/ThemedTransparentButton';
import type { Doubt } from '../logic/doubts';

interface Props {
  doubt?: Doubt;
  unit: string;
  onSure: () => void;
}

/** Lets somebody confirm a doubtful number. Pressing "add" a second time doesn't confirm it. */
export function AsTyped({ doubt, unit, onSure }: Props) {
  const t = useText();
  if (!doubt || doubt.isImpossible) return null;
  return (
    <ThemedTransparentButton
      title={t('HealthProfile.isRight', { value: `${doubt.values.typed} ${unit}` })}
      onPress={onSure}
      buttonStyle={{ minHeight: 44 }}
    />
  );
}
