/*
 * Renders a pressable card with a picture, a title over a subtitle, and an arrow at the end. The
 * texts, the automation ids and an optional background come from the row data, while the remaining
 * colours come from the theme. The whole card is one press target that runs the action of the row.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { ForwardArrow } from './ForwardArrow';
import { RowPicture } from './RowPicture';
import { getAutomationProps, type RowProps } from './rowProps';

/** A highlighted row. */
export function HighlightedArrowComponent({ data, onPress }: RowProps) {
  const { title, subTitle, backgroundColor } = data;
  // Kept in a variable because the arrow needs the action colour as well as the styles.
  const theme = useTokenizedTheme();
  const styles = Styles(theme);
  return (
    <Press
      onPress={onPress}
      pressedOpacity={0.6}
      style={[styles.card, !!backgroundColor && { backgroundColor }]}
      {...getAutomationProps(data.componentAutomationID)}
    >
      <RowPicture data={data} style={styles.picture} />
      <View style={styles.texts}>
        <Text style={styles.title} {...getAutomationProps(data.titleAutomationID)}>
          {title}
        </Text>
        <Text style={styles.subTitle} {...getAutomationProps(data.subTitleAutomationID)}>
          {subTitle}
        </Text>
      </View>
      <ForwardArrow color={theme.text.action} automationID={data.rightImageAutomationID} />
    </Press>
  );
}

/**
 * The texts take the remaining width with `flex: 1`, which keeps the arrow at the far edge. A
 * `backgroundColor` in the row data replaces the one of the card.
 */
const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 12,
      marginHorizontal: 16,
      marginTop: 16,
      padding: 16,
      borderRadius: 16,
      backgroundColor: surface.surface_primary_lighter,
    },
    picture: { width: 28, height: 28 },
    texts: { flex: 1, gap: 2 },
    title: { ...typography.subhead_bold, color: text.text_heading },
    subTitle: { ...typography.content_regular, color: text.text_body },
  });
