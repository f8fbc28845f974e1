import { useLayoutEffect, useState } from 'react';
import type { FocusEvent } from 'react-native';

/**
 * A browser removes the focus from a button that is disabled, which happens while its press is handled. A keyboard user
 * would then have to find the button again. So a focused button is only marked as disabled, and `Press` ignores its
 * presses.
 */
export function useKeepFocus(isDisabled: boolean) {
  const [focused, setFocused] = useState<Element>();
  useLayoutEffect(() => {
    if (isDisabled) focused?.setAttribute('aria-disabled', 'true');
    else focused?.removeAttribute('aria-disabled');
  }, [isDisabled]);
  return {
    ...(isDisabled && focused && { disabled: false }),
    // A button that was disabled before sets the attribute by itself.
    onFocus: ({ currentTarget }: FocusEvent) =>
      !isDisabled && setFocused(currentTarget as unknown as Element),
    onBlur: () => setFocused(undefined),
  };
}
