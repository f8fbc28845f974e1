import { useText } from '@/base/texts/text';
import { useCustomTheme } from '@/base/theme/orbisk';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { ThemedTransparentButton } from '@/components/buttons/ThemedTransparentButton';
import { CheckBoxRow } from '@/components/choices/CheckBoxRow';
import type { Selection } from '../logic/useSelection';

/** Takes the place of the way to the checkout while somebody is choosing. */
export function SelectionBar({ selection }: { selection: Selection }) {
  const t = useText();
  const theme = useCustomTheme();
  return (
    <>
      <CheckBoxRow label={t('Cart.selectAll')} isOn={selection.hasAll} onChange={selection.toggleAll} />
      <ThemedSubmitButton
        theme={theme}
        title={selection.count ? t('Cart.removeSome', { count: selection.count }) : t('MyCart.Remove')}
        isBusy={selection.isRemoving}
        onPress={selection.remove}
      />
      <ThemedTransparentButton
        theme={theme}
        title={t('MyCart.cancel')}
        disabled={selection.isRemoving}
        onPress={selection.stop}
        buttonStyle={{ minHeight: 44 }}
      />
    </>
  );
}
