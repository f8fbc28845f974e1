import { StyleSheet, type ViewStyle } from 'react-native';

/** A style with CSS properties for animations, which React Native's types don't contain. */
export const css = (style: object) => style as ViewStyle;

const cachedStyles = new Map<string, ViewStyle>();

/** Adds the keyframes of an animation to the page's style sheet. The same keyframes are only added once. */
export function createKeyframes(frames: object) {
  const text = JSON.stringify(frames);
  const createSheet = () => StyleSheet.create({ frames: css({ animationKeyframes: frames }) });
  if (!cachedStyles.has(text)) cachedStyles.set(text, createSheet().frames);
  return cachedStyles.get(text);
}
