import { StyleSheet, View } from 'react-native';
import { RenderHTML } from '@/components/html/RenderHTML';
import type { BlockProps } from '../logic/components';
import { openTextLink } from '../logic/openTextLink';

/** A text that editors wrote, with headings, lists and links. */
export function HTMLComponent({ data: { content, backgroundColor } }: BlockProps<{ content: string }>) {
  if (!content) return null;
  return (
    <View style={[styles.block, !!backgroundColor && { backgroundColor }]}>
      <RenderHTML text={content} isRenderNode onLink={openTextLink} />
    </View>
  );
}

const styles = StyleSheet.create({ block: { paddingVertical: 8, paddingHorizontal: 16 } });
