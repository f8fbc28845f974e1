import type { PressableProps } from 'react-native';

/**
 * Buttons already react to the space bar, and links don't need it: the enter key opens them, by a script of the page
 * (public/index.html). All other controls get a key handler here.
 */
export function getSpaceBarProps(
  { accessibilityRole: role = 'button', disabled }: PressableProps,
  press: () => void,
): Pick<PressableProps, 'onKeyDown'> {
  if (disabled || role === 'button' || role === 'link') return {};
  return {
    onKeyDown(event) {
      if (event.nativeEvent.key !== ' ' || event.target !== event.currentTarget) return;
      // Otherwise the page would scroll.
      event.preventDefault();
      press();
    },
  };
}
