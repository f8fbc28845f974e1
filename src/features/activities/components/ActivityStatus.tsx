import { StyleSheet } from 'react-native';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { Tag } from '@/components/status/Tag';
import { statusColour } from '../logic/activityStatus';

interface Props {
  /** As the server names it. */
  status?: string;
  /** The same in the language of the application. */
  text?: string;
  /** Its ground, where white wouldn't be seen. */
  ground?: string;
}

/** How it stands with an order, a visit or a result. */
export function ActivityStatus({ status, text, ground }: Props) {
  const theme = useTokenizedTheme();
  if (!text) return null;
  return (
    <Tag
      text={text}
      style={[styles.tag, { backgroundColor: ground ?? theme.surface.surface_card }]}
      textStyle={[theme.typography.footer_bold, { color: statusColour(status, theme) }]}
    />
  );
}

const styles = StyleSheet.create({ tag: { flexShrink: 0, alignSelf: 'center', paddingVertical: 2 } });
