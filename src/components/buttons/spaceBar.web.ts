import type { PressableProps } from 'react-native';

/**
 * Buttons hear the space bar already, and links have no use for it: the enter key opens them, by the page's own script
 * (public/index.html). Every other control gets it here.
 */
export function spaceBar(
  { accessibilityRole: role = 'button', disabled }: PressableProps,
  press: () => void,
): Pick<PressableProps, 'onKeyDown'> {
  if (disabled || role === 'button' || role === 'link') return {};
  return {
    onKeyDown(event) {
      if (event.nativeEvent.key !== ' ' || event.target !== event.currentTarget) return;
      // The page would scroll.
      event.preventDefault();
      press();
    },
  };
}
