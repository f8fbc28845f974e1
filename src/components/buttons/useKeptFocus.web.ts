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
  }, [focused, isOff]);
  return {
    ...(isOff && focused && { disabled: false }),
    onFocus: ({ currentTarget }: FocusEvent) => setFocused(currentTarget as unknown as Element),
    onBlur: () => setFocused(undefined),
  };
}
