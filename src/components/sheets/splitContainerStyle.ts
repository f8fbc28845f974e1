import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native';

const contentStyleNames = /^(padding|align(Items|Content)|justify|flex(Direction|Wrap)|(row|column)?gap$)/i;

/** Splits a style into the part for a container and the part for its scrolling content. */
export function splitContainerStyle(style: StyleProp<ViewStyle>) {
  const entries = Object.entries(StyleSheet.flatten(style) ?? {});
  const selectStyles = (ofContent: boolean): ViewStyle =>
    Object.fromEntries(entries.filter(([name]) => contentStyleNames.test(name) === ofContent));
  return { box: selectStyles(false), content: selectStyles(true) };
}
