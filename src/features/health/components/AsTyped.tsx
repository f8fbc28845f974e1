import { useText } from '@/base/texts/text';
import { ThemedTransparentButton } from '@/components/buttons/ThemedTransparentButton';
import type { Doubt } from '../logic/doubts';

interface Props {
  doubt?: Doubt;
  unit: string;
  onSure: () => void;
}

/** Lets somebody say that a number is right which they were asked about. A second press on "add" doesn't. */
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
