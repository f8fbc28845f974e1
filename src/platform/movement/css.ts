import { StyleSheet, type ViewStyle } from 'react-native';

/** A browser moves things by itself; the views of the phone have no names for that. */
export const css = (style: object) => style as ViewStyle;

const known = new Map<string, ViewStyle>();

/** Frames stand in the page's style sheet, each set of them once. */
export function inStyleSheet(frames: object) {
  const text = JSON.stringify(frames);
  const sheet = () => StyleSheet.create({ frames: css({ animationKeyframes: frames }) });
  if (!known.has(text)) known.set(text, sheet().frames);
  return known.get(text);
}
