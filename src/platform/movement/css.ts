import { StyleSheet, type ViewStyle } from 'react-native';

/** A style with CSS for movements, which React Native's types don't know. */
export const css = (style: object) => style as ViewStyle;

const known = new Map<string, ViewStyle>();

/** Adds the frames of a movement to the page's style sheet, once for each set. */
export function inStyleSheet(frames: object) {
  const text = JSON.stringify(frames);
  const sheet = () => StyleSheet.create({ frames: css({ animationKeyframes: frames }) });
  if (!known.has(text)) known.set(text, sheet().frames);
  return known.get(text);
}
