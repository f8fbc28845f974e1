/*
 * Draws a checkbox for everything, a button that removes and one that cancels. It keeps no state:
 * what it shows and what it calls both come from the selection that is passed in.
 */
import { useText } from '@/base/texts/text';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { ThemedTransparentButton } from '@/components/buttons/ThemedTransparentButton';
import { CheckBoxRow } from '@/components/choices/CheckBoxRow';
import type { Selection } from '../logic/useSelection';

/** Replaces the footer of the cart while the user selects products to remove. */
export function SelectionBar({ selection }: { selection: Selection }) {
  const t = useText();
  // With a count of 0, the title has no number. During a removal the cancel button is disabled, so
  // stop can't be called from here.
  return (
    <>
      <CheckBoxRow label={t('Cart.selectAll')} isOn={selection.hasAll} onChange={selection.toggleAll} />
      <ThemedSubmitButton
        title={selection.count ? t('Cart.removeSome', { count: selection.count }) : t('MyCart.Remove')}
        isBusy={selection.isRemoving}
        onPress={selection.remove}
      />
      <ThemedTransparentButton
        title={t('MyCart.cancel')}
        disabled={selection.isRemoving}
        onPress={selection.stop}
        buttonStyle={{ minHeight: 44 }}
      />
    </>
  );
}
