import { useLayoutEffect, useState } from 'react';
import type { FocusEvent } from 'react-native';

/**
 * A browser takes the focus away from a button that is disabled, as it is while its press is answered. Whoever uses a
 * keyboard would have to look for it again. So one that has the focus only says that it is off; `Press` ignores its presses.
 */
export function useKeptFocus(isOff: boolean) {
  const [focused, setFocused] = useState<Element>();
  useLayoutEffect(() => {
    if (isOff) focused?.setAttribute('aria-disabled', 'true');
    else focused?.removeAttribute('aria-disabled');
  }, [isOff]);
  return {
    ...(isOff && focused && { disabled: false }),
    // One that was off before says so by itself.
    onFocus: ({ currentTarget }: FocusEvent) => !isOff && setFocused(currentTarget as unknown as Element),
    onBlur: () => setFocused(undefined),
  };
}
