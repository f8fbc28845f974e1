import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native';

const isOfContent = /^(padding|align(Items|Content)|justify|flex(Direction|Wrap)|(row|column)?gap$)/i;

/** Splits one style into that of a box and that of its scrolling content. */
export function boxAndContent(style: StyleProp<ViewStyle>) {
  const entries = Object.entries(StyleSheet.flatten(style) ?? {});
  const part = (ofContent: boolean): ViewStyle =>
    Object.fromEntries(entries.filter(([name]) => isOfContent.test(name) === ofContent));
  return { box: part(false), content: part(true) };
}
