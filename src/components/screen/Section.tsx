import type { ReactNode } from 'react';
import { StyleSheet, Text, View, type ViewProps } from 'react-native';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '../automation/ids';
import { useAutomationId } from '../automation/useAutomationId';

interface Props extends Pick<ViewProps, 'onLayout'> {
  title?: string;
  /** The automation id of the title. By default it is made of the title. */
  titleID?: string;
  /** Shown beside the title, in smaller letters. */
  note?: string;
  noteID?: string;
  /** An explanation under the title. */
  text?: string;
  /** Draws a frame: `padded` has padding on all sides, `rows` only left and right, and `bare` has none. */
  frame?: 'padded' | 'rows' | 'bare';
  /** For a screen without padding: whether the whole section gets a horizontal padding, or only its title. */
  inset?: 'all' | 'title';
  children?: ReactNode;
}

/** A section of a screen, with its title. */
export function Section({ title, titleID, note, noteID, text, frame, inset, children, onLayout }: Props) {
  const styles = Styles(useTokenizedTheme());
  const getAutomationProps = useAutomationId();
  return (
    <View style={[styles.section, inset === 'all' && styles.inset]} onLayout={onLayout}>
      {!!title && (
        <View style={inset === 'title' && styles.inset}>
          <Text accessibilityRole="header" style={styles.title} {...getAutomationProps(title, titleID)}>
            {title}
            {!!note && <Text style={styles.note} {...renderAutomationIDs(noteID)}>{`  ${note}`}</Text>}
          </Text>
          {!!text && <Text style={styles.text}>{text}</Text>}
        </View>
      )}
      {frame ? <View style={[styles.frame, styles[frame]]}>{children}</View> : children}
    </View>
  );
}

const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    section: { gap: 12 },
    inset: { paddingHorizontal: 16 },
    title: { ...typography.subhead_bold, color: text.text_heading },
    note: { ...typography.content_semibold, color: text.text_body },
    text: { ...typography.content_regular, color: text.text_body },
    frame: {
      overflow: 'hidden',
      borderWidth: 1,
      borderRadius: 12,
      borderColor: border.border_default,
      backgroundColor: surface.surface_card,
    },
    padded: { gap: 12, padding: 16 },
    rows: { paddingHorizontal: 16 },
    bare: {},
  });
