import { StyleSheet } from 'react-native';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { Tag } from '@/components/status/Tag';
import { getStatusColor } from '../logic/activityStatus';

interface Props {
  /** The status, as the server names it. */
  status?: string;
  /** The status in the language of the app. */
  text?: string;
  /** The background colour, if white wouldn't be visible. */
  background?: string;
}

/** The status of an order, a visit or a result. */
export function ActivityStatus({ status, text, background }: Props) {
  const theme = useTokenizedTheme();
  if (!text) return null;
  return (
    <Tag
      text={text}
      // Pharmacists also write whole sentences here.
      numberOfLines={0}
      style={[styles.tag, { backgroundColor: background ?? theme.surface.surface_card }]}
      textStyle={[theme.typography.footer_bold, { color: getStatusColor(status, theme) }]}
    />
  );
}

const styles = StyleSheet.create({ tag: { flexShrink: 0, alignSelf: 'center', paddingVertical: 2 } });
