import { useText } from '@/base/texts/text';
import { useCustomTheme } from '@/base/theme/orbisk';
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
  const theme = useCustomTheme();
  if (!doubt || doubt.isImpossible) return null;
  return (
    <ThemedTransparentButton
      theme={theme}
      title={t('HealthProfile.isRight', { value: `${doubt.values.typed} ${unit}` })}
      onPress={onSure}
      buttonStyle={{ minHeight: 44 }}
    />
  );
}
